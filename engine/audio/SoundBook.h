#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "engine/assets/NamedEntries.h"
#include "engine/audio/ComputedSound.h"
#include "engine/audio/Tune.h"

namespace engine {

// The sounds and tunes that the files in assets/sounds describe. They are played where there is no recording.
class SoundBook {
 public:
  // Looks for the whole name, and then for parts of it. For "shop_door_open", these are "door_open",
  // "shop_door", "open", "door" and "shop", in this order. Returns none when nothing fits. An entry with a
  // mistake is logged and skipped.
  std::shared_ptr<const ComputedSound> Find(std::string_view name);
  // Finds a tune only by its whole name.
  std::shared_ptr<const Tune> FindTune(std::string_view name);
  // If the files have this name for a tune that also has another name, returns the other one, else `name`.
  std::string OriginalOf(const std::string& name) const;

  const NamedEntries sounds{"sounds", "sounds"}, tunes{"sounds", "tunes"};

 private:
  std::shared_ptr<const ComputedSound> FindExactly(std::string_view name);

  std::map<std::string, std::shared_ptr<const ComputedSound>, std::less<>> _known;
  std::map<std::string, std::shared_ptr<const Tune>, std::less<>> _knownTunes;
  int _depth = 0;
};

}  // namespace engine
