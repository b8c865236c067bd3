/*
 * Turns decoration lists into scene objects. It keeps the objects it has made, so that an update
 * destroys and creates only what differs, and then sends the resulting list to the scenery that
 * has to give way.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/container/LazyInjection.h"
#include "core/scenes/SceneType.h"
#include "game/shop/outside/ExternalItemsCommands.h"

namespace core {
class IInstantiateService;
class ISceneController;
}  // namespace core

namespace shop {

class IShopExternalItemsManger;

// Shows the decoration outside of a shop.
class ShopExternalItemsPresenter final : public BaseRKCommandSubscriber {
 public:
  ShopExternalItemsPresenter(IRKCommandDispatcher& dispatcher, IShopExternalItemsManger& manager,
                             ISceneController& scenes);
  static void BindHandlers(Handlers& on);

 private:
  void BindView(const BindExternalItemsViewCommand& command);
  void UpdateItemList(const UpdateExternalItemsCommand& command);
  void OnSceneChanged(SceneType scene);

  IRKCommandDispatcher& _dispatcher;
  IShopExternalItemsManger& _manager;
  LazyInjection<IInstantiateService> _instantiateService;
  // While this is null, updates are dropped; BindView makes up for it with the player's own items.
  Ref<ShopExternalItemsView> _shopExternalItemsView;
  // Entries can be null. UpdateItemList drops those and creates the item again if it is still
  // wanted.
  std::vector<Ref<ShopStaticExternalItem>> _items;
};

}  // namespace shop
