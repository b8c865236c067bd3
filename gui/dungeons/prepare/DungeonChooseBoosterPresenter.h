#pragma once

#include "game/inventory/consumables/ConsumableEnums.h"
#include "game/inventory/consumables/ConsumptionAction.h"
#include "gui/core/GUIDialog.h"
#include "gui/core/Presenter.h"
#include "gui/dungeons/DungeonForward.h"
#include "gui/inventory/cells/ConsumableItemView.h"
#include "gui/widgets/lists/Carousel.h"

namespace dungeons_gui {

// Lists the consumables that the player could use for a dungeon run.
class DungeonChooseBoosterWindow final : public GUIDialog {
 public:
  void ShowEmpty(bool isEmpty) { _emptyGroup->SetActive(isEmpty); }

  AUTHORED(ScrollRectCarouselView, carouselView);

 private:
  AUTHORED(SceneObject, _emptyGroup);
};

// Lets the player choose a consumable. The listener of onSelectItem must then use the consumable on the run.
class DungeonChooseBoosterPresenter final : public Presenter {
 public:
  explicit DungeonChooseBoosterPresenter(inventory::IConsumableService& consumables)
      : _consumables(consumables) {}

  Event<const MiscItemTemplate&> onSelectItem;

  // Shows the player's consumables that can be used for `actionType`.
  void Show(inventory::ConsumptionActionType actionType);
  void ShowCustom(std::vector<inventory::ConsumableWrapper> items);

 private:
  int32_t CountOf(const inventory::ConsumableWrapper& item) const;
  void InitConsumableItemCell(inventory_gui::ConsumableItemView& view,
                              const inventory::ConsumableWrapper& item);
  void SelectConsumableItem(const inventory::ConsumableWrapper& item);

  inventory::IConsumableService& _consumables;
  Ref<DungeonChooseBoosterWindow> _window;
  Carousel<inventory::ConsumableWrapper, inventory_gui::ConsumableItemView> _items;
};

}  // namespace dungeons_gui
