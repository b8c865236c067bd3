/*
 * Ties TownBuildingTemplate entries to the dictionary "town_buildings" and adds nothing else to
 * ISimpleLibrary.
 */
#pragma once

#include <string_view>

#include "game/data/library/ISimpleLibrary.h"
#include "game/data/town/TownBuildingTemplate.h"

namespace data {

class ITownBuildingsLibrary : public ISimpleLibrary<TownBuildingTemplate> {
 public:
  static constexpr std::string_view dictName = "town_buildings";
};

}  // namespace data
