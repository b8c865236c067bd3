#pragma once

#include "game/town/ITownBuildingsService.h"
#include "game/town/SyncTownViewModelsCommand.h"
#include "game/town/viewmodels/TownBuildingViewModel.h"

namespace town {

// A building has changed its level, and the player hasn't been shown yet.
struct LocalStorageData {
  std::string ident;
  int32_t fromLevel = 0, toLevel = 0;
  FIELDS(ident, fromLevel, toLevel)
};

// What the city's screens know of the buildings, so that they choose when a new level shows.
class ITownBuildingViewModelsService {
 public:
  using Notifications = OrderedMap<std::string, LocalStorageData>;  // by building
  virtual ~ITownBuildingViewModelsService() = default;

  // A view model has caught up: its ident, its old level and its new one.
  Event<const std::string&, int32_t, int32_t> onChangeLevel;

  // Null, and a line in the log, when there is none. Each first sync brings new ones.
  virtual std::shared_ptr<TownBuildingViewModel> GetBuildingViewModel(const std::string& ident) const = 0;
  virtual InvestResult Invest(std::string ident, int32_t countToInvest, DealType dealType) = 0;

  // The device keeps them until they are claimed.
  virtual const Notifications& notClaimedNotifications() const = 0;
  virtual void ClaimChangeLevelNotification(std::string notificationDataIdent) = 0;
};

}  // namespace town
