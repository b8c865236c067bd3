/*
 * Numbers the three kinds of camera, from MainCamera at 0 upwards.
 */
#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace scene {

ENUM(GameCameraType, int32_t, MainCamera = 0, PhotoCamera, PreviewCamera)

}  // namespace scene
