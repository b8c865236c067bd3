#pragma once

#include "core/scenes/SceneType.h"

namespace core {

// The camera settings of a place, implemented by one of its ISceneChangeObjects.
class ISceneSettings {
 public:
  virtual ~ISceneSettings() = default;
  virtual void SetAdditionalBoundFeature(AdditionalBoundFeature boundFeature) = 0;
  virtual void ResetAdditionalBounds() = 0;
  virtual void ApplyCameraSettings() = 0;
};

}  // namespace core
