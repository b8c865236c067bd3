/*
 * Calculates discounted prices for a building's view model, and raises its events when its copy,
 * progress or discount changes.
 */
#include "game/town/viewmodels/TownBuildingViewModel.h"

#include "game/guild/GuildTargetBuildingDiscountData.h"

namespace town {

int64_t TownBuildingViewModel::InvestmentsPrice(int32_t countToInvest, bool isSoftPrice) const {
  // Soft prices get no discount per tick. The two percentages are added: 10 and 5 take off 15.
  const double perTick = isSoftPrice ? 0 : _townBuilding->GetPerTickDiscountPercent(countToInvest);
  return guild::GuildTargetBuildingDiscountData::Discounted(
      InvestmentsPriceWithoutDiscount(countToInvest, isSoftPrice), perTick + _permanentDiscountPercent);
}

void TownBuildingViewModel::SetDiscount(int32_t discountPercent) {
  if (std::exchange(_permanentDiscountPercent, discountPercent) != discountPercent)
    onInvestPriceUpdated.Raise();
}

void TownBuildingViewModel::UpdateModelInternal(Copy townBuilding) {
  _townBuilding = std::move(townBuilding);
  // Local investments count on top of the copy, so a new copy starts again from zero.
  _myInvestmentsCount = 0;
  onUpdated.Raise();
}

void TownBuildingViewModel::UpdateInvestProgressInternal(int32_t countToAddInvestCount) {
  _myInvestmentsCount += countToAddInvestCount;
  onUpdated.Raise();
}

}  // namespace town
