#pragma once

#include <string>
#include <vector>

#include "game/data/DealType.h"
#include "game/town/ITownBuilding.h"
#include "libs/base/Event.h"

namespace guild {
struct GuildTargetBuildingDiscountData;
}

namespace town {

ENUM(InvestResult, int32_t, Completed = 0, Failed)

// Owns the town's buildings. A building's object is destroyed at a reconnect, and when it loses a level.
class ITownBuildingsService {
 public:
  virtual ~ITownBuildingsService() = default;

  // All of these have the building's ident; those for a change of level also have the new level.
  Event<const std::string&> buildingChangeState;  // the state was checked, and may be the same
  Event<const std::string&, int32_t> buildingLevelUp, buildingLevelDown;
  Event<const std::string&> matesInvested;  // guild mates have invested; may come with a new level

  virtual const guild::GuildTargetBuildingDiscountData& buildingDiscountData() const = 0;
  virtual std::vector<Ref<ITownBuilding>> GetBuildings() const = 0;
  // Both are empty for an unknown building. GetBuilding logs an error for an empty ident.
  virtual Ref<ITownBuilding> TryGetBuilding(const std::string& ident) const = 0;
  virtual Ref<ITownBuilding> GetBuilding(const std::string& ident) const = 0;

  // Each of these pays, changes the building and informs the server.
  virtual InvestResult Invest(const std::string& ident, int32_t countToInvest, DealType dealType) = 0;
  InvestResult Invest(const ITownBuilding& building, int32_t countToInvest, DealType dealType) {
    return Invest(building.ident(), countToInvest, dealType);
  }
  virtual void UpgradeBuilding(const std::string& ident) = 0;
  virtual void BuildingPurchase(const std::string& buildingIdent, DealType dealType) = 0;

  virtual bool IsBuildingLockedByReqs(const std::string& ident) = 0;  // true for an unknown building
  virtual bool CanInvestTo(const std::string& buildingIdent) const = 0;
  virtual int32_t CalculateBuildingLevelByInvestmentsCount(const std::string& ident,
                                                           int32_t newTotalInvestmentsCount) const = 0;
  // Whether some investments still wait for the server's confirmation. Counters and quests don't include
  // them yet.
  virtual bool hasOpenInvestments() const { return false; }
};

}  // namespace town
