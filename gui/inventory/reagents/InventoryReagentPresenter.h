/*
 * Pages through a list of reagents and resources, of which one is on display. The display and the
 * use button both start from current(), so turning a page only has to change the index and fill
 * the window again. The services passed to the constructor supply the limits, buildings,
 * factories, dungeons and battle pass that the shown entry depends on.
 */
#pragma once

#include <optional>
#include <vector>

#include "game/inventory/IStashLimitService.h"
#include "game/inventory/sorting/ItemViewModels.h"
#include "gui/core/Presenter.h"

namespace dungeons {
class DungeonListItemData;
class IDungeonManager;
}  // namespace dungeons
namespace player {
class IIndustriesService;
class IResourceLimitService;
}  // namespace player
namespace rewards {
class IBattlePassManager;
}
namespace town {
class ITownBuildingsService;
}

namespace inventory_gui {

class InventoryReagentWindow;

// Shows the player's materials and reagents, one at a time. Leads him to where he can get more.
class InventoryReagentPresenter final : public Presenter {
 public:
  InventoryReagentPresenter(IStashLimitService<ReagentTemplate>& reagentLimitService,
                            player::IResourceLimitService& resourceLimitService,
                            player::IIndustriesService& industriesService,
                            town::ITownBuildingsService& townBuildingsService,
                            dungeons::IDungeonManager& dungeonManager,
                            rewards::IBattlePassManager& battlePassManager)
      : _reagentLimitService(reagentLimitService),
        _resourceLimitService(resourceLimitService),
        _industriesService(industriesService),
        _townBuildingsService(townBuildingsService),
        _dungeonManager(dungeonManager),
        _battlePassManager(battlePassManager) {}

  void ShowWindow(std::vector<ReagentItemViewModel> dataList, int currentIndex);

 private:
  // Throws std::out_of_range for an index outside the list. A negative one is caught too, as the
  // cast turns it into a huge number. Nothing may call this before ShowWindow has stored a list.
  const ReagentItemViewModel& current() const { return _itemsList.at(size_t(_currentIndex)); }
  void InitItem();
  void InitResource(const player::Resource& resource);
  // The dungeon rooms in which the player finds the current reagent; empty if there are none.
  std::optional<dungeons::DungeonListItemData> FindLocation() const;
  bool IsBattlePassAvailable() const;
  void OnScroll(bool isForward);
  void OnUse();
  void OnLocationClick();
  void OnFillResource(const player::Resource& resource);

  // The services are held by reference, so they must outlive the presenter.
  IStashLimitService<ReagentTemplate>& _reagentLimitService;
  player::IResourceLimitService& _resourceLimitService;
  player::IIndustriesService& _industriesService;
  town::ITownBuildingsService& _townBuildingsService;
  dungeons::IDungeonManager& _dungeonManager;
  rewards::IBattlePassManager& _battlePassManager;
  Ref<InventoryReagentWindow> _window;
  // The presenter's own vector, so paging does not depend on the caller's list staying unchanged.
  std::vector<ReagentItemViewModel> _itemsList;
  // Set by ShowWindow and changed by OnScroll; it must stay within _itemsList.
  int _currentIndex = 0;
};

}  // namespace inventory_gui
