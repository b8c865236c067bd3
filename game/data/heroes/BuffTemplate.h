#pragma once

#include <vector>

#include "game/data/ModFunction.h"
#include "game/data/PriceContainer.h"
#include "game/data/heroes/HeroEnums.h"
#include "game/data/library/LibraryEntry.h"

namespace data {

// A change of one value of all things that its filters select.
struct BuffTemplate : LibraryEntry {
  ModFunction func_name = ModFunction::none;
  Filters filters;
  std::vector<int32_t> value;  // flat, percentage and compound part, over the global delimiter
  int32_t duration = 0;
  FIELDS(func_name, filters, value, duration)

  ModTargetType target = ModTargetType::inv_item;  // the filter "target" as a value
  void AfterRead();
};

}  // namespace data
