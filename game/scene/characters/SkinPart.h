#pragma once

#include "libs/base/Enums.h"

namespace scene {

// The place on a body that something worn takes. The bone that carries it has the same name.
ENUM(SkinPart, int32_t, Head = 0, Torso, Feet, Hands, Backpack, Weapon, Hair, Hat, Beard, Glasses, Backweapon,
     ActiveWeapon)

// How it is put on.
ENUM(PartType, int32_t, BoneSlot = 0, BlendShape, SkinnedMesh)

}  // namespace scene
