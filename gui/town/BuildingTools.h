/*
 * Holds the level colours, the upgrade resources and the top-level test for town buildings.
 */
#pragma once

#include <array>

#include "engine/Math.h"
#include "game/data/ResourceType.h"
#include "game/town/ITownBuilding.h"

namespace town_gui {

struct BuildingTools {
  static constexpr Color DefaultLvlColor{1, 1, 1, 1}, MaxLvlColor{149 / 255.0f, 1, 84 / 255.0f, 1};
  static constexpr std::array ResourcesToUpgrade{ResourceType::res_outpost_1, ResourceType::res_outpost_2,
                                                 ResourceType::res_outpost_3, ResourceType::res_outpost_4};

  // The template has one entry for each level, so a building with 5 entries is at its maximum when
  // level() is 5.
  static bool IsMaxLevel(const ITownBuilding& building) {
    return building.level() == int32_t(building.template_().levels.size());
  }
};

}  // namespace town_gui
