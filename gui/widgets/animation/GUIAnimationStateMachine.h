#pragma once

#include <map>
#include <set>

#include "engine/motion/Tween.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace gui {

// A state of a GUIAnimationStateMachine, with the animations that it plays.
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
    bool set = true;  // true sets the value, false clears it
    FIELDS(value, set)
  };

  std::string stateName;
  std::vector<std::string> requirement;  // the state plays only while all of these values are set
  std::vector<Target> targets;
  std::vector<StateParam> setOnStart, setOnEnd;
  FIELDS(stateName, requirement, targets, setOnStart, setOnEnd)
};

// Plays the animations of one state at a time: the first whose required values have all been set by code. It
// ends when one of these is cleared, or when all its animations with `wait` have ended. Then a state is
// chosen again. This works only between login and disconnect.
class GUIAnimationStateMachine final : public Component {
 public:
  struct StateEvents {
    Event<> onStateStart, onStateEnd;
  };

  void SetValue(const std::string& value);
  void ClearValue(const std::string& value);
  // Returns null if there is no such state.
  StateEvents* GetState(const std::string& stateName);

  // Rarely needed: the state machine starts by itself when a value changes, and stops when no state fits.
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
  std::vector<Tween> _tweens;  // one for each of `_current->targets`
};

}  // namespace gui
