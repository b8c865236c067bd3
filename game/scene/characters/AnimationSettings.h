#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/motion/Ease.h"

namespace scene {

// The names of a clip and of its replacement.
struct OverrideClip {
  std::string targetClip, overrideClip;
  FIELDS(targetClip, overrideClip)
};

// The animations that a person plays while wearing or carrying a certain item.
struct AnimationPack {
  std::string name;
  std::vector<OverrideClip> overrides;
  FIELDS(name, overrides)
};

struct AnimationSettings : SettingsAsset {
  std::vector<AnimationPack> packs;
  // The flash of a button that asks for attention.
  Curve ButtonFlashCurve;
  float ButtonCurveTime = 1;
  FIELDS(packs, ButtonFlashCurve, ButtonCurveTime)
};

struct AnimationConstants {
  static const AnimationSettings& settings();
  // Null if there is no pack with this name.
  static const AnimationPack* GetAnimationPreset(std::string_view presetName);
};

}  // namespace scene
