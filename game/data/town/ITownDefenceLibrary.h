/*
 * Ties the dictionary "town_defence" to one TownDefenceTemplate through ISingleDict, not to named
 * entries.
 */
#pragma once

#include <string_view>

#include "game/data/library/ISingleDict.h"
#include "game/data/town/TownDefenceTemplate.h"

namespace data {

class ITownDefenceLibrary : public ISingleDict<TownDefenceTemplate> {
 public:
  static constexpr std::string_view dictName = "town_defence";
};

}  // namespace data
