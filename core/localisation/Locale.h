#pragma once

#include <array>
#include <string>
#include <string_view>

#include "libs/base/Namespaces.h"

namespace localisation {

// The languages in which the game is available.
struct Locale {
  static constexpr std::string_view English = "en_US", Russian = "ru_RU", German = "de_DE", French = "fr_FR",
                                    Spanish = "es_ES", Italian = "it_IT", Portuguese = "pt_BR",
                                    ChineseTraditional = "zh_TW", ChineseSimplified = "zh_CN",
                                    Japanese = "ja_JP", Korean = "ko_KR";
  // All languages, in the order of their codes.
  static constexpr std::array allLocals{
      German,  English,           Spanish,           French, Italian, Japanese, Korean, Portuguese,
      Russian, ChineseSimplified, ChineseTraditional};
  // A message's parts for single languages look like "[EN]Hi[/EN]". The part "[ALL]" is for everybody.
  static constexpr std::string_view DirectMessageAnyLocalKey = "ALL";

  static bool IsSupported(std::string_view locale);
  static std::string ShortName(std::string_view locale);  // "RU" for "ru_RU"
};

struct LocPath {
  // Placeholders with a special meaning, see StringInjectExtension.
  static constexpr std::string_view NeedLocKey = "loc", CountKey = "count";
  static constexpr std::array InjectionKeys{NeedLocKey};  // replaced in every text

  // The names of the days in the player's language, from Monday to Sunday.
  static std::array<std::string, 7> daysShort();
  static std::array<std::string, 7> daysLong();
};

}  // namespace localisation
