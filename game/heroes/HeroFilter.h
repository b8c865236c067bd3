#pragma once

#include <algorithm>
#include <optional>
#include <string>
#include <vector>

#include "game/data/PriceContainer.h"

namespace heroes {

// Selects heroes by archetype or by class. If the data has both, only "archtype" counts.
struct HeroFilter {
  HeroFilter() = default;
  explicit HeroFilter(const Filters& rawFilter) {
    if (const auto* given = rawFilter.Find("archtype"))
      archtype = tags = *given;
    else if ((given = rawFilter.Find("class")))
      heroClass = tags = *given;
  }

  // The filter's archetypes or classes, used to find the buffs for a hero.
  std::vector<std::string> tags;
  std::optional<std::vector<std::string>> heroClass, archtype;  // all heroes match if neither is set

  bool FitsAllFilters(std::string_view hisClass, std::string_view hisArchtype) const {
    return (!heroClass || std::ranges::count(*heroClass, hisClass)) &&
           (!archtype || std::ranges::count(*archtype, hisArchtype));
  }
  bool FitsSecondaryFilters(const auto& /*hero*/) const { return true; }
  bool HasSecondaryFilters() const { return false; }
};

}  // namespace heroes
