#pragma once

#include <optional>
#include <vector>

#include "engine/scene/Authored.h"
#include "engine/scene/Component.h"
#include "libs/base/Namespaces.h"
#include "libs/base/Records.h"
#include "libs/base/Ref.h"

namespace wagon {

// The camera's distance on a screen with the aspect ratio `width` : `height`.
struct CameraDistanceSettings {
  float width = 1, height = 1, cameraDistance = 0;
  FIELDS(width, height, cameraDistance)

  float ratio() const { return width / height; }
};

// The root of the wagon's scene.
class WagonSceneSettings final : public Component {
 public:
  // The settings of the scene that was loaded last; raises an error when there is none.
  static Ref<WagonSceneSettings> Find();

  void OnSceneActive() const;
  std::optional<float> TryGetNearestCameraDistance(float screenRatio) const;

  SETTING(std::vector<CameraDistanceSettings>, cameraDistanceSettings);
};

// Artists mark objects of the scene with it. The code doesn't use it.
class WagonEntityView final : public Component {};

}  // namespace wagon
