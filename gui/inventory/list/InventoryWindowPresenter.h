/*
 * Holds what a tabbed list needs between taps: the window, one carousel per tab, the open tab's
 * tag and its sort order. ShowWindow is the single entry point and sets up grids and tabs; from
 * then on the private handlers react to taps and service events. Since tag and order are kept
 * here, ShowTab can rebuild the visible grid without arguments.
 */
#pragma once

#include "gui/core/Presenter.h"
#include "gui/inventory/cells/ConsumableItemView.h"
#include "gui/inventory/cells/InventoryItemView.h"
#include "gui/inventory/cells/LootBoxCarouselView.h"
#include "gui/inventory/cells/ReagentItemView.h"
#include "gui/inventory/list/InventoryDataWrapper.h"
#include "gui/widgets/lists/Carousel.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace gui {
class ISortButton;
}
namespace player {
class IFeatureManager;
class IResourceLimitService;
}  // namespace player

namespace inventory_gui {

class InventoryWindow;

// Lists the player's goods, reagents, consumables and loot boxes. A tap on one of them opens another window.
//
//   NewPresenter<InventoryWindowPresenter>()->ShowWindow();
class InventoryWindowPresenter final : public Presenter {
 public:
  // ShowTab puts the current sort order in place of {0} and uses the result as a localisation key.
  static constexpr std::string_view SORT_LOCAL_KEY_PATTERN = "gui/window/inventory/sort/{0}";

  InventoryWindowPresenter(IInventoryManager& inventoryManager, IBoosterService& boosterService,
                           player::IFeatureManager& featureManager, player::IResourceService& resourceService,
                           player::IResourceLimitService& resourceLimitService,
                           IRKCommandDispatcher& dispatcher);

  void ShowWindow();

 private:
  using Stack = std::shared_ptr<InventoryStack>;

  void InitGrids();
  void InitSortPanel();
  void ClickSortButton(const std::string& tag);
  void ChangeSubSort();
  void ShowTab();
  void OnBoostersChanged();
  void RefreshView();

  void InitInventoryItemCell(InventoryItemView& cell, const Stack& stack);
  void InitReagentsItemCell(ReagentItemView& cell, const ReagentItemViewModel& entry);
  void InitMiscsItemCell(ConsumableItemView& cell, const ConsumableItemViewModel& entry);

  void InventoryItemClick(const Stack& stack);
  void LockClick(const Stack& stack);
  void ReagentItemClick(const ReagentItemViewModel& entry);
  void MiscItemClick(const ConsumableItemViewModel& entry);
  void LootBoxClick(const LootboxViewModel& entry);

  IInventoryManager& _inventoryManager;
  player::IResourceService& _resourceService;
  player::IResourceLimitService& _resourceLimitService;
  IRKCommandDispatcher& _dispatcher;
  const std::shared_ptr<InventoryDataWrapper> _data;
  // Read once in the constructor, so a feature unlocked later does not change this presenter.
  const bool _lockStateIsAvalable;

  // Null until ShowWindow loads it, which is why the handlers of service events test it first.
  Ref<InventoryWindow> _window;
  // In the order of the data wrapper's tabs, so a tab's position is also its button's index.
  std::vector<Ref<ISortButton>> _sortButtonList;
  Carousel<Stack, InventoryItemView> _goods;
  Carousel<ReagentItemViewModel, ReagentItemView> _reagents;
  Carousel<ConsumableItemViewModel, ConsumableItemView> _miscItems;
  Carousel<LootboxViewModel, LootBoxCarouselView> _lootBoxes;
  std::string _sortItemId;  // the tag of the open tab
  // Belongs to the open tab only; choosing a tab replaces it with the order stored for that tab.
  SubSortFunc _subSort = SubSortFunc::none;
};

}  // namespace inventory_gui
