#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/container/LazyInjection.h"
#include "game/shop/outside/ExternalItemsCommands.h"

namespace core {
class IInstantiateService;
}

namespace shop {

class IShopExternalItemsManger;

// Keeps the decoration in the scene as the list of its owner has it.
class ShopExternalItemsPresenter final : public BaseRKCommandSubscriber {
 public:
  ShopExternalItemsPresenter(IRKCommandDispatcher& dispatcher, IShopExternalItemsManger& manager)
      : _dispatcher(dispatcher), _manager(manager) {}
  static void BindHandlers(Handlers& on);

 private:
  void BindView(const BindExternalItemsViewCommand& command);
  void UpdateItemList(const UpdateExternalItemsCommand& command);

  IRKCommandDispatcher& _dispatcher;
  IShopExternalItemsManger& _manager;
  LazyInjection<IInstantiateService> _instantiateService;
  Ref<ShopExternalItemsView> _shopExternalItemsView;
  std::vector<Ref<ShopStaticExternalItem>> _items;
};

}  // namespace shop
