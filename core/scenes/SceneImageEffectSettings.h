#pragma once

#include "libs/base/Records.h"

namespace core {

struct ImageEffectOverrideValue {
  bool useOverride = false;
  float value = 0;
  FIELDS(useOverride, value)
};

// What a place changes of the effects that lie over the picture. The rest stays as it is everywhere.
struct SceneImageEffectSettings {
  ImageEffectOverrideValue lutContribution, bloomIntensity, bloomThreshold, previewOutlineSize;
  FIELDS(lutContribution, bloomIntensity, bloomThreshold, previewOutlineSize)
};

}  // namespace core
