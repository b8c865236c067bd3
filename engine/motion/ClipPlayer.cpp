/*
 * Moves a time through a copy of a clip once a frame, poses the object with the gesture of the
 * clip's name, and calls the clip's events as the time passes them. Enabled adds Advance to the
 * frame loop and Disabled takes it out again. An event may itself start or stop a clip, so Play
 * and Stop raise `_plays`, and CallUntil compares that number after each event.
 */
#include "engine/motion/ClipPlayer.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/motion/Animator.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Clock.h"
#include "libs/base/Console.h"

namespace engine {

void ClipPlayer::Play(std::string_view name) {
  const Clip* found = name.empty() && !_clips.empty() ? &_clips.front() : Find(name);
  _clip = found ? *found : Clip{.name = std::string(name)};
  if (const Gesture* gesture = Gesture::Find(Animator::Hash(name)); gesture && !found)
    _clip.length = gesture->seconds;
  // CallUntil stops at the first event that isn't due, so the events must be in order of time. The
  // stable sort keeps the clip's order for equal times.
  std::ranges::stable_sort(_clip.events, {}, &ClipEvent::time);
  _time = 0;
  _nextEvent = 0;
  _playing = true;
  ++_plays;
  Sample();
}

void ClipPlayer::Sample() {
  if (const Gesture* gesture = Gesture::Find(Animator::Hash(_clip.name)))
    _poser.Show(object(), gesture, _clip.length > 0 ? _time / _clip.length : 1, 0);
}

void ClipPlayer::Stop() {
  _playing = false;
  ++_plays;
}

void ClipPlayer::Enabled() {
  TheFrameLoop().at(FramePhase::animators).Add(this, &ClipPlayer::Advance);
  if (_autoPlay) Play();
}

void ClipPlayer::Disabled() {
  TheFrameLoop().at(FramePhase::animators).Remove(this, &ClipPlayer::Advance);
  Stop();
}

void ClipPlayer::Advance() {
  if (!_playing) return;
  _time += TheClock().deltaTime();
  Sample();
  while (_time >= _clip.length) {
    // Infinity calls all events that are left, even ones set later than the clip's length. In a
    // looping clip of length 2, a frame from 1.9 to 2.2 does this first, then calls the next
    // loop's events up to 0.2.
    if (!CallUntil(std::numeric_limits<float>::infinity())) return;
    if (!_clip.loops || _clip.length <= 0) {
      _playing = false;
      return;
    }
    _time = std::fmod(_time, _clip.length);  // skips whole loops if the frame took longer than the clip
    _nextEvent = 0;
  }
  CallUntil(_time);
}

// Calls the clip's events up to this time. If one starts or stops a clip, skips the others and returns false.
bool ClipPlayer::CallUntil(float time) {
  int plays = _plays;
  while (_nextEvent < _clip.events.size() && _clip.events[_nextEvent].time <= time) {
    // Copied, and the index moved on, before the call: the method may call Play, which replaces
    // `_clip` and sets `_nextEvent` to 0.
    ClipEvent event = _clip.events[_nextEvent++];
    bool heard = true;
    CatchAndLog("an event of a clip", [&] { heard = object().Call(event.method, event.argument); });
    if (!heard)
      TheConsole().Write(ConsoleKind::warning, "Clip \"" + _clip.name + "\" of \"" + object().path() +
                                                   "\" calls " + event.method + ", which no component has");
    if (_plays != plays) return false;
  }
  return true;
}

const Clip* ClipPlayer::Find(std::string_view name) const {
  auto found = std::ranges::find(_clips, name, &Clip::name);
  return found == _clips.end() ? nullptr : &*found;
}

void ClipPlayer::AddClip(Clip clip) {
  // A replaced clip moves to the end of the list, which can change the clip that Play picks for an
  // empty name.
  RemoveClip(clip.name);
  _clips.push_back(std::move(clip));
}

void ClipPlayer::RemoveClip(std::string_view name) {
  std::erase_if(_clips, [name](const Clip& clip) { return clip.name == name; });
}

float ClipPlayer::length() const {
  if (_plays > 0) return _clip.length;
  return _clips.empty() ? 0 : _clips.front().length;
}

}  // namespace engine
