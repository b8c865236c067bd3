#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "libs/base/Event.h"

namespace engine {
class Animator;
}

// Components that are called by events of animation clips.
namespace scene {

// Passes a trigger on to other animators, for example from a car to those who ride in it.
class SetTriggerToAnimators : public Component {
 public:
  void Add(const Ref<Animator>& subAnimator) { _animators.push_back(subAnimator); }
  void Remove(const Ref<Animator>& subAnimator);
  void SetTrigger(const std::string& trigger);

 private:
  SETTING(std::vector<Ref<Animator>>, _animators);
};

// Passes a clip's events on to code, for example that a loot box's lid is open.
class AnimationEventRouter : public Component {
 public:
  Event<const std::string&> onTrigger;

  void Trigger(const std::string& triggerName) { onTrigger.Raise(triggerName); }
  void Clear() { onTrigger.Clear(); }

 protected:
  void Destroyed() override { Clear(); }
};

}  // namespace scene
