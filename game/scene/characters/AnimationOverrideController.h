#pragma once

#include <set>
#include <string>

#include "engine/motion/Animator.h"

namespace scene {

struct AnimationPack;

// All people have the same animator states. This class replaces the clips that one person plays in them.
// Without an animator it does nothing.
class AnimationOverrideController {
 public:
  explicit AnimationOverrideController(const SceneObject& parent);  // the first animator at or below `parent`
  explicit AnimationOverrideController(Ref<Animator> animator);

  const Ref<Animator>& animator() const { return _animator; }
  void SetAnimationKey(Animator::Name key, bool value);
  void SetAnimationTrigger(Animator::Name trigger);

  void UsePreset(const AnimationPack& pack);
  // Restores the animator's own clips wherever this pack replaces them, even if another pack does so too.
  void ClearPreset(const AnimationPack& pack);
  void SingleOverride(const std::string& targetClip, const std::string& overrideClip);

 private:
  Ref<Animator> _animator;
  std::set<std::string> _overrides;  // the names of the active packs
};

}  // namespace scene
