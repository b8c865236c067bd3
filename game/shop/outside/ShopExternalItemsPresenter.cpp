#include "game/shop/outside/ShopExternalItemsPresenter.h"

#include <algorithm>

#include "core/assets/IInstantiateService.h"
#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/scenes/ISceneController.h"
#include "engine/scene/SceneObject.h"
#include "game/shop/outside/IShopExternalItemsManger.h"
#include "game/shop/outside/ShopExternalItemsView.h"

namespace shop {

ShopExternalItemsPresenter::ShopExternalItemsPresenter(IRKCommandDispatcher& dispatcher,
                                                       IShopExternalItemsManger& manager,
                                                       ISceneController& scenes)
    : _dispatcher(dispatcher), _manager(manager) {
  scenes.onSceneChanged.Add(this, &ShopExternalItemsPresenter::OnSceneChanged);
}

void ShopExternalItemsPresenter::BindHandlers(Handlers& on) {
  on(&ShopExternalItemsPresenter::BindView, CreateInstance);
  on(&ShopExternalItemsPresenter::UpdateItemList, CreateInstance);
}

void ShopExternalItemsPresenter::BindView(const BindExternalItemsViewCommand& command) {
  _shopExternalItemsView = command.bind;
  if (!_manager.activeItems().empty()) UpdateItemList({});
}

void ShopExternalItemsPresenter::UpdateItemList(const UpdateExternalItemsCommand& command) {
  if (!_shopExternalItemsView) return;
  ExternalItems wanted = command.otherUser ? command.externalItems : _manager.activeItems();
  wanted.RemoveIf([](const auto& entry) { return entry.value.visible != 1; });

  // Destroys items that aren't in `wanted`. Afterwards `wanted` only contains what is missing in the scene.
  std::erase_if(_items, [&](const Ref<ShopStaticExternalItem>& item) {
    if (item && wanted.Remove(item->itemName())) return false;
    if (item) item->object().Destroy();
    return true;
  });
  for (const auto& [name, visibility] : wanted) {
    // The item is a child of the view, to be hidden with the shop.
    Ref<SceneObject> made =
        _instantiateService->InstantiateExternalStaticItem(name, &_shopExternalItemsView->object());
    if (made) _items.emplace_back(made->GetOrAdd<ShopStaticExternalItem>())->Init(name);
  }
  _dispatcher.DispatchCommand(UpdateLinkedExternalItemsViewCommand{.items = _items});
}

// While the player is in another scene, ShopStaticExternalItemsConfig receives no commands. So the list is
// sent when he comes back.
void ShopExternalItemsPresenter::OnSceneChanged(SceneType scene) {
  if (scene == SceneType::shopScene && _shopExternalItemsView)
    _dispatcher.DispatchCommand(UpdateLinkedExternalItemsViewCommand{.items = _items});
}

}  // namespace shop
