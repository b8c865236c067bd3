#pragma once

#include <vector>

#include "core/scenes/ShopScreenMode.h"
#include "engine/assets/Assets.h"
#include "engine/motion/Ease.h"

namespace scene {

// Where the camera stands in one ShopScreenMode, and how it gets there.
struct ScreenMode {
  ShopScreenMode mode = ShopScreenMode::None;
  Vector3 position;  // the point that the camera looks at
  Vector2 rotation;  // pitch and yaw
  float distance = 0;
  Ease curveType = Ease::outQuad;
  float duration = 1;
  FIELDS(mode, position, rotation, distance, curveType, duration)
};

struct CameraModeSettings : SettingsAsset {
  std::vector<ScreenMode> screenModes;
  FIELDS(screenModes)

  // The first preset of this mode, or null.
  ScreenMode* Find(ShopScreenMode mode) {
    for (ScreenMode& preset : screenModes)
      if (preset.mode == mode) return &preset;
    return nullptr;
  }
};

// Here the designers of a scene can write down a position of the camera. The game doesn't use it.
class ScreenModePoint final : public Component {
 public:
  SETTING(ShopScreenMode, mode, ShopScreenMode::None);
  SETTING(Vector3, position);
  SETTING(Vector2, rotation);
  SETTING(float, distance, 0);
  SETTING(Ease, curveType, Ease::outQuad);
  SETTING(float, duration, 1);
  OPTIONAL(Transform, rootPoint);
  OPTIONAL(Transform, cameraPoint);
};

}  // namespace scene
