#pragma once

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/motion/Poses.h"
#include "engine/scene/Component.h"

namespace engine {

// One movement of a figure, and the parameter that starts it.
struct AnimatorState {
  std::string name;
  // The name of the trigger or bool that starts the state. With a "!" before the name of a bool, the state
  // starts when the bool becomes false.
  std::string on;
  float seconds = 1;
  bool stays = false;  // the state lasts until another one begins, not just for `seconds`
  // If true, the state begins at once, even if the current state isn't over. All other states that wait for
  // their turn are dropped.
  bool interrupts = false;
  FIELDS(name, on, seconds, stays, interrupts)
};

// Moves a figure. Code sets triggers and bools, and these start states of the figure. Code can also wait
// until the figure is in a certain state (IsIn). A table in the template lists the states:
//
//   "Animator": { "suffix": "_state", "states": [
//     { "name": "like_canceled_state", "on": "!like", "seconds": 2 } ] }
//
// A state needn't be in the table: the trigger "inspect" starts the state "inspect" + suffix, which lasts as
// long as its motion (one second if the motion loops or is missing). A bool that becomes true starts a state
// in the same way. While the bool is true, its state begins again after each state that a trigger has
// started.
//
// A state shows the motion with its own name. If there is none, it shows the motion with the name of its
// trigger or bool (Poses.h). A looping motion is shown as long as its bool is true.
//
// When no other state is left, the figure is in the default state ("idle"). A trigger ends the default state
// at once. It also ends a state that `stays` or that a bool has started, but not in the first three frames,
// so that code which checks the state once a frame doesn't miss it. All other states play to their end first.
class Animator : public Component {
 public:
  // Returns the number that is used instead of the name of a parameter or state. To hash a name in two parts,
  // pass the hash of the first part as `beginning`: Hash("_state", Hash("inspect")) equals
  // Hash("inspect_state").
  static int32_t Hash(std::string_view name, int32_t beginning = 0);
  // The name of a parameter or state, or the hash of this name.
  struct Name {
    Name(int32_t hash) : hash(hash) {}
    template <std::convertible_to<std::string_view> Text>
    Name(const Text& name) : hash(Hash(name)) {}
    int32_t hash;
  };

  // ---- parameters: triggers, bools and floats
  void SetTrigger(Name name) { Queue(name.hash); }
  void ResetTrigger(Name name) { std::erase(_queue, name.hash); }
  void SetBool(Name name, bool value);
  void SetFloat(Name name, float value) { _numbers[name.hash] = value; }
  bool GetBool(Name name) const { return Number(name.hash) != 0; }
  float GetFloat(Name name) const { return float(Number(name.hash)); }

  // ---- states
  // Whether the figure is in this state now. Code may call this in every frame to wait for the state. If
  // nothing starts the state for some seconds, the animator starts it and logs a warning, so that a mistake
  // in a template can't block the game.
  bool IsIn(Name state);
  // How far the current state has played: 0 at its beginning, 1 when its `seconds` have passed. If the state
  // `stays` after that, the number grows beyond 1.
  float normalizedTime() const;
  // Ends the current state and begins this one. `normalizedTime` says at which point it begins: 0 is the
  // start of the state, 1 its end.
  void Play(Name state, float normalizedTime = 0);

  // ---- motions
  // The weights of layers are stored, but have no effect: an animator shows only one motion at a time.
  void SetLayerWeight(int layer, float weight) { _layerWeights[layer] = weight; }
  float GetLayerWeight(int layer) const;
  // From now on, shows the motion `by` instead of the motion `clip`. If `by` is empty, `clip` is shown again.
  void OverrideClip(const std::string& clip, std::string by);
  std::string ClipFor(const std::string& clip) const;

 protected:
  void Created() override;
  void Enabled() override;
  void Disabled() override;

 private:
  struct Current {
    int32_t name = 0;
    float seconds = 0;
    bool stays = true;
    bool byBool = false;  // a bool has started the state, so the next trigger may end it early
    int32_t cause = 0;
  };

  double Number(int32_t parameter) const;
  void Queue(int32_t cause);
  void Advance();
  bool IsAwaitedInVain() const;
  void Enter(const Current& next, float time = 0);
  Current StateFor(int32_t cause) const;
  const Gesture* GestureFor(int32_t clip) const;
  void Show();

  SETTING(std::vector<AnimatorState>, _states);
  SETTING(std::string, _default, "idle");
  SETTING(std::string, _suffix);
  // A bool and a motion both have this name. While the bool is true, every state shows the motion: a walking
  // figure always moves its legs. The float "walk_speed" sets the speed of the motion "walk".
  SETTING(std::string, _gait, "walk");

  Current _current;
  float _time = 0;  // seconds since the current state began
  int _frames = 0;  // frames since the current state began
  // The state that code waits for: the latest call of IsIn asked for this state and returned false. 0 if the
  // latest call returned true.
  int32_t _awaited = 0;
  double _awaitedSince = 0;
  int64_t _askedIn = 0;         // the last frame in which IsIn was called
  std::vector<int32_t> _queue;  // triggers and bools whose states haven't begun yet, in their order
  std::vector<int32_t> _held;   // the bools that are true, in the order in which they were set
  std::unordered_map<int32_t, double> _numbers;
  std::unordered_map<int, float> _layerWeights;
  std::unordered_map<int32_t, std::string> _overrides;
  Poser _poser;
  float _beat = 0;  // how far the current loop of a looping motion has played: 0 is its start, 1 its end
};

}  // namespace engine
