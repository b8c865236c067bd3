#pragma once

#include "game/town/ITownBuildingsService.h"
#include "game/town/SyncTownViewModelsCommand.h"
#include "game/town/viewmodels/TownBuildingViewModel.h"

namespace town {

// A building's change of level that the player hasn't been shown yet.
struct LocalStorageData {
  std::string ident;
  int32_t fromLevel = 0, toLevel = 0;
  FIELDS(ident, fromLevel, toLevel)
};

// Keeps a view model of each building for the city's screens. SyncTownViewModelsCommand updates the view
// models.
class ITownBuildingViewModelsService {
 public:
  using Notifications = OrderedMap<std::string, LocalStorageData>;  // by building
  virtual ~ITownBuildingViewModelsService() = default;

  // A view model now has its building's new level. The arguments are the ident, the old and the new level.
  Event<const std::string&, int32_t, int32_t> onChangeLevel;

  // Returns null if the building is unknown. After each login, all view models are replaced by new ones.
  virtual std::shared_ptr<TownBuildingViewModel> GetBuildingViewModel(const std::string& ident) const = 0;
  virtual InvestResult Invest(std::string ident, int32_t countToInvest, DealType dealType) = 0;

  // Changes of level that the player hasn't seen yet. The device stores each of them until
  // ClaimChangeLevelNotification is called.
  virtual const Notifications& notClaimedNotifications() const = 0;
  virtual void ClaimChangeLevelNotification(std::string notificationDataIdent) = 0;
};

}  // namespace town
