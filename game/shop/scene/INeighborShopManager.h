#pragma once

#include "core/container/IDisposable.h"
#include "libs/base/Namespaces.h"

namespace shop {

// Draws the shop of another player during a visit. Must be created before that shop's layout is loaded.
// Otherwise it doesn't draw the shop.
class INeighborShopManager : public IDisposable {};

}  // namespace shop
