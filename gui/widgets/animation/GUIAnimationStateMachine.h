#pragma once

#include <map>
#include <set>

#include "engine/motion/Tween.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace gui {

// A state of the machine. Its animations play while certain values are set.
struct GUIAnimationState {
  struct Target {
    std::string animationName;
    Ref<SceneObject> target;
    bool wait = false;         // whether the state waits for the end of this animation
    bool alwaysReset = false;  // the animation begins with its own start values, not with the current ones
    FIELDS(animationName, target, wait, alwaysReset)
  };
  struct StateParam {
    std::string value;
    bool set = true;  // false: the value is cleared
    FIELDS(value, set)
  };

  std::string stateName;
  std::vector<std::string> requirement;  // all of these values must be set
  std::vector<Target> targets;
  std::vector<StateParam> setOnStart, setOnEnd;
  FIELDS(stateName, requirement, targets, setOnStart, setOnEnd)
};

// Animates a widget by named values that code sets and clears. It plays the first state whose values are all
// set. When its animations with `wait` have ended or one of its values was cleared, the next state begins.
// This happens only during a game session.
class GUIAnimationStateMachine final : public Component {
 public:
  struct StateEvents {
    Event<> onStateStart, onStateEnd;
  };

  void SetValue(const std::string& value);
  void ClearValue(const std::string& value);
  // Returns null if there is no such state.
  StateEvents* GetState(const std::string& stateName);

  // Starts and stops the state machine. This also happens automatically: it starts when a value changes, and
  // stops if no state fits.
  void Play();
  void Sleep();

 private:
  void Destroyed() override { KillTweens(); }
  void UpdateMachine();
  bool Fits(const GUIAnimationState& state) const;
  bool IsInProgress() const;
  void Start(const GUIAnimationState& state);
  void End();
  void Apply(const std::vector<GUIAnimationState::StateParam>& params);
  void KillTweens();

  SETTING(std::vector<GUIAnimationState>, _states);

  std::set<std::string> _values;
  std::map<std::string, StateEvents> _events;
  const GUIAnimationState* _current = nullptr;
  std::vector<Tween> _tweens;  // one for each target of the animation
};

}  // namespace gui
