/*
 * Turns names into computed sounds and tunes, reading an entry when its name is first asked for
 * and keeping the result in a map. Find tries the exact name and then shorter runs of its words;
 * an entry may itself name other sounds, so FindExactly calls back into Find. Sounds and tunes
 * share _depth, which stops entries that lead back to themselves.
 */
#include "engine/audio/SoundBook.h"

#include <span>

#include "libs/base/Errors.h"
#include "libs/base/Records.h"
#include "libs/base/Text.h"

namespace engine {

std::shared_ptr<const ComputedSound> SoundBook::Find(std::string_view name) {
  if (auto known = _known.find(name); known != _known.end()) return known->second;
  std::shared_ptr<const ComputedSound> found = FindExactly(name);
  std::vector<std::string> words = Split(name, '_');
  // With three words, `count` goes 2, 1, and `first` runs from the last position down, so longer
  // parts win, then later ones.
  for (size_t count = words.size() - 1; count > 0 && !found; --count)
    for (size_t first = words.size() - count + 1; first-- > 0 && !found;)
      found = FindExactly(Join(std::span(words).subspan(first, count), "_"));
  // A miss is stored as null too, so the parts aren't searched again.
  return _known[std::string(name)] = found;
}

std::shared_ptr<const ComputedSound> SoundBook::FindExactly(std::string_view name) {
  const NamedEntries::Entry* entry = sounds.Find(name);
  if (!entry) return nullptr;
  std::shared_ptr<const ComputedSound> found;
  ++_depth;
  NamedEntries::Read(*entry, [&](JsonReader& in) {
    if (_depth > 8) in.Fail("this sound uses itself");
    auto find = [this](std::string_view part) { return Find(part); };
    std::string text(in.ReadText());
    // A text of one word is the name of another sound.
    found = text.find(' ') == text.npos ? Find(text) : std::make_shared<ComputedSound>(text, find);
  });
  --_depth;
  return found;
}

std::shared_ptr<const Tune> SoundBook::FindTune(std::string_view name) {
  if (auto known = _knownTunes.find(name); known != _knownTunes.end()) return known->second;
  std::shared_ptr<const Tune> found;
  const NamedEntries::Entry* entry = tunes.Find(name);
  if (entry)
    NamedEntries::Read(*entry, [&](JsonReader& in) {
      // At depth 8 a name is no longer followed, which ends a circle of names.
      if (in.Peek() == JsonKind::text && _depth < 8) {
        ++_depth;
        found = FindTune(std::string(in.ReadText()));
        --_depth;
      } else {
        found = std::make_shared<Tune>(ReadJson<std::vector<std::string>>(in),
                                       [this](std::string_view part) { return Find(part); });
      }
    });
  return _knownTunes[std::string(name)] = found;
}

// Follows one step only, unlike FindTune.
std::string SoundBook::OriginalOf(const std::string& name) const {
  const NamedEntries::Entry* entry = tunes.Find(name);
  if (!entry) return name;
  JsonReader in = entry->text;
  return in.Peek() == JsonKind::text ? std::string(in.ReadText()) : name;
}

}  // namespace engine
