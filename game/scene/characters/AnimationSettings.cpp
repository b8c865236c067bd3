/*
 * Finds the animation settings and looks up packs in them by name; without the asset, defaults
 * with no packs are used.
 */
#include "game/scene/characters/AnimationSettings.h"

#include <algorithm>

namespace scene {

const AnimationSettings& AnimationConstants::settings() {
  // Static, because the function returns a reference to it.
  static const AnimationSettings defaults;
  Ref<AnimationSettings> found = FindAsset<AnimationSettings>("Settings/AnimationSettings");
  return found ? *found : defaults;
}

const AnimationPack* AnimationConstants::GetAnimationPreset(std::string_view presetName) {
  const std::vector<AnimationPack>& packs = settings().packs;
  auto found = std::ranges::find(packs, presetName, &AnimationPack::name);
  return found == packs.end() ? nullptr : &*found;
}

}  // namespace scene
