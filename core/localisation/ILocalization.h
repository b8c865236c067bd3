#pragma once

#include <map>
#include <span>
#include <string>
#include <string_view>

#include "libs/base/Event.h"

namespace localisation {

// The game's texts in the player's language, with keys like "gui/window/craft/title". Texts that this
// language lacks come in English. If English lacks a text too, the result is "[key]", so a missing text never
// stops a screen.
class ILocalization {
 public:
  virtual ~ILocalization() = default;

  Event<> onUpdated;        // the dictionaries were read again; also raised when the language changes
  Event<> onLocaleChanged;  // raised after onUpdated

  // Always one of Locale::allLocals.
  virtual const std::string& currentLocale() const = 0;
  // Changes the language. If the game doesn't support it, uses the device's language. For `forceLocal` see
  // Update. Raises onLocaleChanged if `fireEvent` is true.
  virtual void SetLocale(const std::string& locale, bool forceLocal = false, bool fireEvent = true) = 0;
  // Reads the dictionaries again. With `forceLocal`, the game's downloaded texts are left out.
  virtual void Update(bool forceLocal = false) = 0;

  // Finds a key's text, in which "\n" becomes a line break, and "{loc:other}" the text of the key "other". If
  // `key` is unknown, returns false, and the result is "[key]".
  virtual bool TryLocalize(std::string_view key, std::string& result) const = 0;
  std::string LocalizedOrKey(std::string_view key) const;
  // Joins the parts with slashes and returns the text of that key.
  std::string LocalizedOrKeyOfParts(std::span<const std::string> keyParts) const;
  // Like LocalizedOrKey, but replaces placeholders like "{loc:word}" even if another one is faulty.
  std::string LocalizedOrKeyNested(std::string_view key) const;
  // Inserts the texts of the sub-keys into the text of `key`: the first replaces "{0}", the second "{{0}}",
  // the third "{{{{0}}}}".
  std::string LocalizedOrKeyWithSubKeys(std::string_view key, std::span<const std::string> subKeys) const;

  // All texts of the player's language whose keys begin with `keyPath`. Their placeholders aren't replaced.
  virtual std::map<std::string, std::string> LocalesByPath(std::string_view keyPath) const = 0;
  // Finds the player's part of a message like "[EN]Hi[/EN][DE]Hallo[/DE]": the one for all languages
  // ("[ALL]"), else in his language, else in the default language. If all are missing, returns false, and the
  // result is the whole message.
  virtual bool ExtractLocalizedStringFromMsg(std::string_view msg, std::string& result) const = 0;
};

}  // namespace localisation
