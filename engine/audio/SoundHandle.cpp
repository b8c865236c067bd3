/*
 * Controls a playing sound through the Voice it shares with the speaker; without one, calls do
 * nothing.
 */
#include "engine/audio/SoundHandle.h"

#include <algorithm>

#include "engine/audio/Speaker.h"
#include "libs/base/Clock.h"

namespace engine {

bool SoundHandle::isPlaying() const {
  return _voice && !_voice->stopped && !_voice->level->ended && TheClock().realTime() < _voice->end;
}

void SoundHandle::Stop() {
  if (_voice) _voice->stopped = true;
}

void SoundHandle::FadeOut(float seconds) {
  if (!isPlaying()) return;
  if (seconds <= 0) return Stop();
  // Per sample: 2 seconds give 1 / 88200, which takes full volume to silence.
  _voice->fading = 1 / (seconds * Speaker::Rate);
  _voice->end = std::min(_voice->end, TheClock().realTime() + seconds);
}

}  // namespace engine
