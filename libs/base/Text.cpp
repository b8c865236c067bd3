/*
 * Turns values into text and back, and converts between UTF-8 and UTF-16. A pattern passes through
 * FillIn, which copies the plain parts and hands each placeholder to AppendPlaceholder; that one
 * picks the argument, lets TextArg::AppendTo write it and pads the result. ShortestText gives the
 * fewest digits that read back as the same number, and FixedText bases its decimal rounding on
 * them. UTF-8 is decoded by ReadUtf8 alone, so invalid bytes are judged alike everywhere. The
 * functions share no mutable state.
 */
#include "libs/base/Text.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>

#include "libs/base/Errors.h"
#include "libs/base/Numbers.h"

namespace base {
namespace {

// A template, because the shortest digits depend on the type: a float needs fewer than the double
// of the same value.
template <class Real>
std::string ShortestText(Real value) {
  if (std::isnan(value)) return "NaN";
  if (std::isinf(value)) return value > 0 ? "Infinity" : "-Infinity";
  if (value == 0) return std::signbit(value) ? "-0" : "0";
  char buffer[64];
  Real size = std::abs(value);
  // From 0.00001 up to, but not including, 1e15, the number is written without an exponent.
  // Outside this range 1e15 becomes "1E+15".
  if (size >= Real(1e-5) && size < Real(1e15)) {
    auto end = std::to_chars(buffer, buffer + sizeof buffer, value, std::chars_format::fixed).ptr;
    return std::string(buffer, end);
  }
  auto end = std::to_chars(buffer, buffer + sizeof buffer, value, std::chars_format::scientific).ptr;
  std::string text(buffer, end);
  std::replace(text.begin(), text.end(), 'e', 'E');
  return text;
}

// The number with exactly `digits` decimals. Halves are rounded away from zero.
std::string FixedText(double value, int digits) {
  char buffer[400];
  // Rounds by the decimal digits: 1.005 becomes 1.01, although the stored binary value is a little smaller.
  std::string shown = ShortestText(std::abs(value));
  size_t point = shown.find('.');
  // True if the first digit to be cut off is 5 or more. Shorter numbers, which only need zeros
  // appended, and those with an exponent go to std::to_chars below.
  bool half = point != std::string::npos && shown.find('E') == std::string::npos &&
              shown.size() > point + 1 + size_t(digits) && shown[point + 1 + digits] >= '5';
  if (half) {
    // Adds 1 to the last digit, with carry.
    std::string cut = shown.substr(0, point + 1 + digits);
    size_t i = cut.size();
    // With 2 digits, 9.995 is cut to "9.99". The nines become zeros from right to left, the point
    // is skipped, and the carry out of the first digit puts a 1 in front: "10.00".
    while (i > 0) {
      --i;
      if (cut[i] == '.') continue;
      if (cut[i] != '9') {
        ++cut[i];
        break;
      }
      cut[i] = '0';
      if (i == 0) cut.insert(cut.begin(), '1');
    }
    // With 0 digits the cut ends in the point: 2.5 gives "2.", then "3.", then "3".
    if (cut.ends_with('.')) cut.pop_back();
    return (value < 0 ? "-" : "") + cut;
  }
  auto end = std::to_chars(buffer, buffer + sizeof buffer, value, std::chars_format::fixed, digits).ptr;
  std::string text(buffer, end);
  // A small negative number may round to nothing: -0.001 with 2 digits gives "-0.00", which loses
  // its minus here.
  bool zero = text.find_first_not_of("-0.") == std::string::npos;
  return zero && text.starts_with('-') ? text.substr(1) : text;
}

// Expects plain digits with an optional minus and decimals. The commas go in from the right:
// "1234567" becomes "1234,567", then "1,234,567".
void GroupThousands(std::string& text) {
  size_t begin = text.starts_with('-') ? 1 : 0;
  // If there is no point, `find` returns npos, the largest size_t, so the minimum is the end of
  // the text. The same idiom recurs below.
  size_t end = std::min(text.find('.'), text.size());
  // Stops while at most three digits are left, so that no comma lands in front of the first digit
  // or after the minus.
  for (size_t i = end; i > begin + 3;) text.insert(i -= 3, 1, ',');
}

// Writes a number by a pattern such as "#,##0.0#". "0" is always shown, "#" only if needed, "," groups
// thousands. Up to three sections, separated by ";", are for positive numbers, negative ones and zero.
std::string PatternText(double value, std::string_view pattern) {
  std::vector<std::string> sections = Split(pattern, ';');
  bool ownMinus = false;
  std::string section = sections[0];
  if (value == 0 && sections.size() > 2) section = sections[2];
  // An empty second section doesn't count: the first one is used, with an automatic minus.
  // Otherwise the section brings its own sign, so -5 by "0;(0)" gives "(5)".
  if (value < 0 && sections.size() > 1 && !sections[1].empty()) {
    section = sections[1];
    ownMinus = true;
  }

  size_t first = section.find_first_of("0#"), last = section.find_last_of("0#");
  // A section without digit places is plain text, such as "none" for zero in "0;-0;none".
  if (first == std::string::npos) return section;
  std::string digits = section.substr(first, last - first + 1);
  size_t point = std::min(digits.find('.'), digits.size());
  std::string whole = digits.substr(0, point),
              decimals = point < digits.size() ? digits.substr(point + 1) : "";
  bool grouped = whole.find(',') != std::string::npos;
  size_t zero = whole.find('0');
  // Counts the places from the first "0" to the point, whether "0" or "#", but not the commas: 1
  // for "#,##0" and 4 for "0,000".
  size_t minimumWhole =
      zero == std::string::npos
          ? 0
          : size_t(std::count_if(whole.begin() + zero, whole.end(), [](char c) { return c != ','; }));
  // Decimals are required up to the last "0": 1 for "0#". Zeros after that are removed, so 1234.5
  // by "#,##0.0#" becomes "1,234.5".
  size_t minimumDecimals = decimals.rfind('0') == std::string::npos ? 0 : decimals.rfind('0') + 1;

  std::string text = FixedText(std::abs(value), int(decimals.size()));
  // Judged by the rounded text rather than by `value`, so that -0.001 by "0.00" shows no minus.
  bool isZero = text.find_first_not_of("0.") == std::string::npos;
  size_t dot = std::min(text.find('.'), text.size());
  std::string wholePart = text.substr(0, dot), fraction = dot < text.size() ? text.substr(dot + 1) : "";
  // A lone zero before the point counts as no digit, so 0.5 by "#.##" gives ".5". If the pattern
  // has a "0" there, the next line puts the zero back.
  if (wholePart == "0") wholePart.clear();
  if (wholePart.size() < minimumWhole) wholePart.insert(0, minimumWhole - wholePart.size(), '0');
  while (fraction.size() > minimumDecimals && fraction.ends_with('0')) fraction.pop_back();
  // Grouping comes after the padding, so the added zeros are grouped too: 12 by "0,000" gives
  // "0,012".
  if (grouped) GroupThousands(wholePart);
  std::string result = section.substr(0, first) + wholePart + (fraction.empty() ? "" : "." + fraction) +
                       section.substr(last + 1);
  // The minus goes before the literal text of the section: -5 by "$0" gives "-$5".
  return value < 0 && !ownMinus && !isZero ? "-" + result : result;
}

// `digits` is a minimum: 255 with 4 digits gives "00FF", and longer numbers aren't cut.
std::string HexText(uint64_t value, bool upper, size_t digits) {
  char buffer[32];
  std::string text(buffer, std::to_chars(buffer, buffer + sizeof buffer, value, 16).ptr);
  if (text.size() < digits) text.insert(0, digits - text.size(), '0');
  return upper ? ToUpper(text) : text;
}

// The parts of a placeholder such as "{0,-8:X2}".
struct Placeholder {
  size_t index = 0;
  int width = 0;
  std::string_view format;
};

std::optional<Placeholder> ReadPlaceholder(std::string_view text) {
  Placeholder placeholder;
  // The format is split off before the comma is looked for. So the comma in "{0:#,##0}" belongs to
  // the format and isn't taken for a width.
  size_t colon = text.find(':');
  if (colon != std::string_view::npos) placeholder.format = text.substr(colon + 1);
  text = text.substr(0, colon);
  size_t comma = text.find(',');
  if (comma != std::string_view::npos) {
    auto width = ParseNumber<int>(text.substr(comma + 1));
    // The limit keeps a pattern from demanding huge amounts of padding.
    if (!width || std::abs(*width) > 1000000) return std::nullopt;
    placeholder.width = *width;
  }
  // ParseNumber trims blanks, so "{ 0 }" works too. The unsigned type rejects negative indexes.
  auto index = ParseNumber<uint32_t>(text.substr(0, comma));
  if (!index) return std::nullopt;
  placeholder.index = *index;
  return placeholder;
}

bool AppendPlaceholder(std::string& result, std::string_view inside, std::span<const TextArg> args) {
  auto placeholder = ReadPlaceholder(inside);
  if (!placeholder || placeholder->index >= args.size()) return false;
  // Written to a text of its own, so that its length can be measured and a failed argument leaves
  // `result` unchanged.
  std::string value;
  if (!args[placeholder->index].AppendTo(value, placeholder->format)) return false;
  // The width counts UTF-16 units, not bytes. A positive width aligns to the right, a negative one
  // to the left: "ab" becomes "   ab" by "{0,5}" and "ab   " by "{0,-5}".
  size_t width = size_t(std::abs(placeholder->width)), length = Utf16Length(value);
  std::string blanks(length < width ? width - length : 0, ' ');
  result += placeholder->width > 0 ? blanks + value : value + blanks;
  return true;
}

std::string FillIn(std::string_view pattern, std::span<const TextArg> args, bool loose) {
  std::string result;
  result.reserve(pattern.size() + 16 * args.size());
  // Here FormatArgs and FormatArgsLoosely part: the first raises an error, the second leaves the
  // bad part in the text as it stands.
  auto fail = [&](std::string_view part) {
    if (!loose) throw FormatError("Bad placeholder in the text \"" + std::string(pattern) + "\"");
    result += part;
  };
  for (size_t i = 0; i < pattern.size();) {
    char c = pattern[i];
    if (c != '{' && c != '}') {
      size_t next = std::min(pattern.find_first_of("{}", i), pattern.size());
      result += pattern.substr(i, next - i);
      i = next;
    } else if (i + 1 < pattern.size() && pattern[i + 1] == c) {
      // A doubled brace stands for a single one, so "{{0}}" gives "{0}" and no argument is
      // inserted.
      result += c;
      i += 2;
    } else {
      // A placeholder ends at the next closing brace, so its format can't contain one. A single
      // closing brace has no partner and fails, as does an opening brace that is never closed.
      size_t end = c == '{' ? pattern.find('}', i) : std::string_view::npos;
      if (end == std::string_view::npos) {
        fail(pattern.substr(i, 1));
        ++i;
        continue;
      }
      if (!AppendPlaceholder(result, pattern.substr(i + 1, end - i - 1), args))
        fail(pattern.substr(i, end - i + 1));
      i = end + 1;
    }
  }
  return result;
}

// Stores the first character in `code`. Returns its length in bytes, or 0 if it isn't valid UTF-8.
size_t ReadUtf8(std::string_view text, char32_t& code) {
  // The caller must not pass an empty text.
  unsigned char lead = text[0];
  code = lead;
  if (lead < 0x80) return 1;
  size_t length = lead >= 0xF0 ? 4 : lead >= 0xE0 ? 3 : 2;
  // Lead bytes below 0xC2 are continuation bytes or would start an overlong form; those above 0xF4
  // would exceed 0x10FFFF. A character cut off by the end of the text is invalid too.
  if (lead < 0xC2 || lead > 0xF4 || length > text.size()) return 0;
  // Keeps the payload bits of the lead byte. For C3 A9 this is 3, and the loop then makes 3 << 6 |
  // 0x29 = 0xE9.
  code = lead & (0xFF >> (length + 1));
  for (size_t i = 1; i < length; ++i) {
    if ((text[i] & 0xC0) != 0x80) return 0;
    code = code << 6 | (text[i] & 0x3F);
  }
  // Indexed by the length in bytes. A code below its entry was written with more bytes than it
  // needs, which UTF-8 forbids, as it does surrogates.
  static constexpr char32_t smallest[] = {0, 0, 0x80, 0x800, 0x10000};
  bool valid = code >= smallest[length] && code <= 0x10FFFF && (code < 0xD800 || code > 0xDFFF);
  return valid ? length : 0;
}

template <class Take>
void ForEachCharacter(std::string_view text, Take take) {
  while (!text.empty()) take(TakeCharacter(text));
}

}  // namespace

TextArg::TextArg(float value) : _kind(Kind::single), _real(value) {}

// If the text is stored in `_own`, the view must point into the copy's own string, because the
// string in `other` may be destroyed earlier.
TextArg::TextArg(const TextArg& other)
    : _kind(other._kind), _own(other._own), _text(other._own.empty() ? other._text : std::string_view(_own)) {
  _natural = other._natural;
}

bool TextArg::AppendTo(std::string& text, std::string_view format) const {
  if (_kind == Kind::text || (_kind == Kind::enumeration && format.empty())) {
    text += _text;
    return true;  // texts ignore `format`, so it can't be wrong
  }
  // An enumeration with a format gets here as well and is written as a number.
  bool real = _kind == Kind::real || _kind == Kind::single;
  if (format.empty()) {
    // A float is narrowed back first, so that 0.1f gives "0.1" and not "0.10000000149011612".
    text += _kind == Kind::single  ? NumberText(float(_real))
            : real                 ? NumberText(_real)
            : _kind == Kind::whole ? std::to_string(_whole)
                                   : std::to_string(_natural);
    return true;
  }
  double value = real ? _real : _kind == Kind::natural ? double(_natural) : double(_whole);
  char letter = format[0];
  // A standard format is one letter, alone or with a number from 0 to 255, such as "X2". For
  // "#,##0" the rest is no number, so it is treated as a pattern.
  auto digits = format.size() > 1 ? ParseNumber<uint8_t>(format.substr(1)) : std::optional<uint8_t>();
  bool standard = format.size() == 1 || digits;
  if (standard && (letter == 'X' || letter == 'x') && !real) {
    text += HexText(_natural, letter == 'X', digits.value_or(0));
  } else if (standard && (letter == 'D' || letter == 'd') && !real) {
    std::string number = _kind == Kind::natural ? std::to_string(_natural) : std::to_string(_whole);
    size_t begin = number.starts_with('-') ? 1 : 0;
    // Zeros go between the sign and the digits, and the sign isn't counted: -7 by "D4" gives
    // "-0007".
    if (number.size() - begin < digits.value_or(0))
      number.insert(begin, *digits - (number.size() - begin), '0');
    text += number;
  } else if (standard && (letter == 'F' || letter == 'f' || letter == 'N' || letter == 'n')) {
    // Without decimals, integers bypass `value`, since a double can't hold each integer above 2^53
    // exactly. If no number follows the letter, two decimals are shown.
    std::string number = real || digits.value_or(2) > 0
                             ? FixedText(value, digits.value_or(2))
                             : (_kind == Kind::natural ? std::to_string(_natural) : std::to_string(_whole));
    if (letter == 'N' || letter == 'n') GroupThousands(number);
    text += number;
  } else if (format.find_first_of("0#") != std::string_view::npos) {
    text += PatternText(value, format);
  } else {
    // AppendPlaceholder passes this on, and FillIn then treats the placeholder as bad.
    return false;
  }
  return true;
}

std::string FormatArgs(std::string_view pattern, std::span<const TextArg> args) {
  return FillIn(pattern, args, false);
}
std::string FormatArgsLoosely(std::string_view pattern, std::span<const TextArg> args) {
  return FillIn(pattern, args, true);
}

std::string NumberText(double value) { return ShortestText(value); }
std::string NumberText(float value) { return ShortestText(value); }

// Succeeds only if the whole trimmed text is one number in the range of T: "12a" fails, and so
// does "300" as a uint8_t. For float and double it also reads "NaN" and "Infinity", as NumberText
// writes them.
template <class T>
std::optional<T> ParseNumber(std::string_view text) {
  text = Trim(text);
  // std::from_chars doesn't accept a plus. It stays in front of a minus, so that "+-5" fails.
  if (text.starts_with('+') && text.size() > 1 && text[1] != '-') text.remove_prefix(1);
  T value{};
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  if (text.empty() || error != std::errc() || end != text.data() + text.size()) return std::nullopt;
  return value;
}
// The template's body is visible only here, so other files can link only to the types listed. A
// further type needs its own line.
template std::optional<int8_t> ParseNumber(std::string_view);
template std::optional<uint8_t> ParseNumber(std::string_view);
template std::optional<int16_t> ParseNumber(std::string_view);
template std::optional<uint16_t> ParseNumber(std::string_view);
template std::optional<int32_t> ParseNumber(std::string_view);
template std::optional<uint32_t> ParseNumber(std::string_view);
template std::optional<int64_t> ParseNumber(std::string_view);
template std::optional<uint64_t> ParseNumber(std::string_view);
template std::optional<float> ParseNumber(std::string_view);
template std::optional<double> ParseNumber(std::string_view);

// Changes only ASCII letters, whatever the locale. The bytes of longer UTF-8 characters lie
// outside the range and stay intact.
static char Lowered(char c) { return c >= 'A' && c <= 'Z' ? char(c + 32) : c; }
static char Raised(char c) { return c >= 'a' && c <= 'z' ? char(c - 32) : c; }

bool EqualsIgnoreCase(std::string_view a, std::string_view b) {
  // The sizes are compared first because std::equal reads as many characters from `b` as `a` has.
  return a.size() == b.size() &&
         std::equal(a.begin(), a.end(), b.begin(), [](char x, char y) { return Lowered(x) == Lowered(y); });
}

std::string ToLower(std::string_view text) {
  std::string result(text);
  std::transform(result.begin(), result.end(), result.begin(), Lowered);
  return result;
}

std::string ToUpper(std::string_view text) {
  std::string result(text);
  std::transform(result.begin(), result.end(), result.begin(), Raised);
  return result;
}

// Returns a view into `text`, which must outlive it.
std::string_view Trim(std::string_view text) {
  size_t begin = text.find_first_not_of(" \t\r\n");
  if (begin == std::string_view::npos) return {};
  return text.substr(begin, text.find_last_not_of(" \t\r\n") - begin + 1);
}

std::vector<std::string> Split(std::string_view text, char separator) {
  std::vector<std::string> parts;
  // The "<=" yields the empty part after a final separator: "a;" gives "a" and "". An empty text
  // gives one empty part, so the result is never empty.
  for (size_t begin = 0; begin <= text.size();) {
    size_t end = std::min(text.find(separator, begin), text.size());
    parts.emplace_back(text.substr(begin, end - begin));
    begin = end + 1;
  }
  return parts;
}

std::string Join(std::span<const std::string> parts, std::string_view separator) {
  std::string text;
  for (size_t i = 0; i < parts.size(); ++i) {
    if (i > 0) text += separator;
    text += parts[i];
  }
  return text;
}

std::string ReplaceAll(std::string_view text, std::string_view from, std::string_view to) {
  // An empty `from` would be found at each position without moving on, and the loop would not end.
  if (from.empty()) return std::string(text);
  std::string result;
  for (size_t begin = 0;;) {
    size_t found = text.find(from, begin);
    // After the last match `found` is npos, and substr cuts the excessive length to the rest of
    // the text.
    result += text.substr(begin, found - begin);
    if (found == std::string_view::npos) return result;
    result += to;
    // Continues after the match in the source, so `to` isn't searched: replacing "a" by "aa" ends.
    begin = found + from.size();
  }
}

char32_t TakeCharacter(std::string_view& text) {
  char32_t code;
  size_t length = ReadUtf8(text, code);
  // An invalid byte is skipped alone and yields the replacement character. So each call shortens
  // the text, and reading resumes at the next valid character. The text must not be empty.
  text.remove_prefix(length ? length : 1);
  return length ? code : char32_t(0xFFFD);
}

void AppendCharacter(std::string& text, char32_t code) {
  if (code < 0x80) {
    text += char(code);
  } else if (code < 0x800) {
    text += {char(0xC0 | code >> 6), char(0x80 | (code & 0x3F))};
  } else if (code < 0x10000) {
    // The lead byte holds the top 4 bits, the others 6 each: 0x20AC becomes E2 82 AC.
    text += {char(0xE0 | code >> 12), char(0x80 | (code >> 6 & 0x3F)), char(0x80 | (code & 0x3F))};
  } else {
    text += {char(0xF0 | code >> 18), char(0x80 | (code >> 12 & 0x3F)), char(0x80 | (code >> 6 & 0x3F)),
             char(0x80 | (code & 0x3F))};
  }
}

// Gives the size of ToUtf16's result without building it. Characters above 0xFFFF take two units.
size_t Utf16Length(std::string_view text) {
  size_t length = 0;
  ForEachCharacter(text, [&](char32_t code) { length += code > 0xFFFF ? 2 : 1; });
  return length;
}

std::u16string ToUtf16(std::string_view text) {
  std::u16string units;
  // Enough for any input, since no character has more UTF-16 units than UTF-8 bytes.
  units.reserve(text.size());
  ForEachCharacter(text, [&](char32_t code) {
    if (code > 0xFFFF) {
      // Splits the 20 bits above 0x10000 into two halves: 0x1F600 leaves 0xF600, which gives D83D
      // and DE00.
      units += char16_t(0xD800 + ((code - 0x10000) >> 10));
      units += char16_t(0xDC00 + ((code - 0x10000) & 0x3FF));
    } else {
      units += char16_t(code);
    }
  });
  return units;
}

std::string FromUtf16(std::u16string_view text) {
  std::string result;
  result.reserve(text.size());
  for (size_t i = 0; i < text.size(); ++i) {
    char32_t code = text[i];
    bool leads = code >= 0xD800 && code < 0xDC00;
    // Joins a leading surrogate with the trailing one after it, and `++i` consumes that second
    // unit. A surrogate without its partner becomes the replacement character.
    if (leads && i + 1 < text.size() && text[i + 1] >= 0xDC00 && text[i + 1] < 0xE000)
      code = 0x10000 + ((code - 0xD800) << 10) + (text[++i] - 0xDC00);
    else if (code >= 0xD800 && code < 0xE000)
      code = 0xFFFD;
    AppendCharacter(result, code);
  }
  return result;
}

// Returns the longest beginning of at most `bytes` bytes that doesn't split a character: "é!" cut
// to 1 byte is empty, cut to 2 it is "é". It also stops before the first invalid byte.
std::string_view CutUtf8(std::string_view text, size_t bytes) {
  size_t end = 0;
  for (char32_t code; end < text.size();) {
    size_t length = ReadUtf8(text.substr(end), code);
    if (length == 0 || end + length > bytes) break;
    end += length;
  }
  return text.substr(0, end);
}

}  // namespace base
