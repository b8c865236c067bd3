#pragma once

#include "game/town/ITownBuilding.h"
#include "libs/base/Event.h"

namespace town {

// A building as the city shows it, in all its numbers: as it was when the screens last caught up, and with
// what the player has invested since. Code that lets the player pay must make sure that the real building
// still has this level.
class TownBuildingViewModel final : public Tracked {
 public:
  using Copy = std::shared_ptr<const ITownBuilding>;
  explicit TownBuildingViewModel(Copy townBuilding) : _townBuilding(std::move(townBuilding)) {}

  Event<> onUpdated, onInvestPriceUpdated;
  Event<> onBuildingDefenceStateChanged;  // what a siege did to it has begun or ended

  const Copy& townBuilding() const { return _townBuilding; }

  // The progress within the level: in investments, and in what they cost, which nothing here uses.
  int32_t currentInvestmentsProgress() const {
    return _townBuilding->currentInvestmentsProgress() + _myInvestmentsCount;
  }
  int32_t maxInvestments() const { return _townBuilding->maxInvestments(); }
  int64_t currenInvProgressSoft() const {
    return InvestmentsPriceWithoutDiscount(currentInvestmentsProgress(), true);
  }
  int64_t maxInvProgressSoft() const { return InvestmentsPriceWithoutDiscount(maxInvestments(), true); }
  bool IsReadyToLevelUp() const { return currentInvestmentsProgress() >= maxInvestments(); }

  int64_t InvestmentsPrice(int32_t countToInvest, bool isSoftPrice) const;
  int64_t InvestmentsPriceWithoutDiscount(int32_t countToInvest, bool isSoftPrice) const {
    return _townBuilding->InvestmentsPrice(countToInvest, isSoftPrice);
  }
  bool hasInvestmentDiscount() const { return _permanentDiscountPercent > 0; }  // the guild's

  bool HasDiscountPerTick(int32_t countToInvest) const {  // nothing here asks for it
    return _townBuilding->GetPerTickDiscountPercent(countToInvest) > 0;
  }

  // The view models' service calls these.
  void SetDiscount(int32_t discountPercent);
  void UpdateModelInternal(Copy townBuilding);
  void UpdateInvestProgressInternal(int32_t countToAddInvestCount);
  void Repair() { onBuildingDefenceStateChanged.Raise(); }

 private:
  Copy _townBuilding;
  int32_t _myInvestmentsCount = 0, _permanentDiscountPercent = 0;
};

}  // namespace town
