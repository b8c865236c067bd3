/*
 * Keeps the list of animators that get a passed-on trigger, and passes it on.
 */
#include "game/scene/characters/AnimationRelays.h"

#include <algorithm>

#include "engine/motion/Animator.h"

namespace scene {

void SetTriggerToAnimators::Remove(const Ref<Animator>& subAnimator) {
  if (!subAnimator) return;
  // Add doesn't look for duplicates, so this takes out one entry and leaves the others.
  auto found = std::ranges::find(_animators, subAnimator);
  if (found != _animators.end()) _animators.erase(found);
}

void SetTriggerToAnimators::SetTrigger(const std::string& trigger) {
  std::erase_if(_animators, [](const Ref<Animator>& animator) { return !animator; });
  for (const Ref<Animator>& animator : _animators) animator->SetTrigger(trigger);
}

}  // namespace scene
