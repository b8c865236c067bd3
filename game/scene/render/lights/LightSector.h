#pragma once

#include "libs/base/Enums.h"

namespace scene {

// The places that have lights of their own.
ENUM(LightSector, int32_t, Shop = 0, City, Dungeon, Wagon, Run, Outpost, Outpost2, Count)
// `GlobalOnly` is for large objects that never move: only the global LightVolume lights them, and only once.
ENUM(VolumeLightFilter, int32_t, AllVolumes = 0, GlobalOnly)

ENUM(VolumeShape, int32_t, Box = 0, Cylinder)
ENUM(LightDirectionType, int32_t, Constant = 0, Point)

}  // namespace scene
