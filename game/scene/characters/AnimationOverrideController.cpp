/*
 * Forwards keys, triggers and clip replacements to one person's animator. A pack is a list of such
 * replacements; UsePreset and ClearPreset walk through it and hand each target to SingleOverride,
 * and `_overrides` remembers which packs are in use.
 */
#include "game/scene/characters/AnimationOverrideController.h"

#include "engine/scene/SceneObject.h"
#include "game/scene/characters/AnimationSettings.h"
#include "libs/logging/CustomLog.h"

namespace scene {

AnimationOverrideController::AnimationOverrideController(const SceneObject& parent)
    : AnimationOverrideController(parent.GetInChildren<Animator>()) {}

AnimationOverrideController::AnimationOverrideController(Ref<Animator> animator)
    : _animator(std::move(animator)) {
  if (!_animator) CustomLog::LogError("No animator provided for AnimationOverrideController");
}

void AnimationOverrideController::SetAnimationKey(Animator::Name key, bool value) {
  if (_animator) _animator->SetBool(key, value);
}

void AnimationOverrideController::SetAnimationTrigger(Animator::Name trigger) {
  if (_animator) _animator->SetTrigger(trigger);
}

void AnimationOverrideController::UsePreset(const AnimationPack& pack) {
  // Packs are known by name and not counted: using one twice applies it once, and the first
  // ClearPreset ends it.
  if (!_overrides.insert(pack.name).second) return;
  for (const OverrideClip& clip : pack.overrides) SingleOverride(clip.targetClip, clip.overrideClip);
}

void AnimationOverrideController::ClearPreset(const AnimationPack& pack) {
  if (!_overrides.erase(pack.name)) return;
  // An empty name stands for the animator's own clip.
  for (const OverrideClip& clip : pack.overrides) SingleOverride(clip.targetClip, {});
}

void AnimationOverrideController::SingleOverride(const std::string& targetClip,
                                                 const std::string& overrideClip) {
  if (_animator) _animator->OverrideClip(targetClip, overrideClip);
}

}  // namespace scene
