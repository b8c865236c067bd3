/*
 * Computes the numbers of one town building from its template and its investment counters:
 * progress within a level, prices, discounts and the value invested so far. A level's goal counts
 * investments from the very beginning, so progress and the size of a level are differences of two
 * goals. Investment and level-up prices follow the current level.
 */
#include "game/town/TownBuilding.h"

#include <algorithm>

#include "core/utils/SourceIdents.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace town {

namespace {
// Taken as the goal of a level that the template lacks. On a last level with goal 30,
// maxInvestments gives 10000 - 30 = 9970.
constexpr int32_t GoalOfMissingLevel = 10000;
}

TownBuilding::TownBuilding(const TownBuildingTemplate& template_, std::vector<std::string> workers,
                           std::vector<std::string> factories)
    : _template(template_),
      _levels(LevelList::FromDictData(template_.levels)),
      _workers(std::move(workers)),
      _factories(std::move(factories)) {}

std::string TownBuilding::sourceIdent() const {
  return SourceIdents::CombineName(SourceIdents::TOWN_BUILDING, ident());
}

// ---- the investments that a level needs

int32_t TownBuilding::LevelAbsoluteGoal(int32_t lvl) const {
  if (lvl == 0) return 0;
  if (const auto* data = GetLevelData(lvl)) return data->goal;
  CustomLog::LogWarning(Format("can not find level info for {0}", lvl));
  return GoalOfMissingLevel;
}

// With goals of 10 for level 2 and 30 for level 3, a level 2 building with 25 investments has made
// 15 of the 20 that maxInvestments returns.
int32_t TownBuilding::currentInvestmentsProgress() const {
  return ToInt32(double(_totalInvestmentsCount) - LevelAbsoluteGoal(_level));
}

int32_t TownBuilding::maxInvestments() const {
  return ToInt32(double(LevelAbsoluteGoal(ToInt32(_level + 1.0))) - LevelAbsoluteGoal(_level));
}

// ---- prices

int32_t TownBuilding::InvestPrice(int32_t level, bool isSoft) const {
  if (const auto* data = GetLevelData(level)) return isSoft ? data->soft_price : data->hard_price;
  CustomLog::LogError(Format("can not find stage for lvl {0}", level));
  return 0;
}

int64_t TownBuilding::InvestmentsPrice(int32_t countToInvest, bool isSoftPrice) const {
  // Widened before the product, since 100000 investments at 50000 each make 5000000000, which
  // doesn't fit into int32_t.
  return countToInvest > 0 ? int64_t(countToInvest) * InvestPrice(_level, isSoftPrice) : 0;
}

const std::vector<PriceContainer>& TownBuilding::levelUpPrice() const {
  static const std::vector<PriceContainer> none;
  // The synced price holds for one level only. On any other level the template's price applies.
  if (_syncedPrice.level == _level && !_syncedPrice.price.empty()) return _syncedPrice.price;
  const auto* data = GetLevelData(_level);
  return data ? data->level_up_price : none;
}

int32_t TownBuilding::PurchasePriceCount(DealType dealType) const {
  if (FreePurchasePrice()) return 0;
  if (dealType == DealType::deal_soft) return _template.unlock_price->soft_price;
  if (dealType == DealType::deal_hard) return _template.unlock_price->hard_price;
  CustomLog::LogError("unsupported deal type " + NameOf(dealType));
  return 0;
}

void TownBuilding::ChangeDiscounts(std::vector<DiscountInterval> intervals) {
  _discountIntervals = std::move(intervals);
  std::ranges::stable_sort(_discountIntervals, {}, &DiscountInterval::from);
}

int32_t TownBuilding::GetPerTickDiscountPercent(int32_t countToInvest) const {
  int32_t percent = 0;
  // The list is sorted by `from`, so the last match has the highest threshold. With 5% from 10 and
  // 10% from 50, 12 investments get 5%.
  for (const DiscountInterval& interval : _discountIntervals)
    if (interval.from <= countToInvest) percent = interval.discount_persent;
  return percent;
}

void TownBuilding::Invest(int32_t countToInvest) {
  _myInvestmentsCount = ToInt32(double(_myInvestmentsCount) + countToInvest);
  // Both values grow by the undiscounted price at the current level, whichever currency was paid.
  _totalInvestmentsSoftValue =
      AddSaturating(_totalInvestmentsSoftValue, InvestmentsPrice(countToInvest, true));
  _totalInvestmentsHardValue += uint64_t(InvestmentsPrice(countToInvest, false));
}

}  // namespace town
