#pragma once

#include "core/container/IDisposable.h"
#include "libs/base/Namespaces.h"

namespace shop {

// Shows another player's shop, in the temporary container. Ask for it before the map goes into that
// container's layout; it draws whatever comes, until the container is cleared.
class INeighborShopManager : public IDisposable {};

}  // namespace shop
