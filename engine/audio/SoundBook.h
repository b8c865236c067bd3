#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "engine/assets/NamedEntries.h"
#include "engine/audio/ComputedSound.h"
#include "engine/audio/Tune.h"

namespace engine {

// The sounds and tunes that the files of assets/sounds describe, for everything without a recording.
class SoundBook {
 public:
  // Looks for the name, or else for a run of the words in it, the longest and the last ones first:
  // "building_tailor" finds "tailor". None when there is no such line, or when it is wrong, which is logged.
  std::shared_ptr<const ComputedSound> Find(std::string_view name);
  std::shared_ptr<const Tune> FindTune(std::string_view name);

  const NamedEntries sounds{"sounds", "sounds"}, tunes{"sounds", "tunes"};

 private:
  std::shared_ptr<const ComputedSound> FindExactly(std::string_view name);

  std::map<std::string, std::shared_ptr<const ComputedSound>, std::less<>> _known;
  std::map<std::string, std::shared_ptr<const Tune>, std::less<>> _knownTunes;
  int _depth = 0;
};

}  // namespace engine
