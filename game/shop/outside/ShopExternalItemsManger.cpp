/*
 * Changes the player's decoration list and then announces it with a default
 * UpdateExternalItemsCommand, whose false `otherUser` makes ShopExternalItemsPresenter read the
 * list from here.
 */
#include "game/shop/outside/ShopExternalItemsManger.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"

namespace shop {

void ShopExternalItemsManger::BindHandlers(Handlers& on) { on(&ShopExternalItemsManger::Sync); }

void ShopExternalItemsManger::Sync(const RKGameSyncExternalItemsCommand& command) {
  _activeItems = command.data;
  _dispatcher.DispatchCommand(UpdateExternalItemsCommand());
}

void ShopExternalItemsManger::AddItem(const std::string& ident) {
  // Must be stored before the dispatch, because the presenter reads the list while handling the
  // command.
  _activeItems.Set(ident, {.visible = 1});
  _dispatcher.DispatchCommand(UpdateExternalItemsCommand());
}

}  // namespace shop
