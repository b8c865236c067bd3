#pragma once

#include <vector>

#include "game/data/ModFunction.h"
#include "game/data/PriceContainer.h"
#include "game/data/heroes/HeroEnums.h"
#include "game/data/library/LibraryEntry.h"

namespace data {

// A buff changes one property of all objects that match `filters`, for example goods or heroes.
struct BuffTemplate : LibraryEntry {
  ModFunction func_name = ModFunction::none;
  Filters filters;
  std::vector<int32_t> value;  // up to three numbers: see buffs::BuffData
  int32_t duration = 0;
  FIELDS(func_name, filters, value, duration)

  ModTargetType target = ModTargetType::inv_item;  // the value of the filter "target"
  void AfterRead();
};

}  // namespace data
