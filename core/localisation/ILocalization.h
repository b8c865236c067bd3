#pragma once

#include <map>
#include <span>
#include <string>
#include <string_view>

#include "libs/base/Event.h"

namespace localisation {

// The game's texts in the player's language, by keys like "gui/window/craft/title". What that language lacks
// comes in English, and what English lacks too reads "[key]": no text ever breaks a screen.
class ILocalization {
 public:
  virtual ~ILocalization() = default;

  Event<> onUpdated;        // the dictionaries were read anew; also raised at each change of language
  Event<> onLocaleChanged;  // after that

  // Always one of Locale::allLocals.
  virtual const std::string& currentLocale() const = 0;
  // Goes over to another language; to the device's when the game doesn't know this one.
  virtual void SetLocale(const std::string& locale, bool forceLocal = false, bool fireEvent = true) = 0;
  // Reads the dictionaries anew; with `forceLocal` those that the program brings along.
  virtual void Update(bool forceLocal = false) = 0;

  // "\n" in a text becomes a line break, and "{loc:key}" that key's text. False, with "[key]", when there is
  // no such text.
  virtual bool TryLocalize(std::string_view key, std::string& result) const = 0;
  std::string LocalizedOrKey(std::string_view key) const;
  // The text of the key that these parts form, joined by slashes.
  std::string LocalizedOrKeyOfParts(std::span<const std::string> keyParts) const;
  // Like LocalizedOrKey, but resolves each "{loc:word}" that is left once more.
  std::string LocalizedOrKeyNested(std::string_view key) const;
  // The text of each sub-key in turn fills "{0}"; "{{0}}" waits for the next one.
  std::string LocalizedOrKeyWithSubKeys(std::string_view key, std::span<const std::string> subKeys) const;

  // All texts whose keys begin with `keyPath`, as they stand in the dictionary.
  virtual std::map<std::string, std::string> LocalesByPath(std::string_view keyPath) const = 0;
  // The player's part of a message like "[EN]Hi[/EN][DE]Hallo[/DE]". False, with the whole message, when
  // there is no such part.
  virtual bool ExtractLocalizedStringFromMsg(std::string_view msg, std::string& result) const = 0;
};

}  // namespace localisation
