#pragma once

#include "libs/base/Enums.h"

namespace scene {

// The part of a body on which an item is worn. The bone that carries the item has the same name.
ENUM(SkinPart, int32_t, Head = 0, Torso, Feet, Hands, Backpack, Weapon, Hair, Hat, Beard, Glasses, Backweapon,
     ActiveWeapon)

// How an item is attached to the figure.
ENUM(PartType, int32_t, BoneSlot = 0, BlendShape, SkinnedMesh)

}  // namespace scene
