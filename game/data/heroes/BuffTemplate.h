#pragma once

#include <vector>

#include "game/data/ModFunction.h"
#include "game/data/PriceContainer.h"
#include "game/data/heroes/HeroEnums.h"
#include "game/data/library/LibraryEntry.h"

namespace data {

// A change of one value, for everything that the filters select.
struct BuffTemplate : LibraryEntry {
  ModFunction func_name = ModFunction::none;
  Filters filters;
  std::vector<int32_t> value;  // flat, percentage and compound part, as fixed-point numbers
  int32_t duration = 0;
  FIELDS(func_name, filters, value, duration)

  ModTargetType target = ModTargetType::inv_item;  // from the filter "target"
  void AfterRead();
};

}  // namespace data
