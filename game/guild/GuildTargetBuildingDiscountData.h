#pragma once

#include <string>

#include "core/events/TavrekEventWrapper.h"
#include "libs/base/Numbers.h"

namespace guild {

// The discount on investments in the building that the player's guild has chosen as its goal.
struct GuildTargetBuildingDiscountData {
  std::string buildingIdent;  // empty if the guild has no goal
  int32_t percent = 0;
  mutable TavrekEventWrapper<const GuildTargetBuildingDiscountData&> onUpdated;

  void Update(std::string ident, int32_t newPercent) {
    buildingIdent = std::move(ident);
    percent = buildingIdent.empty() ? 0 : newPercent;
    onUpdated.Shoot(*this);
  }
  int32_t PercentFor(std::string_view ident) const { return ident == buildingIdent ? percent : 0; }

  // `perTickPercent` is the building's own discount for many investments at once. It applies only to prices
  // in hard currency.
  int64_t ApplyDiscount(std::string_view forBuildingIdent, int32_t perTickPercent, int64_t price,
                        bool isHard) const {
    return Discounted(price, double(PercentFor(forBuildingIdent)) + (isHard ? perTickPercent : 0));
  }
  static int64_t Discounted(int64_t price, double byPercent) {
    if (byPercent < 1) return price;
    return std::max<int64_t>(0, ToInt64(RoundAwayFromZero((1 - byPercent / 100) * double(price))));
  }
};

}  // namespace guild
