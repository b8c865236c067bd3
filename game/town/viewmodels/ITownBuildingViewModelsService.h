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

// The buildings as the city's screens show them. A screen decides when a new level appears.
class ITownBuildingViewModelsService {
 public:
  using Notifications = OrderedMap<std::string, LocalStorageData>;  // by building
  virtual ~ITownBuildingViewModelsService() = default;

  // A view model now shows the building's new level. Raised with its ident, its old level and its new one.
  Event<const std::string&, int32_t, int32_t> onChangeLevel;

  // Null, and a line in the log, if there is none. The first sync of each connection replaces all view
  // models.
  virtual std::shared_ptr<TownBuildingViewModel> GetBuildingViewModel(const std::string& ident) const = 0;
  virtual InvestResult Invest(std::string ident, int32_t countToInvest, DealType dealType) = 0;

  // Changes of level that the player hasn't seen yet. They are stored on the device until they are claimed.
  virtual const Notifications& notClaimedNotifications() const = 0;
  virtual void ClaimChangeLevelNotification(std::string notificationDataIdent) = 0;
};

}  // namespace town
