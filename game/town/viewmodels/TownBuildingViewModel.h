#pragma once

#include "game/town/ITownBuilding.h"
#include "libs/base/Event.h"

namespace town {

// A building with the numbers that the city shows: those from when the screens were last updated, plus what
// the player has invested since. Before the player pays, check that the real building still has this level.
class TownBuildingViewModel final : public Tracked {
 public:
  using Copy = std::shared_ptr<const ITownBuilding>;
  explicit TownBuildingViewModel(Copy townBuilding) : _townBuilding(std::move(townBuilding)) {}

  Event<> onUpdated, onInvestPriceUpdated;
  Event<> onBuildingDefenceStateChanged;  // an effect of a siege on the building has begun or ended

  const Copy& townBuilding() const { return _townBuilding; }

  // The progress within the level, in investments.
  int32_t currentInvestmentsProgress() const {
    return _townBuilding->currentInvestmentsProgress() + _myInvestmentsCount;
  }
  int32_t maxInvestments() const { return _townBuilding->maxInvestments(); }
  // These two give the progress and its maximum in soft currency. Unused.
  int64_t currenInvProgressSoft() const {
    return InvestmentsPriceWithoutDiscount(currentInvestmentsProgress(), true);
  }
  int64_t maxInvProgressSoft() const { return InvestmentsPriceWithoutDiscount(maxInvestments(), true); }
  bool IsReadyToLevelUp() const { return currentInvestmentsProgress() >= maxInvestments(); }

  int64_t InvestmentsPrice(int32_t countToInvest, bool isSoftPrice) const;
  int64_t InvestmentsPriceWithoutDiscount(int32_t countToInvest, bool isSoftPrice) const {
    return _townBuilding->InvestmentsPrice(countToInvest, isSoftPrice);
  }
  bool hasInvestmentDiscount() const { return _permanentDiscountPercent > 0; }  // from the guild's goal

  bool HasDiscountPerTick(int32_t countToInvest) const {  // unused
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
