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

// A building of the player's town. Its level follows the number of investments, his own and his guild's.
class ITownBuilding : public Tracked {
 public:
  using DiscountInterval = RKTownBuildingData::DiscountInterval;
  static constexpr char BOOT_CAMP_NAME[] = "boot_camp";  // its levels raise the highest level of heroes

  virtual ~ITownBuilding() = default;
  // A copy that doesn't change with the building.
  virtual std::shared_ptr<ITownBuilding> ShallowCopy() const = 0;

  virtual const TownBuildingTemplate& template_() const = 0;
  const std::string& ident() const { return template_().ident; }
  TownBuildingTemplate::Type type() const { return template_().type; }
  virtual std::string sourceIdent() const = 0;  // the key of the buffs that its levels give
  ModFunction mainModFunction() const { return ModFunction::none; }  // unused
  virtual TownBuildingState state() const = 0;
  virtual bool purchased() const = 0;
  virtual int32_t PurchasePriceCount(DealType dealType) const = 0;

  virtual int32_t level() const = 0;
  virtual bool IsMaxLevel() const = 0;
  virtual const TownBuildingTemplate::BuildingMilestoneData* GetLevelData(
      int32_t level) const = 0;  // or null
  // The price of the next level: the server's, if it has sent one. Empty if the level isn't for sale.
  virtual const std::vector<PriceContainer>& levelUpPrice() const = 0;

  virtual int32_t currentInvestmentsProgress() const = 0;  // the investments within this level
  virtual int32_t maxInvestments() const = 0;              // how many this level needs
  virtual int32_t myInvestmentsCount() const = 0;
  virtual int32_t totalInvestsCount() const = 0;
  virtual int64_t totalInvestsSoftValue() const = 0;
  virtual uint64_t totalInvestsHardValue() const = 0;  // the player's own; unused
  // The price of this many investments at this level, without discounts.
  virtual int64_t InvestmentsPrice(int32_t countToInvest, bool isSoftPrice) const = 0;
  // The discount if this many investments are paid in hard currency.
  virtual int32_t GetPerTickDiscountPercent(int32_t countToInvest) const = 0;
  virtual const std::vector<DiscountInterval>& discountIntervals() const = 0;  // the smallest first

  virtual const std::vector<std::string>& workers() const = 0;
  virtual const std::vector<std::string>& factories() const = 0;
  std::string factory() const { return factories().empty() ? "" : factories().front(); }
};

}  // namespace town
