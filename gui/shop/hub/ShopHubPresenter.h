#pragma once

#include <memory>
#include <string>

#include "game/data/shop/ShopEnums.h"
#include "libs/base/Ref.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace craft_gui {
class CraftSlotQueuePresenter;
}
namespace gui {
class IGUIManager;
}
namespace heroes {
class ChampionReadyToRankUpNotificationService;
class ICharacterManager;
}  // namespace heroes
namespace player {
class IFeatureManager;
struct Feature;
}  // namespace player
namespace shop {
class IMapItemsInteractiveService;
class IShopBuilderScreenView;
class VisualMapItem;
}  // namespace shop

namespace shop_gui {

class InventoryButtonPresenter;
class ShopBuilderPresenter;
class ShopGuiWindow;
class ShopItemsPresenter;
class SurfacesPresenter;

// Handles the shop's main screen and its buttons. It owns the presenters for the building and for the
// furniture, and exists while the player is in the shop.
class ShopHubPresenter final : public Tracked {
 public:
  ShopHubPresenter(IGUIManager& guiManager, IRKCommandDispatcher& dispatcher,
                   player::IFeatureManager& features, heroes::ICharacterManager& characterManager,
                   Ref<IShopBuilderScreenView> view, Ref<IMapItemsInteractiveService> interactiveService);
  ~ShopHubPresenter();

  // These functions return null while the player isn't in his shop.
  static Ref<ShopHubPresenter> instance();
  static Ref<ShopItemsPresenter> shopItemsPresenter();
  static Ref<ShopBuilderPresenter> shopBuilderPresenter();
  // Opens the list of one kind of furniture. If the player isn't in his shop, he is first taken there.
  static void OpenFurniture(ShopItemType type);

  const Ref<IShopBuilderScreenView> shopView;

  void ShowMenu();
  Ref<VisualMapItem> GetVisualShopItem(const std::string& id) const;
  // Closes the screen and resets the shop's mode. Call this last.
  void Dispose();

 private:
  void OpenBuildMode();
  void OpenInventory();
  void OpenCharacters();
  void OpenChat();
  void OpenBank();
  void OnMoveShopItem(const Ref<VisualMapItem>& piece);
  void OnChangeBuildView(bool isHide);
  void OnWindowClosed();
  void OnFeatureStatusChanged(const player::Feature& feature);
  void UpdateNotifications();

  IGUIManager& _guiManager;
  IRKCommandDispatcher& _commandDispatcher;
  heroes::ICharacterManager& _characterManager;
  Ref<IMapItemsInteractiveService> _interactiveService;
  std::shared_ptr<ShopItemsPresenter> _shopItemsPresenter;
  std::shared_ptr<SurfacesPresenter> _surfacesPresenter;
  std::shared_ptr<ShopBuilderPresenter> _builderPresenter;
  std::shared_ptr<InventoryButtonPresenter> _inventoryButtonPresenter;
  std::shared_ptr<heroes::ChampionReadyToRankUpNotificationService> _championBadges;
  std::shared_ptr<craft_gui::CraftSlotQueuePresenter> _craftSlot;
  Ref<ShopGuiWindow> _window;
};

}  // namespace shop_gui
