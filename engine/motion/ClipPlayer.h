#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/motion/Poses.h"
#include "engine/scene/Component.h"

namespace engine {

// Calls a method at a certain time of a clip, on the components of the player's object.
// ComponentList::AddMethod says which methods there are.
struct ClipEvent {
  float time = 0;
  std::string method;
  Json argument;  // a text, a number or nothing
  FIELDS(time, method, argument)
};

// An animation: it has a length, calls methods, and shows the motion of its name (Poses.h), stretched to that
// length.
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
// All events of a clip are raised in their order, even in a long frame. Switching the object off stops the
// clip.
class ClipPlayer : public Component {
 public:
  // Plays the clip of this name from its start; an empty name means the first clip. An unknown clip lasts as
  // long as the motion of its name, or a second, so that code which waits for its end goes on.
  void Play(std::string_view name = {});
  void Stop();
  bool isPlaying() const { return _playing; }
  bool isPlaying(std::string_view name) const { return _playing && _clip.name == name; }
  // Puts the objects where the clip shows them at its current time. They stay there when the clip has ended.
  void Sample();

  // ---- its clips
  void AddClip(Clip clip);  // replaces a clip of the same name
  void RemoveClip(std::string_view name);
  // Null when there is none.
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

  Clip _clip;  // a copy, because the methods that it calls may change the clips
  float _time = 0;
  size_t _nextEvent = 0;
  bool _playing = false;
  int _plays = 0;
  Poser _poser;
};

}  // namespace engine
