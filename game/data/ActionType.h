#pragma once

#include "libs/base/Enums.h"

namespace data {

// What the data makes happen when the player reaches something. The client itself only spawns buffs; the rest
// is the server's.
ENUM(ActionType, int32_t, spawn_buff = 0, add_amount_modifier, add_marker, remove_marker, remove_marker_group,
     add_inspect_modifier, remove_inspect_modifier)

}  // namespace data
