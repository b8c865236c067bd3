#pragma once

#include "libs/base/Enums.h"

namespace customisation {

// The kinds of characters that can be dressed. The game's data has a wardrobe with the same name for each.
ENUM(CustomizationObjectType, int32_t, player_avatar = 0, heroes, customers, gambler)

// The pages of the avatar's editor, into which the slots are divided.
ENUM(CustomisationCategory, int32_t, Appearance = 0, Clothes)

}  // namespace customisation
