#pragma once

#include "libs/l10n/cultures/Culture.h"

namespace account {

struct BrambleLocaleGetter {
  // The locale that the device's user prefers most.
  static std::optional<l10n::Culture> Locale();
};

// Cultures as the account backend writes them: "en_US", "en".
struct BrambleLocaleExtensions {
  // Empty for the invariant culture.
  static std::string ToBrambleString(l10n::Culture culture);
  static std::optional<l10n::Culture> BrambleLocaleToCultureInfo(std::string_view text);
};

}  // namespace account
