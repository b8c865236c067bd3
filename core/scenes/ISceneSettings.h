#pragma once

#include "core/scenes/SceneType.h"

namespace core {

// How the camera looks at a place. One of the ISceneChangeObjects of a place may be this as well.
class ISceneSettings {
 public:
  virtual ~ISceneSettings() = default;
  virtual void SetAdditionalBoundFeature(AdditionalBoundFeature boundFeature) = 0;
  virtual void ResetAdditionalBounds() = 0;
  virtual void ApplyCameraSettings() = 0;
};

}  // namespace core
