#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace gui {

// What the screen shows and allows while a window is on top. The flag `None` has no effect.
FLAG_ENUM(UIMode, int32_t, None = 1, Blur = 2, Pause = 4, Background = 8, CameraLock = 16, Bubbles = 32,
          Design = 64, Expand = 128, Shop = 256, Surface = 512, City = 1024, Block3dInput = 2048,
          ShowScreenAnimation = 4096, HideTutorialCanvas = 8192, DontChangePostEffectStack = 16384,
          SaveShopCamera = 32768, SafeTimeWindow = 65536, WagonGame = 131072, ShowHeroLevelUp = 262144,
          OutpostHeader = 524288, OutpostTopBarOrder = 1048576)

constexpr bool HasFlag(UIMode mode, UIMode flag) { return (mode & flag) == flag; }

// Where warnings appear while a window is on top.
ENUM(WarningMode, int32_t, top = 1, top_middle = 2, middle = 4, bottom_middle = 8, bottom = 16,
     top_team_preview = 32, rebooting = 64)

}  // namespace gui
