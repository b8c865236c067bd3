/*
 * Reports the level, investments, flags and discounts of the town's buildings in one command,
 * keyed by ident.
 */
#include "demo/saving/PlayerStateReport.h"
#include "game/town/ITownBuildingsService.h"

namespace saving {

void ReportBuildings(PlayerStateReport& report) {
  auto& buildings = report.Get<town::ITownBuildingsService>();
  RKGameSyncTownCommand sync;
  for (const Ref<town::ITownBuilding>& building : buildings.GetBuildings()) {
    const std::string& ident = building->ident();
    RKTownBuildingData data{
        .ident = ident,
        .type = NameOf(building->type()),
        .investments = building->myInvestmentsCount(),
        .investments_value = building->totalInvestsSoftValue(),
        .outer_investments = building->totalInvestsCount() - building->myInvestmentsCount(),
        .level = building->level()};
    if (building->purchased()) data.flags = BuildingFlag::unlocked;
    // The flag has two meanings: a purchased building can take investments, while one not yet
    // purchased isn't locked by its requirements any more.
    if (building->purchased() ? buildings.CanInvestTo(ident) : !buildings.IsBuildingLockedByReqs(ident))
      data.flags = data.flags | BuildingFlag::reqCompleted;
    // The intervals get the keys 1, 2, 3 and so on, because the size is read before the new entry
    // is added.
    for (const auto& interval : building->discountIntervals())
      data.discount_interval.Set(int32_t(data.discount_interval.size()) + 1, interval);
    sync.data.Set(ident, data);
  }
  report.Add(sync);
}

}  // namespace saving
