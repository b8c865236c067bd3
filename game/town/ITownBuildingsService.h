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

// Owns the town's buildings. A reconnect destroys all ITownBuilding objects. A building that loses a level
// gets a new object.
class ITownBuildingsService {
 public:
  virtual ~ITownBuildingsService() = default;

  // The arguments are the building's ident and, after a change of level, its new level.
  Event<const std::string&> buildingChangeState;  // the building was bought, or a requirement has changed
  Event<const std::string&, int32_t> buildingLevelUp, buildingLevelDown;
  Event<const std::string&> matesInvested;  // guild mates have invested in the building

  virtual const guild::GuildTargetBuildingDiscountData& buildingDiscountData() const = 0;
  virtual std::vector<Ref<ITownBuilding>> GetBuildings() const = 0;
  // Null if the building is unknown. GetBuilding logs an error if `ident` is empty.
  virtual Ref<ITownBuilding> TryGetBuilding(const std::string& ident) const = 0;
  virtual Ref<ITownBuilding> GetBuilding(const std::string& ident) const = 0;

  // Each of these functions pays, changes the building and informs the server.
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
  // True until the server has confirmed all investments. Quests and InvestCount only include confirmed ones.
  virtual bool hasOpenInvestments() const { return false; }
};

}  // namespace town
