/*
 * Cleans up text and reads numbers and colours from it for use in templates. The number readers
 * try the given locale first and the invariant culture second, and unreadable text ends as a
 * default value instead of an error.
 */
#include "libs/l10n/Extensions.h"

#include <cmath>

#include "libs/base/Text.h"

namespace l10n {
namespace {

bool IsWhiteSpace(char32_t c) {
  return (c >= '\t' && c <= '\r') || (c >= 0x2000 && c <= 0x200A) ||
         std::u32string_view(U" \x85\u00A0\u1680\u2028\u2029\u202F\u205F\u3000").find(c) != std::string::npos;
}

}  // namespace

bool Approximately(double a, double b) { return std::abs(a - b) <= 0.00001; }
// The tolerance hides small rounding errors: 2.000001 counts as whole.
bool HasDecimalPart(double value) { return !Approximately(value, std::trunc(value)); }

std::string RemoveAllSpaces(std::string_view text) {
  std::string result;
  for (bool afterSpace = false; !text.empty();) {
    char32_t c = TakeCharacter(text);
    bool isSpace = IsWhiteSpace(c);
    // A space is written only once another word follows, so "  a  b " becomes "a b" with nothing
    // at either end.
    if (!isSpace && afterSpace && !result.empty()) result += ' ';
    if (!isSpace) AppendCharacter(result, c);
    afterSpace = isSpace;
  }
  return result;
}

float GetFloat(std::string_view text, Culture locale) {
  // Zero stands for both failure and a real 0. Trying again is harmless for the latter, as "0"
  // gives 0 again.
  double number = locale.Parse(text, NumberStyles::plain).value_or(0);
  return float(number != 0 ? number : Culture().Parse(text, NumberStyles::plain).value_or(0));
}

double ToDouble(std::string_view text, Culture locale) {
  std::string digits = ToNumberString(text);
  double number = locale.Parse(digits, NumberStyles::plain).value_or(0);
  return Approximately(number, 0) ? Culture().Parse(digits, NumberStyles::plain).value_or(0) : number;
}

std::string ToNumberString(std::string_view text) {
  // `tail` is where the last run of digits, points and minuses starts, or 0 if the text has
  // nothing else, as npos + 1 wraps around. In "$1.5E+10" it is 6, so the exponent is at 4.
  size_t tail = text.find_last_not_of("0123456789.-") + 1;
  size_t exponent = text.substr(0, tail).ends_with("E+") ? tail - 2 : text.npos;
  std::string result;
  for (size_t i = 0; i < text.size(); ++i) {
    char c = text[i];
    if (i == exponent) result += "E+";
    // Later points and minuses are dropped: "1.2.3" becomes "1.23".
    if ((c >= '0' && c <= '9') || ((c == '.' || c == '-') && result.find(c) == result.npos)) result += c;
  }
  return result;
}

engine::Color GetColor(std::string_view text) {
  return engine::Color::Parse(text.starts_with('#') ? std::string(text) : "#" + std::string(text))
      .value_or(engine::Color{0, 0, 0, 0});
}

}  // namespace l10n
