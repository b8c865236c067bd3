#pragma once

#include "core/localisation/ILocalization.h"
#include "core/localisation/Locale.h"
#include "core/localisation/Localized.h"
#include "libs/base/Clock.h"

namespace gui {

// Formats a day with numbers only, in the order that is usual in the player's language.
inline std::string ShortDate(const DateTime& date) {
  using localisation::Locale;
  const std::string& locale = localisation::TheLocalization()->currentLocale();
  auto isOneOf = [&](auto... locales) { return ((locale == locales) || ...); };
  return date.ToText(
      isOneOf(Locale::English)                   ? "MM/dd/yyyy"
      : isOneOf(Locale::German, Locale::Russian) ? "dd.MM.yyyy"
      : isOneOf(Locale::Japanese, Locale::Korean, Locale::ChineseSimplified, Locale::ChineseTraditional)
          ? "yyyy/MM/dd"
          : "dd/MM/yyyy");
}

}  // namespace gui
