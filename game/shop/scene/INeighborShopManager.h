#pragma once

#include "core/container/IDisposable.h"
#include "libs/base/Namespaces.h"

namespace shop {

// Shows another player's shop, in the temporary container. Make this service before the map is loaded into
// that container: it draws everything that arrives, until the container is cleared.
class INeighborShopManager : public IDisposable {};

}  // namespace shop
