#pragma once

#include <memory>
#include <string>
#include <vector>

#include "core/commands/payloads/town/TownPayloads.h"
#include "game/data/DealType.h"
#include "game/data/ModFunction.h"
#include "game/data/town/TownBuildingTemplate.h"
#include "libs/base/Ref.h"

namespace town {

// A building works once it is bought and its requirements are met.
ENUM(TownBuildingState, int32_t, Locked = 0, Working)

// A building of the player's town. Investments by him or his guild mates bring it closer to its next level.
class ITownBuilding : public Tracked {
 public:
  using DiscountInterval = RKTownBuildingData::DiscountInterval;
  static constexpr char BOOT_CAMP_NAME[] = "boot_camp";  // its levels raise the heroes' maximum level

  virtual ~ITownBuilding() = default;
  // A copy that doesn't change with the building.
  virtual std::shared_ptr<ITownBuilding> ShallowCopy() const = 0;

  virtual const TownBuildingTemplate& template_() const = 0;
  const std::string& ident() const { return template_().ident; }
  TownBuildingTemplate::Type type() const { return template_().type; }
  virtual std::string sourceIdent() const = 0;  // names the building as the source of its buffs
  ModFunction mainModFunction() const { return ModFunction::none; }
  virtual TownBuildingState state() const = 0;
  virtual bool purchased() const = 0;
  virtual int32_t PurchasePriceCount(DealType dealType) const = 0;

  virtual int32_t level() const = 0;
  virtual bool IsMaxLevel() const = 0;
  // Returns null if there is no such level.
  virtual const TownBuildingTemplate::BuildingMilestoneData* GetLevelData(int32_t level) const = 0;
  // The price of the next level. Empty if the player can't buy it.
  virtual const std::vector<PriceContainer>& levelUpPrice() const = 0;

  virtual int32_t currentInvestmentsProgress() const = 0;  // investments towards the next level
  virtual int32_t maxInvestments() const = 0;              // how many investments the next level needs
  virtual int32_t myInvestmentsCount() const = 0;
  virtual int32_t totalInvestsCount() const = 0;
  virtual int64_t totalInvestsSoftValue() const = 0;
  virtual uint64_t totalInvestsHardValue() const = 0;
  // The price of `countToInvest` investments in soft or hard currency, without discounts.
  virtual int64_t InvestmentsPrice(int32_t countToInvest, bool isSoftPrice) const = 0;
  // The discount if the player pays for this many investments together, in hard currency.
  virtual int32_t GetPerTickDiscountPercent(int32_t countToInvest) const = 0;
  virtual const std::vector<DiscountInterval>& discountIntervals() const = 0;  // sorted by `from`

  virtual const std::vector<std::string>& workers() const = 0;
  virtual const std::vector<std::string>& factories() const = 0;
  std::string factory() const { return factories().empty() ? "" : factories().front(); }
};

}  // namespace town
