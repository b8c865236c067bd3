#pragma once

#include "libs/base/Enums.h"

namespace data {

// The player's resources. `defaultValue` means no resource.
ENUM(ResourceType, int32_t, defaultValue = 0, hard = 10, soft = 20, plastic = 40, energy = 50, metal = 60,
     chemical = 70, leather = 80, scroll = 90, enhance_pts = 100, guildcoin = 110, defence_supply = 120,
     steel = 130, cloth = 140, plant = 150, rubber = 160, bp_talent_coin = 170, golden_scroll = 180,
     vipcoin = 190, res_outpost_1 = 200, res_outpost_2 = 210, res_outpost_3 = 220, res_outpost_4 = 230)

}  // namespace data
