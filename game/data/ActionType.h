#pragma once

#include "libs/base/Enums.h"

namespace data {

// What can happen when a level is reached, a talent is learned or a siege is won. The client carries out only
// spawn_buff. The server carries out the other actions.
ENUM(ActionType, int32_t, spawn_buff = 0, add_amount_modifier, add_marker, remove_marker, remove_marker_group,
     add_inspect_modifier, remove_inspect_modifier)

}  // namespace data
