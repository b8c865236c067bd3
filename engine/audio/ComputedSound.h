#pragma once

#include <functional>
#include <memory>
#include <mutex>
#include <string_view>
#include <vector>

#include "engine/audio/Speaker.h"
#include "libs/base/Enums.h"

namespace engine {

// What makes the sound. The first seven are tones that differ in their overtones: a pure tone, a reed, a
// clarinet, a plucked string, metal, wood, a drum. `other` is another computed sound.
ENUM(SoundSource, uint8_t, sine, reed, hollow, string, bell, wood, skin, noise, voice, other)

// A sound that is computed from a line of text (docs/sounds.md):
//
//   loud 0.6 vary 0.04: wood 900 0.06, noise 4000 0.02 loud 0.3
class ComputedSound {
 public:
  using Finder = std::function<std::shared_ptr<const ComputedSound>(std::string_view name)>;

  // A mistake in the text raises a FormatError. `find` returns the other sounds that the text mentions.
  ComputedSound(std::string_view text, const Finder& find);

  float seconds() const { return _seconds; }
  float vary() const { return _vary; }  // how much the pitch may differ each time: 0.04 is 4%
  int takes() const { return int(_takes.size()); }
  // Computes one of the sound's variants. `take` is its number, from 0 to below takes().
  Samples Render(int take) const;
  // Renders a note of an instrument. `pitch` is a factor: 1 is 440 Hz. A held tone lasts `hold` seconds.
  Samples RenderNote(float rate, float pitch, float hold, uint64_t seed) const;

  struct Layer;

 private:
  void AddTo(Samples& out, float rate, float at, float pitch, float hold, float loud, uint64_t seed) const;

  std::vector<std::vector<std::shared_ptr<const Layer>>> _takes;
  float _loud = 1, _vary = 0.02f, _seconds = 0;
  // The factor that makes all instruments equally loud. Computed when it is first needed.
  float noteGain() const;
  mutable float _noteGain = 1;
  mutable std::once_flag _hasNoteGain;
};

// Removes a tone like "F#" or "Bb" from the start of the text. Returns its semitones above C, or a negative
// number when there is none.
int TakeTone(std::string_view& text);

// How loud the loudest `seconds` of a sound seem to the ear, which hears deep tones less well.
float LoudnessOf(const Samples& samples, float rate, float seconds = 0.05f);

}  // namespace engine
