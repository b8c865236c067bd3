/*
 * Shows one entry of a list and lets its use button lead to a place that fits the entry.
 * ShowWindow stores the list and the index, and InitItem fills the window; OnScroll moves the
 * index and calls InitItem again. OnUse makes the same choice as InitItem: a resource leads to a
 * refill window, a battle pass reagent to the pass, and another reagent to its dungeon.
 */
#include "gui/inventory/reagents/InventoryReagentPresenter.h"

#include "game/dungeons/IDungeonManager.h"
#include "game/dungeons/list/DungeonListItemData.h"
#include "game/inventory/reagents/ReagentItem.h"
#include "game/player/industries/IIndustriesService.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/player/resources/Resource.h"
#include "game/rewards/IBattlePassManager.h"
#include "game/town/ITownBuildingsService.h"
#include "gui/dungeons/prepare/DungeonSettingsPresenter.h"
#include "gui/inventory/reagents/InventoryReagentWindow.h"
#include "gui/rewards/pass/BattlePassWindowPresenter.h"
#include "gui/widgets/lists/Paging.h"
#include "gui/widgets/timers/RefillTimerWindow.h"

namespace inventory_gui {

using Source = ReagentItemViewModel::ReagentSourceType;

void InventoryReagentPresenter::ShowWindow(std::vector<ReagentItemViewModel> dataList, int currentIndex) {
  _itemsList = std::move(dataList);
  // Has to be a valid index into the list, because InitItem reads the entry at once through
  // current(), which throws for -1 or for an empty list.
  _currentIndex = currentIndex;
  _window = LoadWindow<InventoryReagentWindow>();
  _window->onScrollClick.Add(this, &InventoryReagentPresenter::OnScroll);
  _window->onUse.Add(this, &InventoryReagentPresenter::OnUse);
  InitItem();
  _window->SetArrows(_itemsList.size() > 1);
  _window->Show();
}

void InventoryReagentPresenter::InitItem() {
  if (auto* resource = std::get_if<const player::Resource*>(&current().model))
    return InitResource(**resource);
  const ReagentItem& reagent = *std::get<std::shared_ptr<ReagentItem>>(current().model);
  int32_t limit = _reagentLimitService.GetLimitsFor(reagent.template_());
  if (current().sourceType == Source::battle_pass)
    return _window->InitBattlePassReagent(reagent, current().count(), limit, IsBattlePassAvailable());
  // May be empty, in which case the window gets a null pointer. Otherwise the pointer refers to
  // this local and is valid only until InitItem returns.
  std::optional<dungeons::DungeonListItemData> location = FindLocation();
  _window->InitReagent(reagent, location ? &*location : nullptr, current().count(), limit);
}

void InventoryReagentPresenter::InitResource(const player::Resource& resource) {
  // For a resource the source ident names a building, while FindLocation reads the same field as a
  // dungeon's ident.
  const std::string& building = current().sourceIdent;
  _window->InitResource(resource, _townBuildingsService.TryGetBuilding(building),
                        _resourceLimitService.GetResourceLimit(resource.type()));
  const player::IResourceFactory* factory = _industriesService.GetFactory(resource.type());
  // A resource may have no factory, and then no lock is set. One that cannot produce yet passes on
  // the building level it needs.
  if (factory && !factory->IsProductionAvailable())
    _window->SetResourceFactoryLock(building, factory->MinBuildingLevelToUnlock());
}

std::optional<dungeons::DungeonListItemData> InventoryReagentPresenter::FindLocation() const {
  dungeons::DungeonListItemData::Rooms rooms;
  // An unknown dungeon and a dungeon without a room for this reagent both leave the list empty and
  // so give no location.
  if (std::shared_ptr<dungeons::Dungeon> dungeon = _dungeonManager.GetDungeon(current().sourceIdent))
    for (const auto& [name, room] : dungeon->rooms())
      if (room->group() == current().ident) rooms.push_back(room);
  if (rooms.empty()) return {};
  return dungeons::DungeonListItemData(std::move(rooms));
}

// Asked anew on each call, so a pass that ends while the window is open no longer opens on a tap.
bool InventoryReagentPresenter::IsBattlePassAvailable() const { return bool(_battlePassManager.current()); }

void InventoryReagentPresenter::OnScroll(bool isForward) {
  _currentIndex = TurnPage(_currentIndex, _itemsList.size(), isForward);
  InitItem();
}

void InventoryReagentPresenter::OnUse() {
  if (auto* resource = std::get_if<const player::Resource*>(&current().model))
    OnFillResource(**resource);
  else if (current().sourceType != Source::battle_pass)
    OnLocationClick();
  else if (IsBattlePassAvailable())
    NewPresenter<rewards_gui::BattlePassWindowPresenter>()->Show(false);
}

void InventoryReagentPresenter::OnLocationClick() {
  // Searched again at the tap, as InitItem does not keep its result. Without a room the tap does
  // nothing.
  if (std::optional<dungeons::DungeonListItemData> location = FindLocation())
    NewPresenter<dungeons_gui::DungeonSettingsPresenter>()->OpenDungeonPreviewLastRoom(*location);
}

void InventoryReagentPresenter::OnFillResource(const player::Resource& resource) {
  Ref<RefillTimerWindow> refill = guiManager().LoadWindow<RefillTimerWindow>();
  // The window gets the full limit, not the missing part: with a limit of 500 it is given 500,
  // however much the player has.
  refill->Init(
      PriceContainer::FromResource(_resourceLimitService.GetResourceLimit(resource.type()), resource.type()));
  refill->Show();
}

}  // namespace inventory_gui
