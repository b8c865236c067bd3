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
  std::string on;  // a trigger, or a bool that turns true; "!like" is a bool that turns false
  float seconds = 1;
  bool stays = false;       // lasts until another state begins; otherwise it ends after `seconds`
  bool interrupts = false;  // begins at once and drops the waiting states
  FIELDS(name, on, seconds, stays, interrupts)
};

// Moves a figure. Triggers and bools start its states, and game logic waits for these states. A table in the
// template lists them:
//
//   "Animator": { "suffix": "_state", "states": [
//     { "name": "like_canceled_state", "on": "!like", "seconds": 2 } ] }
//
// States that the table leaves out work, too: the trigger "inspect" starts the state "inspect" + suffix,
// which lasts as long as its motion, or a second. A bool that turns true starts its state in the same way.
// While the bool stays true, its state returns after each state that a trigger has started.
//
// A state shows the motion of its own name, or of the name of its trigger or bool (Poses.h). A motion that
// loops is shown as long as its bool is true.
//
// Each state except the default one lasts at least three frames, so that code which checks once a frame sees
// it. A trigger that comes too early waits for its turn.
class Animator : public Component {
 public:
  // The number that stands for the name of a parameter or state. `beginning` may be the hash of the name's
  // first part: Hash("_state", Hash("inspect")) is the same as Hash("inspect_state").
  static int32_t Hash(std::string_view name, int32_t beginning = 0);
  // A name or its hash.
  struct Name {
    Name(int32_t hash) : hash(hash) {}
    template <std::convertible_to<std::string_view> Text>
    Name(const Text& name) : hash(Hash(name)) {}
    int32_t hash;
  };

  // ---- parameters
  void SetTrigger(Name name) { Queue(name.hash); }
  void ResetTrigger(Name name) { std::erase(_queue, name.hash); }
  void SetBool(Name name, bool value);
  void SetFloat(Name name, float value) { _numbers[name.hash] = value; }
  bool GetBool(Name name) const { return Number(name.hash) != 0; }
  float GetFloat(Name name) const { return float(Number(name.hash)); }

  // ---- the state of the base layer
  // Whether this state is current. If code keeps asking for several seconds and nothing starts the state, it
  // begins anyway, with a warning, because a gap in a table must not block the game for ever.
  bool IsIn(Name state);
  // How far the state has played: 0 at its beginning, 1 when it has played once, and more if it stays.
  float normalizedTime() const;
  // Begins the state at once, in place of the current one.
  void Play(Name state, float normalizedTime = 0);

  // ---- looks
  // The weight is stored, but has no effect.
  void SetLayerWeight(int layer, float weight) { _layerWeights[layer] = weight; }
  float GetLayerWeight(int layer) const;
  // Plays another clip in place of this one; an empty name undoes that.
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
    bool byBool = false;  // started by a bool, so the next state may follow sooner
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
  // While this bool is true, its motion is shown in every state, so that walking figures don't glide. Its
  // speed is the float of the same name with "_speed".
  SETTING(std::string, _gait, "walk");

  Current _current;
  float _time = 0;  // in the current state
  int _frames = 0;
  int32_t _awaited = 0;  // the state that code waits for, though nothing starts it
  double _awaitedSince = 0;
  int64_t _askedIn = 0;         // the last frame in which IsIn was called
  std::vector<int32_t> _queue;  // the triggers and bools of the next states
  std::vector<int32_t> _held;   // the bools that are true, the latest last
  std::unordered_map<int32_t, double> _numbers;
  std::unordered_map<int, float> _layerWeights;
  std::unordered_map<int32_t, std::string> _overrides;
  Poser _poser;
  float _beat = 0;  // how far looping motions have played, 0 to 1
};

}  // namespace engine
