#pragma once

#include <stop_token>
#include <string>
#include <vector>

#include "engine/audio/ComputedSound.h"

namespace engine {

// Music that repeats. It is written as text, with a line for each instrument (docs/sounds.md):
//
//   [ "3 beats at 112", "celesta 0.5: D5 - B4 | G4 A B", "guitar 0.3 b c c: G | Em" ]
class Tune {
 public:
  static constexpr float Rate = 22050;  // half the speaker's rate, which is enough for soft music

  // A mistake in a line raises a FormatError.
  Tune(const std::vector<std::string>& lines, const ComputedSound::Finder& find);

  float seconds() const { return _seconds; }
  // Computes the music as a loop without a seam. This takes a while, and may run on any thread. The result is
  // empty if `stop` was requested.
  Samples Render(std::stop_token stop = {}) const;

  struct Note {
    std::shared_ptr<const ComputedSound> instrument;
    float at, length, pitch, loud;  // `at` and `length` in seconds; pitch 1 is 440 Hz
  };
  const std::vector<Note>& notes() const { return _notes; }

 private:
  struct Voice;
  void ReadHead(const std::string& line);
  void Add(const Voice& voice, int bar);
  float TimeOf(float beat) const;

  float _beats = 4, _beatSeconds = 0.5f, _swing = 0.5f, _room = 0.18f, _loud = 1, _seconds = 0;
  std::vector<Note> _notes;
};

}  // namespace engine
