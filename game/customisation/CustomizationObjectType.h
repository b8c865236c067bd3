#pragma once

#include "libs/base/Enums.h"

namespace customisation {

// The kinds of characters that can be dressed. For each of them, ICustomisationLibrary has a wardrobe with
// the same name.
ENUM(CustomizationObjectType, int32_t, player_avatar = 0, heroes, customers, gambler)

// The pages of the avatar's editor. CategoryOf tells to which page a CustomisationSlot belongs.
ENUM(CustomisationCategory, int32_t, Appearance = 0, Clothes)

}  // namespace customisation
