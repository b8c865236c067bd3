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

// One movement of a figure, and what leads into it.
struct AnimatorState {
  std::string name;
  std::string on;  // a trigger, or a bool that turns true; "!like" is a bool that turns false
  float seconds = 1;
  bool stays = false;       // until something else comes; otherwise the default state follows
  bool interrupts = false;  // begins at once, and drops states that wait
  FIELDS(name, on, seconds, stays, interrupts)
};

// Moves a figure as its parameters say. Game logic waits for the states of figures, so they come and go, by a
// table in the template:
//
//   "Animator": { "suffix": "_state", "states": [
//     { "name": "like_canceled_state", "on": "!like", "seconds": 2 } ] }
//
// What the table leaves out works all the same: the trigger "inspect" leads to the state "inspect" + suffix
// for as long as its motion lasts, or a second. So does a bool that turns true, and as long as it holds, its
// state comes again after those of triggers.
//
// A state looks like the motion that bears its name, or that of its trigger or bool (Poses.h). A motion that
// loops is shown as long as its bool holds.
//
// A state is current for three frames at least, however long they are: whoever looks once a frame sees it. A
// trigger that comes too early waits for its turn.
class Animator : public Component {
 public:
  // The number that stands for the name of a parameter or state; 0 for none. Also from that of its beginning:
  // the hash of "inspect" and "_state" make that of "inspect_state".
  static int32_t Hash(std::string_view name, int32_t beginning = 0);
  // A name or its hash: all functions here take either.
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
  // Whether this state is current. If somebody keeps asking for several seconds and nothing leads to the
  // state, it begins all the same, with a warning: a gap in a table must not block the game for ever.
  bool IsIn(Name state);
  // How far the state has played: 0 at its beginning, 1 when it has played once, and more if it stays.
  float normalizedTime() const;
  // Begins the state at once, whatever plays.
  void Play(Name state, float normalizedTime = 0);

  // ---- how it looks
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
    bool byBool = false;  // a bool has led here, so the next state may follow sooner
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
  // While this bool holds, its motion is shown whatever the state: otherwise figures would glide. The float
  // with its name and "_speed" says how fast.
  SETTING(std::string, _gait, "walk");

  Current _current;
  float _time = 0;  // in the current state
  int _frames = 0;
  int32_t _awaited = 0;  // the state that somebody waits for, though nothing leads to it
  double _awaitedSince = 0;
  int64_t _askedIn = 0;         // the frame
  std::vector<int32_t> _queue;  // what leads to the next states
  std::vector<int32_t> _held;   // the bools that are true, the latest last
  std::unordered_map<int32_t, double> _numbers;
  std::unordered_map<int, float> _layerWeights;
  std::unordered_map<int32_t, std::string> _overrides;
  Poser _poser;
  float _beat = 0;  // of the motions that loop
};

}  // namespace engine
