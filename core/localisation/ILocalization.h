#pragma once

#include <string>
#include <string_view>

namespace localisation {

// The game's texts in the player's language.
class ILocalization {
 public:
  virtual ~ILocalization() = default;
  // The key itself when it has no text.
  virtual std::string LocalizedOrKey(std::string_view key) const = 0;
  // Goes over to another language, "en_US" and the like.
  virtual void SetLocale(const std::string& locale, bool forceLocal = false, bool fireEvent = true) = 0;
};

}  // namespace localisation
