/*
 * Holds the state of one town building: its level, investment counters, purchase flag, discounts
 * and a price sent by the server. The fixed data come from a template, and the changing part is
 * set through plain setters that notify nobody. Through ILevelUpAbleEntity, levelling code can
 * read and set level and experience without knowing about towns. State, purchase flag, level and
 * counters are separate fields, so the caller must keep them consistent.
 */
#pragma once

#include "game/data/DealType.h"
#include "game/data/ILevelUpAbleEntity.h"
#include "game/town/ITownBuilding.h"

namespace town {

// Only TownBuildingsService changes it. Its experience counts the investments of the player and his guild.
class TownBuilding final : public ITownBuilding, public ILevelUpAbleEntity {
 public:
  // A level-up price together with the level it was given for, so that levelUpPrice can tell when
  // it no longer applies.
  struct LevelPrice {
    int32_t level = 0;
    std::vector<PriceContainer> price;
  };

  TownBuilding(const TownBuildingTemplate& template_, std::vector<std::string> workers,
               std::vector<std::string> factories);
  std::shared_ptr<ITownBuilding> ShallowCopy() const override {
    // The copy has its own counters and lists but refers to the same template.
    return std::make_shared<TownBuilding>(*this);
  }

  const TownBuildingTemplate& template_() const override { return _template; }
  std::string sourceIdent() const override;
  TownBuildingState state() const override { return _state; }
  bool purchased() const override { return _purchased; }
  const std::vector<std::string>& workers() const override { return _workers; }
  const std::vector<std::string>& factories() const override { return _factories; }

  int32_t level() const override { return _level; }
  bool IsMaxLevel() const override { return !_levels.TryGetLevelAfter(_level); }
  const TownBuildingTemplate::BuildingMilestoneData* GetLevelData(int32_t level) const override {
    return _template.GetByLevel(level);
  }
  const std::vector<PriceContainer>& levelUpPrice() const override;

  int32_t currentInvestmentsProgress() const override;
  int32_t maxInvestments() const override;
  int32_t myInvestmentsCount() const override { return _myInvestmentsCount; }
  int32_t totalInvestsCount() const override { return _totalInvestmentsCount; }
  int64_t totalInvestsSoftValue() const override { return _totalInvestmentsSoftValue; }
  uint64_t totalInvestsHardValue() const override { return _totalInvestmentsHardValue; }
  int64_t InvestmentsPrice(int32_t countToInvest, bool isSoftPrice) const override;
  const std::vector<DiscountInterval>& discountIntervals() const override { return _discountIntervals; }
  int32_t GetPerTickDiscountPercent(int32_t countToInvest) const override;

  // How many investments the building needs in all to reach this level.
  int32_t LevelAbsoluteGoal(int32_t lvl) const;
  int32_t InvestPrice(int32_t level, bool isSoft) const;
  // A template without an unlock price makes the building free. PurchasePriceCount checks this
  // before it reads the price.
  bool FreePurchasePrice() const { return !_template.unlock_price; }
  int32_t PurchasePriceCount(DealType dealType) const override;

  // Counts the player's own investments. The caller must also add them to the building's experience.
  void Invest(int32_t countToInvest);
  void ChangeMyInvestingCount(int32_t count) { _myInvestmentsCount = count; }
  void ChangeTotalInvestmentsValue(int64_t totalValue) { _totalInvestmentsSoftValue = totalValue; }
  void ChangeState(TownBuildingState newState) { _state = newState; }
  void ChangePurchaseState(bool purchased) { _purchased = purchased; }
  void ChangeDiscounts(std::vector<DiscountInterval> intervals);
  const LevelPrice& syncedPrice() const { return _syncedPrice; }
  void SetSyncedPrice(LevelPrice price) { _syncedPrice = std::move(price); }

  int32_t experience() const override { return _totalInvestmentsCount; }
  std::string id() const override { return ident(); }
  const LevelList& levels() const override { return _levels; }
  // Sets the total of the player and his guild. The player's own count stays as it is, so
  // ChangeMyInvestingCount is needed if that has changed too.
  void SetExp(int32_t exp) override { _totalInvestmentsCount = exp; }
  // Leaves the experience alone and ignores the unnamed flag.
  void SetLevel(int32_t level, bool) override { _level = level; }

 private:
  // Must outlive the building and its copies.
  const TownBuildingTemplate& _template;
  LevelList _levels;
  std::vector<std::string> _workers, _factories;
  TownBuildingState _state = TownBuildingState::Locked;
  bool _purchased = false;
  // The total includes the player's own investments: 20 of his and 30 of his mates make 50.
  int32_t _level = 0, _totalInvestmentsCount = 0, _myInvestmentsCount = 0;
  int64_t _totalInvestmentsSoftValue = 0;
  uint64_t _totalInvestmentsHardValue = 0;
  std::vector<DiscountInterval> _discountIntervals;
  // Starts with an empty price, which makes levelUpPrice use the template.
  LevelPrice _syncedPrice;
};

}  // namespace town
