/*
 * Records whether the player is at a neighbour's, and changes the flag before raising each event,
 * so that listeners see the new state.
 */
#include "game/shop/layout/ShopStateManager.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "game/shop/outside/ExternalItemsCommands.h"

namespace shop {

void ShopStateManager::StartLoad() {
  _isNeighbor = true;
  onStartLoadNeighbor.Raise();
}

void ShopStateManager::Return() {
  _isNeighbor = false;
  onReturnFromNeighbor.Raise();
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(UpdateExternalItemsCommand());
}

}  // namespace shop
