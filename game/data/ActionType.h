#pragma once

#include "libs/base/Enums.h"

namespace data {

// Actions that the data starts when the player reaches a level, a talent or a victory. The client handles
// only spawn_buff; the others are handled by the server.
ENUM(ActionType, int32_t, spawn_buff = 0, add_amount_modifier, add_marker, remove_marker, remove_marker_group,
     add_inspect_modifier, remove_inspect_modifier)

}  // namespace data
