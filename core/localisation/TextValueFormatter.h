#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "libs/base/Ref.h"

namespace engine {
class Text;
}

namespace localisation {

// By default, digits are grouped as in the player's language: "1,234,567" in English.
struct NumberStyle {
  // Shortens numbers with six or more digits, rounding down: 123456 becomes "123,45K". Longer ones end with
  // "M", "G" or "T".
  bool shortValue = false;
  // If `shortValue` is true, also shortens numbers with four (except in Russian) or five digits.
  bool superShort = false;
  // If `shortValue` is true, shows at most three digits, for example "123K" or "12,3M".
  bool adaptiveFraction = false;
  bool percents = false;  // adds "%" at the end of the text
};

// Formats all whole numbers in a text so that they are easy to read.
//
//   _count->SetText(TextValueFormatter::FormatNumerical(count, {.shortValue = true}));
class TextValueFormatter {
 public:
  explicit TextValueFormatter(Ref<Text> richText = {}, NumberStyle style = {})
      : _richText(std::move(richText)), _style(style) {}

  void SetPercent(bool isPercent) { _style.percents = isPercent; }
  std::string text() const;
  void SetText(std::string_view text) const;
  void SetText(int64_t number) const { SetText(std::to_string(number)); }
  const Ref<Text>& rawText() const { return _richText; }

  // Numbers that are part of a word aren't changed.
  static std::string FormatNumerical(std::string_view source, NumberStyle style = {});
  static std::string FormatNumerical(int64_t number, NumberStyle style = {});
  static bool IsBigValue(int64_t value) { return value > 99999; }

  // Sets the language that decides how digits are grouped. Before the first call, they aren't grouped.
  static void UpdateLocalisation(std::string_view localisationCode);
  static char GetDelimiter(std::string_view localisationCode);  // 0 if this language doesn't group digits
  // Numbers with at most this many digits aren't grouped: 4 in Russian, 3 in other languages.
  static size_t GetMinFormatRank(std::string_view localisationCode);

 private:
  bool HasLabel() const;

  Ref<Text> _richText;
  NumberStyle _style;
};

// Shows in a label that a player is online, or how long he has been offline.
class PlayerStatusFormatter {
 public:
  explicit PlayerStatusFormatter(Ref<Text> text) : _text(std::move(text)) {}
  void SetData(bool isOnline, double offlineDuration) const;

 private:
  Ref<Text> _text;
};

}  // namespace localisation
