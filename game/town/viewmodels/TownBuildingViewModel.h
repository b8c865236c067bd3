#pragma once

#include "game/town/ITownBuilding.h"
#include "libs/base/Event.h"

namespace town {

// A copy of a building for the city's screens. The real building may already have another level, so compare
// the two levels before the player pays.
class TownBuildingViewModel final : public Tracked {
 public:
  using Copy = std::shared_ptr<const ITownBuilding>;
  explicit TownBuildingViewModel(Copy townBuilding) : _townBuilding(std::move(townBuilding)) {}

  Event<> onUpdated, onInvestPriceUpdated;
  Event<> onBuildingDefenceStateChanged;  // an effect of a siege on the building has begun or ended

  const Copy& townBuilding() const { return _townBuilding; }

  // The number of investments towards the next level.
  int32_t currentInvestmentsProgress() const {
    return _townBuilding->currentInvestmentsProgress() + _myInvestmentsCount;
  }
  int32_t maxInvestments() const { return _townBuilding->maxInvestments(); }
  // The price of the investments so far towards the next level, in soft currency without discounts.
  int64_t currenInvProgressSoft() const {
    return InvestmentsPriceWithoutDiscount(currentInvestmentsProgress(), true);
  }
  // The price of all investments that the next level needs, in soft currency without discounts.
  int64_t maxInvProgressSoft() const { return InvestmentsPriceWithoutDiscount(maxInvestments(), true); }
  bool IsReadyToLevelUp() const { return currentInvestmentsProgress() >= maxInvestments(); }

  int64_t InvestmentsPrice(int32_t countToInvest, bool isSoftPrice) const;
  int64_t InvestmentsPriceWithoutDiscount(int32_t countToInvest, bool isSoftPrice) const {
    return _townBuilding->InvestmentsPrice(countToInvest, isSoftPrice);
  }
  // Whether the building is the goal of the player's guild, which gives a discount.
  bool hasInvestmentDiscount() const { return _permanentDiscountPercent > 0; }

  bool HasDiscountPerTick(int32_t countToInvest) const {
    return _townBuilding->GetPerTickDiscountPercent(countToInvest) > 0;
  }

  // ---- only for TownBuildingViewModelsService
  void SetDiscount(int32_t discountPercent);
  void UpdateModelInternal(Copy townBuilding);
  void UpdateInvestProgressInternal(int32_t countToAddInvestCount);
  void Repair() { onBuildingDefenceStateChanged.Raise(); }

 private:
  Copy _townBuilding;
  int32_t _myInvestmentsCount = 0, _permanentDiscountPercent = 0;
};

}  // namespace town
