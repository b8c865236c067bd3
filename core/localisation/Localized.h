#pragma once

#include <string>
#include <string_view>

#include "libs/base/Ref.h"
#include "libs/base/Text.h"

namespace localisation {

class ILocalization;

// The main container's ILocalization, for code that can't get it through a constructor. Returns none in tests
// that don't register an ILocalization.
Ref<ILocalization> TheLocalization();

// The text of a key in the player's language, or "[key]" if it is missing.
std::string Localized(std::string_view key);
// Returns a text with values for "{0}", "{1}", …: Localized("gui/window/craft/left", left, all).
template <class... Args>
std::string Localized(std::string_view key, const Args&... args) {
  return FormatLoosely(Localized(key), args...);
}

}  // namespace localisation
