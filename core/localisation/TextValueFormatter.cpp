/*
 * Makes the whole numbers in a text readable by grouping or shortening them, and shows a player's
 * status. FormatNumerical splits the text into words and other characters with LeadingWord, and
 * passes words that consist only of digits to AppendNumber. The grouping is shared by all
 * formatters: UpdateLocalisation has to be called before texts are formatted and again when the
 * language changes. Texts formatted earlier aren't updated by it.
 */
#include "core/localisation/TextValueFormatter.h"

#include <algorithm>

#include "core/commands/time/TimeUtils.h"
#include "core/localisation/Locale.h"
#include "core/localisation/Localized.h"
#include "core/localisation/Words.h"
#include "core/utils/StringExtensions.h"
#include "engine/ui/Text.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/logging/CustomLog.h"

namespace localisation {
namespace {

struct Grouping {
  char delimiter = 0;
  size_t minFormatRank = 0;
};

// Needs at least four digits, since the suffix is chosen with thousands - 1. For 12345678,
// thousands and whole are both 2: "12,34M", or "12,3M" with adaptiveFraction. The suffix stops at
// "T", so from 16 digits on the whole part gets longer instead, and the inner min keeps the
// subtraction from wrapping around.
void AppendShort(std::string& text, std::string_view digits, bool adaptiveFraction) {
  size_t thousands = std::min<size_t>((digits.size() - 1) / 3, 4);
  size_t whole = digits.size() - 3 * thousands;
  std::string_view fraction = digits.substr(whole, adaptiveFraction ? 3 - std::min<size_t>(whole, 3) : 2);
  text += digits.substr(0, whole);
  // A fraction of zeros is left out: 100000 becomes "100K".
  if (fraction.find_first_not_of('0') != fraction.npos) text.append(",").append(fraction);
  text += "KMGT"[thousands - 1];
}

void AppendNumber(std::string& text, std::string_view digits, NumberStyle style) {
  const Grouping& grouping = ResettableSingleton<Grouping>();
  if (digits.size() <= grouping.minFormatRank) {
    text += digits;
  } else if (style.shortValue && digits.size() >= (style.superShort ? 4 : 6)) {
    AppendShort(text, digits, style.adaptiveFraction);
  } else {
    for (size_t i = 0; i < digits.size(); ++i) {
      // Counts from the right: in 1234567, six digits are left at "2" and three at "5", which
      // gives "1,234,567" in English.
      if (grouping.delimiter && i > 0 && (digits.size() - i) % 3 == 0) text += grouping.delimiter;
      text += digits[i];
    }
  }
}

// Digits after these characters are a colour, as in "<color=#123456>", and a delimiter would break
// the tag.
bool AwaitsColor(std::string_view text) { return text.ends_with("=#") || text.ends_with("<#"); }

}  // namespace

bool TextValueFormatter::HasLabel() const {
  if (!_richText) CustomLog::LogError("Can not found text component for text value formatter");
  return bool(_richText);
}

std::string TextValueFormatter::text() const { return HasLabel() ? _richText->text() : ""; }

void TextValueFormatter::SetText(std::string_view text) const {
  if (HasLabel()) _richText->SetText(FormatNumerical(text, _style));
}

std::string TextValueFormatter::FormatNumerical(std::string_view source, NumberStyle style) {
  std::string text;
  while (!source.empty()) {
    std::string_view word = LeadingWord(source);
    if (word.empty()) {
      std::string_view before = source;
      TakeCharacter(source);
      text += before.substr(0, before.size() - source.size());
      continue;
    }
    if (word.find_first_not_of("0123456789") == word.npos && !AwaitsColor(text))
      AppendNumber(text, word, style);
    else
      text += word;
    source.remove_prefix(word.size());
  }
  if (style.percents) text += '%';
  return text;
}

std::string TextValueFormatter::FormatNumerical(int64_t number, NumberStyle style) {
  return FormatNumerical(std::to_string(number), style);
}

void TextValueFormatter::UpdateLocalisation(std::string_view localisationCode) {
  ResettableSingleton<Grouping>() = {GetDelimiter(localisationCode), GetMinFormatRank(localisationCode)};
}

char TextValueFormatter::GetDelimiter(std::string_view localisationCode) {
  // Chinese is listed with 0 so that it isn't logged as unsupported like the codes that are
  // missing here.
  static constexpr std::pair<std::string_view, char> delimiters[] = {
      {Locale::English, ','},         {Locale::Japanese, ','},        {Locale::Korean, ','},
      {Locale::German, '.'},          {Locale::Spanish, '.'},         {Locale::Italian, '.'},
      {Locale::Portuguese, '.'},      {Locale::French, ' '},          {Locale::Russian, ' '},
      {Locale::ChineseSimplified, 0}, {Locale::ChineseTraditional, 0}};
  for (const auto& [code, delimiter] : delimiters)
    if (code == localisationCode) return delimiter;
  CustomLog::LogError(Format("Unsupported localisation:{0} for format numeric text", localisationCode));
  return 0;
}

size_t TextValueFormatter::GetMinFormatRank(std::string_view localisationCode) {
  return localisationCode == Locale::Russian ? 4 : 3;
}

void PlayerStatusFormatter::SetData(bool isOnline, double offlineDuration) const {
  if (isOnline)
    return _text->SetText(WrapWithColorTag(Localized("gui/window/player_profile/status/online"), "#A5FF7A"));
  // The label is set directly and not through FormatNumerical, so numbers in the time aren't
  // grouped.
  std::string time = commands::TimeUtils::ToTimeString(offlineDuration, false);
  _text->SetText(WrapWithColorTag(Localized("gui/window/player_profile/status/was_ago", time), "#E2CBC4"));
}

}  // namespace localisation
