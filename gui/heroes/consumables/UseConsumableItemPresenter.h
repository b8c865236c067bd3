#pragma once

#include "game/inventory/consumables/IConsumableService.h"
#include "gui/core/Presenter.h"
#include "gui/heroes/widgets/AvatarWidgetPresenters.h"
#include "gui/inventory/cells/ConsumableItemView.h"
#include "gui/widgets/lists/Carousel.h"

namespace heroes_gui {

class UseConsumableItemWindow;

// Lists the player's consumables for one purpose, for example books of experience. The caller's
// TryUseDelegate uses the one that he taps.
class UseConsumableItemPresenter final : public Presenter {
 public:
  static constexpr std::string_view ExpBookOfferId = "consumable_pack_exp_2";
  // Returns whether the item was used. If not, `needToCloseWindow` says whether the window should close.
  using TryUseDelegate = std::function<bool(const MiscItemTemplate& item, bool& needToCloseWindow)>;

  UseConsumableItemPresenter(inventory::IConsumableService& consumableService,
                             scene::IPhotoService& photoService, ICharacterManager& characterManager)
      : _consumableService(consumableService),
        _photoService(photoService),
        _characterManager(characterManager) {}

  void Show(inventory::ConsumptionActionType actionType, TryUseDelegate useDelegate);
  void ShowAvatar(CharacterPtr character);  // call this after Show
  void RefreshList();

 private:
  using Item = inventory::ConsumableWrapper;

  int32_t CountOf(const Item& item) const;
  void SelectConsumableItem(const Item& item);
  void RefreshAvatar();

  inventory::IConsumableService& _consumableService;
  scene::IPhotoService& _photoService;
  ICharacterManager& _characterManager;

  Ref<UseConsumableItemWindow> _window;
  Carousel<Item, inventory_gui::ConsumableItemView> _items;
  Ref<inventory::ConsumptionAction> _action;
  TryUseDelegate _useDelegate;
  CharacterPtr _character;
  std::unique_ptr<IAvatarWidgetPresenter> _avatar;
};

}  // namespace heroes_gui
