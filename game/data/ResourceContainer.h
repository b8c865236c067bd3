#pragma once

#include <string>

#include "game/data/RewardType.h"
#include "libs/base/Records.h"

namespace data {

// An amount of one resource or item.
struct ResourceContainer {
  RewardType type = RewardType::resource;
  std::string item;
  int32_t count = 0;
  OrderedMap<std::string, std::string> filters;
  FIELDS(type, item, count, filters)
};

}  // namespace data
