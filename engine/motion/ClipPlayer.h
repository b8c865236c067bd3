#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/motion/Poses.h"
#include "engine/scene/Component.h"

namespace engine {

// When a clip has played for `time` seconds, calls a method of the components on the ClipPlayer's object. The
// method must be registered with ComponentList::AddMethod.
struct ClipEvent {
  float time = 0;
  std::string method;
  Json argument;  // a text, a number or nothing
  FIELDS(time, method, argument)
};

// An animation. It shows the motion with the same name (Poses.h), stretched to `length` seconds, and calls
// the methods in `events`.
struct Clip {
  std::string name;
  float length = 1;
  bool loops = false;
  std::vector<ClipEvent> events;
  FIELDS(name, length, loops, events)
};

// Plays the clips of an object, one at a time. In a template:
//
//   "ClipPlayer": { "clips": [ { "name": "Open", "length": 2, "events": [
//     { "time": 1.5, "method": "Trigger", "argument": "open" } ] } ] }
//
// Events that are due in one frame are called in their order. Switching the object off stops the clip.
class ClipPlayer : public Component {
 public:
  // Plays the clip with this name, or the first clip if `name` is empty. If there is no such clip, plays the
  // motion with this name. If there is no such motion either, nothing moves, and isPlaying() is true for one
  // second.
  void Play(std::string_view name = {});
  void Stop();
  bool isPlaying() const { return _playing; }
  bool isPlaying(std::string_view name) const { return _playing && _clip.name == name; }
  // Moves the objects below this component's object to the positions that they have at the clip's current
  // time.
  void Sample();

  // ---- the list of clips
  void AddClip(Clip clip);  // replaces a clip of the same name
  void RemoveClip(std::string_view name);
  // Null if there is no such clip.
  const Clip* Find(std::string_view name) const;
  const std::vector<Clip>& clips() const { return _clips; }
  // The length in seconds of the clip that was played last, or of the first clip if none was played yet.
  float length() const;

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  void Advance();
  bool CallUntil(float time);

  SETTING(std::vector<Clip>, _clips);
  SETTING(bool, _autoPlay, false);  // plays the first clip whenever the object is switched on

  // The clip that was played last: a copy, because the methods that it calls may change `_clips`.
  Clip _clip;
  float _time = 0;
  size_t _nextEvent = 0;
  bool _playing = false;
  int _plays = 0;
  Poser _poser;
};

}  // namespace engine
