#pragma once

#include "libs/base/Enums.h"

namespace data {

// What of a figure can be exchanged. Folders of templates bear these names.
ENUM(CustomisationSlot, int32_t, None, SkinColor, HairColor, Gender, Hair, Shave, Head, Torso, Hat, Feet,
     Accessory, Glasses, Hands, Detail, ActiveWeapon)

}  // namespace data
