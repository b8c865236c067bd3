#pragma once

#include "libs/base/Enums.h"

namespace data {

// The parts of a figure that can be exchanged. Folders of templates have these names.
ENUM(CustomisationSlot, int32_t, None, SkinColor, HairColor, Gender, Hair, Shave, Head, Torso, Hat, Feet,
     Accessory, Glasses, Hands, Detail, ActiveWeapon)

}  // namespace data
