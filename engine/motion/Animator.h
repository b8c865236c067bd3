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
  // The trigger or bool that starts the state. "!" before a bool's name: when the bool becomes false.
  std::string on;
  float seconds = 1;
  bool stays = false;  // the state lasts until another one begins, not just for `seconds`
  // The state begins at once, and drops all waiting ones.
  bool interrupts = false;
  FIELDS(name, on, seconds, stays, interrupts)
};

// Moves a figure. Triggers and bools start its states, and code can wait for a state (IsIn). A table in the
// template lists the states:
//
//   "Animator": { "suffix": "_state", "states": [
//     { "name": "like_canceled_state", "on": "!like", "seconds": 2 } ] }
//
// A state needn't be in the table: the trigger "inspect" starts the state "inspect" + suffix, which lasts as
// long as its motion (a second if that loops or is missing). A bool that becomes true starts a state in the
// same way. While it is true, its state returns after each state that a trigger has started.
//
// A state shows the motion with its own name, or else with the name of its trigger or bool (Poses.h). A
// looping motion is shown as long as its bool is true.
//
// When no other state is left, the figure is in the default state ("idle"). A trigger ends it at once. A
// trigger also ends a state that `stays` or that a bool has started, but not in its first three frames, so
// that code which checks once a frame doesn't miss it. Other states play to their end first.
class Animator : public Component {
 public:
  // The number that stands for the name of a parameter or state. `beginning` may be the hash of the name's
  // first part: Hash("_state", Hash("inspect")) equals Hash("inspect_state").
  static int32_t Hash(std::string_view name, int32_t beginning = 0);
  // The name of a parameter or state, or its hash.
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
  // Whether the figure is in this state now. If code asks in every frame and nothing starts the state for
  // some seconds, the animator starts it and logs a warning, so that a faulty template can't block the game.
  bool IsIn(Name state);
  // How far the current state has played: 0 at its beginning, 1 after its `seconds`, and more if it `stays`.
  float normalizedTime() const;
  // Ends the current state and begins this one, at a point from 0 (its start) to 1 (its end).
  void Play(Name state, float normalizedTime = 0);

  // ---- motions
  // The weights of layers are stored, but have no effect.
  void SetLayerWeight(int layer, float weight) { _layerWeights[layer] = weight; }
  float GetLayerWeight(int layer) const;
  // Shows the motion `by` instead of `clip` from now on. An empty `by` undoes that.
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
    bool byBool = false;  // started by a bool, so the next trigger may end it early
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
  // The name of both a bool and a motion. While the bool is true, every state shows the motion. The float
  // "walk_speed" sets the speed of the motion "walk".
  SETTING(std::string, _gait, "walk");

  Current _current;
  float _time = 0;  // seconds since the current state began
  int _frames = 0;  // frames since the current state began
  // The state for which the latest IsIn returned false, or 0.
  int32_t _awaited = 0;
  double _awaitedSince = 0;
  int64_t _askedIn = 0;         // the last frame in which IsIn was called
  std::vector<int32_t> _queue;  // triggers and bools whose states haven't begun yet
  std::vector<int32_t> _held;   // the bools that are true, in the order in which they were set
  std::unordered_map<int32_t, double> _numbers;
  std::unordered_map<int, float> _layerWeights;
  std::unordered_map<int32_t, std::string> _overrides;
  Poser _poser;
  float _beat = 0;  // how far the current loop of a motion has played, 0 to 1
};

}  // namespace engine
