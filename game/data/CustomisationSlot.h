#pragma once

#include "libs/base/Enums.h"

namespace data {

// The exchangeable parts of a figure.
ENUM(CustomisationSlot, int32_t, None, SkinColor, HairColor, Gender, Hair, Shave, Head, Torso, Hat, Feet,
     Accessory, Glasses, Hands, Detail, ActiveWeapon)

}  // namespace data
