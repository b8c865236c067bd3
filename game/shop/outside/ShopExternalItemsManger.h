/*
 * Keeps the player's decoration in memory, where a sync command replaces it as a whole and AddItem
 * sets single entries.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/shop/outside/IShopExternalItemsManger.h"

namespace shop {

class ShopExternalItemsManger final : public IShopExternalItemsManger, public BaseRKCommandSubscriber {
 public:
  explicit ShopExternalItemsManger(IRKCommandDispatcher& dispatcher) : _dispatcher(dispatcher) {}
  static void BindHandlers(Handlers& on);

  const ExternalItems& activeItems() const override { return _activeItems; }
  void AddItem(const std::string& ident) override;

 private:
  void Sync(const RKGameSyncExternalItemsCommand& command);

  IRKCommandDispatcher& _dispatcher;
  // Can hold entries whose `visible` isn't 1; the presenter filters them out when it draws.
  ExternalItems _activeItems;
};

}  // namespace shop
