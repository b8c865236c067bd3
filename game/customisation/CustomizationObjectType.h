#pragma once

#include "libs/base/Enums.h"

namespace customisation {

// Who wears something. Each has a wardrobe of this name in the game's data.
ENUM(CustomizationObjectType, int32_t, player_avatar = 0, heroes, customers, gambler)

// The page of the avatar's editor that offers a slot.
ENUM(CustomisationCategory, int32_t, Appearance = 0, Clothes)

}  // namespace customisation
