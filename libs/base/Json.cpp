/*
 * Reads and writes JSON text, either piece by piece or as a whole tree of Json values. JsonReader
 * moves `_at` through the text: Peek guesses the kind of the next value from its first characters,
 * and the Read methods check and consume it. Begin calls are followed by NextKey or NextItem until
 * these return false, with one value read or skipped after each true. Failures go through Fail,
 * which throws with the line, column and path of `_valueAt`. JsonWriter appends to a string and
 * sets commas and indentation itself, and Json::Read and Json::Write connect the two with the
 * tree.
 */
#include "libs/base/Json.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstring>

#include "libs/base/Numbers.h"
#include "libs/base/Text.h"

namespace base {
namespace {

// Levels of nesting: hostile texts must not exhaust the stack. What lies deeper than `deepestValue` in a Json
// value is read as null, so that one player's data can't make a whole message unreadable.
constexpr int deepest = 500, deepestValue = 400;

bool IsBlank(char c) { return c == ' ' || c == '\n' || c == '\t' || c == '\r'; }
bool IsDigit(char c) { return c >= '0' && c <= '9'; }

// Returns JsonKind::whole or JsonKind::real, or JsonKind::null if the text isn't a JSON number.
JsonKind KindOfNumber(std::string_view text) {
  size_t i = text.starts_with('-') ? 1 : 0;
  auto digits = [&] {
    size_t begin = i;
    while (i < text.size() && IsDigit(text[i])) ++i;
    return i - begin;
  };
  bool zero = i < text.size() && text[i] == '0';
  size_t whole = digits();
  // A leading zero must stand alone: "0" and "-0" are numbers, but "007" has three digits after
  // `zero` was set and is none.
  if (whole == 0 || (zero && whole > 1)) return JsonKind::null;
  if (i == text.size()) return JsonKind::whole;
  if (text[i] == '.') {
    ++i;
    if (digits() == 0) return JsonKind::null;
  }
  if (i < text.size() && (text[i] == 'e' || text[i] == 'E')) {
    ++i;
    if (i < text.size() && (text[i] == '+' || text[i] == '-')) ++i;
    if (digits() == 0) return JsonKind::null;
  }
  return i == text.size() ? JsonKind::real : JsonKind::null;
}

constexpr std::string_view replacement = "\uFFFD";  // replaces each byte that isn't valid UTF-8

// The length in bytes of the text's first character, which must not be ASCII. 0 if it isn't valid UTF-8.
size_t CharacterLength(std::string_view text) {
  std::string_view rest = text;
  TakeCharacter(rest);
  size_t length = text.size() - rest.size();
  return length > 1 ? length : 0;
}

// The length of the comment that the text begins with; 0 when there is none.
size_t CommentLength(std::string_view text) {
  // The line break isn't part of the comment; SkipBlanks takes it as a blank. Without one, `find`
  // gives npos and the comment runs to the end of the text.
  if (text.starts_with("//")) return std::min(text.find('\n'), text.size());
  const size_t end = text.starts_with("/*") ? text.find("*/", 2) : text.npos;
  return end == text.npos ? 0 : end + 2;
}

}  // namespace

// ---- reading

void JsonReader::SkipBlanks() {
  while (_at < _text.size()) {
    if (IsBlank(_text[_at])) {
      ++_at;
    } else if (size_t length = _mode == relaxed ? CommentLength(_text.substr(_at)) : 0) {
      _at += length;
    } else {
      return;
    }
  }
}

void JsonReader::Expect(char c) {
  SkipBlanks();
  if (_at >= _text.size() || _text[_at] != c) {
    _valueAt = _at;
    Fail(std::string("expected '") + c + "'");
  }
  ++_at;
}

// Only looks ahead: apart from blanks, nothing is consumed. The answer is a guess that the reading
// method must confirm, since "nope" counts as null and "x" as whole here.
JsonKind JsonReader::Peek() {
  SkipBlanks();
  _valueAt = _at;
  if (_at >= _text.size()) Fail("the text ends where a value should be");
  switch (_text[_at]) {
    case '{':
      return JsonKind::object;
    case '[':
      return JsonKind::array;
    case '"':
      return JsonKind::text;
    case 't':
    case 'f':
      return JsonKind::boolean;
    case 'n':
      return JsonKind::null;
    default:
      break;
  }
  // In "-12.5", `end` starts behind the minus sign, passes 12 and stops at the point, so the
  // number is real. In "12]" it stops at the bracket, so the number is whole.
  size_t end = _at + 1;
  while (end < _text.size() && IsDigit(_text[end])) ++end;
  bool real = end < _text.size() && (_text[end] == '.' || _text[end] == 'e' || _text[end] == 'E');
  return real ? JsonKind::real : JsonKind::whole;
}

void JsonReader::Enter(char bracket) {
  SkipBlanks();
  _valueAt = _at;
  if (_at >= _text.size() || _text[_at] != bracket)
    Fail(bracket == '{' ? "expected an object" : "expected a list");
  ++_at;
  _first = true;
  if (++_depth > deepest) Fail("nested too deeply");
}

// Moves to the next entry, or past the closing bracket. For "[1, 2]" the first call finds `_first`
// set and needs no comma, the second takes the comma, and the third takes the bracket and returns
// false. `_first` is false after any call, so when an inner list ends, the outer one expects a
// comma again.
bool JsonReader::NextEntry(char end) {
  SkipBlanks();
  bool first = std::exchange(_first, false);
  if (!first && _at < _text.size() && _text[_at] == ',') {
    ++_at;
    // In "[1,]" the bracket is left where a value should be, and the attempt to read that value
    // fails.
    if (_mode == strict) return true;
    // In relaxed texts, a comma may stand before the closing bracket: [1, 2,]
    SkipBlanks();
    if (_at >= _text.size() || _text[_at] != end) return true;
  }
  if (_at < _text.size() && _text[_at] == end) {
    ++_at;
    --_depth;
    return false;
  }
  if (!first) {
    _valueAt = _at;
    Fail(std::string("expected ',' or '") + end + "'");
  }
  return true;
}

void JsonReader::BeginObject() { Enter('{'); }
// `key` may point into `_unescaped`, which the next text with an escape overwrites. Copy it before
// reading the value if it is needed later.
bool JsonReader::NextKey(std::string_view& key) {
  if (!NextEntry('}')) return false;
  key = ReadText();
  Expect(':');
  return true;
}

void JsonReader::BeginArray() { Enter('['); }
bool JsonReader::NextItem() { return NextEntry(']'); }

// Returns false without consuming a value if something else follows, so a caller can try this
// first and then read the value it expects.
bool JsonReader::TakeNull() {
  if (Peek() != JsonKind::null) return false;
  if (_text.substr(_at, 4) != "null") Fail("expected a value");
  _at += 4;
  return true;
}

// Accepts more than the two words: a whole number is true unless it is 0, and a quoted "True"
// counts as well. A real number such as 1.0 fails.
bool JsonReader::ReadBool() {
  JsonKind kind = Peek();
  if (kind == JsonKind::boolean) {
    for (std::string_view word : {"true", "false"}) {
      if (_text.substr(_at, word.size()) != word) continue;
      _at += word.size();
      return word == "true";
    }
  }
  if (kind == JsonKind::whole) return ReadWhole() != 0;
  if (kind == JsonKind::text) {
    std::string_view text = ReadText();
    if (EqualsIgnoreCase(text, "true")) return true;
    if (EqualsIgnoreCase(text, "false")) return false;
  }
  Fail("expected true or false");
}

// Returns the characters of a number, or the trimmed content of a quoted text, so "12" in quotes
// is read like 12. The form isn't checked here: the result may be empty or "1-2", and callers must
// test it.
std::string_view JsonReader::ReadNumber() {
  JsonKind kind = Peek();
  if (kind == JsonKind::text) return Trim(ReadText());
  size_t begin = _at;
  while (_at < _text.size() && (IsDigit(_text[_at]) || std::strchr("+-.eE", _text[_at]))) {
    // `strchr` also finds the zero at the end of its list, so a zero byte in the text would
    // otherwise count as part of the number.
    if (_text[_at] == '\0') break;
    ++_at;
  }
  return _text.substr(begin, _at - begin);
}

int64_t JsonReader::ReadWhole() {
  std::string_view text = ReadNumber();
  // Nearly all numbers are short, so their digits are read without a check for overflow.
  if (text.size() < 18 && !text.empty()) {
    // At most 17 digits get here, so `value` stays below 10^17 and can't overflow. For "-120" it
    // goes through 1, 12 and 120 and is then negated. Other forms, such as "1e3", stop the loop
    // and are handled below.
    size_t i = text[0] == '-' ? 1 : 0;
    int64_t value = 0;
    bool valid = i < text.size() && (text[i] != '0' || text.size() == i + 1);
    for (; valid && i < text.size(); ++i) {
      valid = IsDigit(text[i]);
      value = value * 10 + (text[i] - '0');
    }
    if (valid) return text[0] == '-' ? -value : value;
  }
  int64_t value = 0;
  JsonKind kind = KindOfNumber(text);
  if (kind == JsonKind::whole) {
    if (std::from_chars(text.data(), text.data() + text.size(), value).ec == std::errc()) return value;
    Fail("the number is too large");
  }
  // 0.5 stands for failure, because the test for a whole number then refuses it. "1e3" passes as
  // 1000, while "2.5" fails.
  double real = kind == JsonKind::real ? ParseNumber<double>(text).value_or(0.5) : 0.5;
  // The limit lies just below 2^63, about 9.22e18, so the conversion to int64_t can't overflow.
  if (real != std::floor(real) || std::abs(real) > 9e18) Fail("expected a whole number");
  return int64_t(real);
}

uint64_t JsonReader::ReadNatural() {
  std::string_view text = ReadNumber();
  uint64_t value = 0;
  if (KindOfNumber(text) == JsonKind::whole && !text.starts_with('-') &&
      std::from_chars(text.data(), text.data() + text.size(), value).ec == std::errc())
    return value;
  // Here -1 stands for failure. A whole number that didn't fit above also gets it, so
  // 20000000000000000000 is refused rather than rounded. The limit of 1.8e19 keeps the conversion
  // below 2^64.
  double real = KindOfNumber(text) == JsonKind::real ? ParseNumber<double>(text).value_or(-1) : -1;
  if (real < 0 || real != std::floor(real) || real > 1.8e19)
    Fail("expected a whole number that is not negative");
  return uint64_t(real);
}

double JsonReader::ReadReal() {
  std::string_view text = ReadNumber();
  if (KindOfNumber(text) != JsonKind::null)
    if (std::optional<double> value = ParseNumber<double>(text)) return *value;
  Fail("expected a number");
}

// Returns a view into `_text` as long as the content can be used as it stands. At the first escape
// or invalid byte, ReadEscapedText takes over and builds a copy. That view lasts only until the
// next such text is read.
std::string_view JsonReader::ReadText() {
  SkipBlanks();
  _valueAt = _at;
  if (_at >= _text.size() || _text[_at] != '"') Fail("expected a text");
  size_t begin = ++_at;
  while (_at < _text.size()) {
    unsigned char c = _text[_at];
    if (c == '"') return _text.substr(begin, _at++ - begin);
    if (c == '\\') return ReadEscapedText(begin);
    // Control characters are allowed in relaxed texts: other tools leave tabs and line breaks as they are.
    if (c < 0x20 && _mode == strict) Fail("a line break or control character inside a text");
    size_t length = c < 0x80 ? 1 : CharacterLength(_text.substr(_at));
    if (length == 0) return ReadEscapedText(begin);
    _at += length;
  }
  Fail("the text never ends");
}

std::string_view JsonReader::ReadEscapedText(size_t begin) {
  // Starts with the part that ReadText has already accepted; `_at` stands on the first character
  // that needs work.
  _unescaped.assign(_text.substr(begin, _at - begin));
  while (_at < _text.size()) {
    char c = _text[_at++];
    if (c == '"') return _unescaped;
    if (static_cast<unsigned char>(c) < 0x20 && _mode == strict)
      Fail("a line break or control character inside a text");
    if (static_cast<unsigned char>(c) >= 0x80) {
      // `_at` is already one past the first byte. A character of three bytes therefore moves it on
      // by two more, while an invalid byte is replaced alone and reading goes on with the next
      // one.
      size_t length = CharacterLength(_text.substr(_at - 1));
      _unescaped += length ? _text.substr(_at - 1, length) : replacement;
      if (length) _at += length - 1;
      continue;
    }
    if (c != '\\') {
      _unescaped += c;
      continue;
    }
    char escape = _at < _text.size() ? _text[_at++] : '\0';
    // Both lists have the same order: 'n' is at index 5 in `letters`, and index 5 of `meanings` is
    // the line break.
    static constexpr std::string_view letters = "\"\\/bfnrt", meanings = "\"\\/\b\f\n\r\t";
    if (size_t known = letters.find(escape); escape && known != std::string_view::npos) {
      _unescaped += meanings[known];
    } else if (escape == 'u') {
      char16_t units[2] = {char16_t(ReadHex4()), 0};
      size_t count = 1;
      // Characters above U+FFFF are written as two escapes: D83D and DE00 together give U+1F600.
      // If the second escape isn't a low surrogate, `_at` goes back, so that the loop reads it
      // again as a character of its own.
      if (units[0] >= 0xD800 && units[0] < 0xDC00 && _text.substr(_at, 2) == "\\u") {
        size_t back = _at;
        _at += 2;
        units[1] = char16_t(ReadHex4());
        if (units[1] >= 0xDC00 && units[1] < 0xE000)
          count = 2;
        else
          _at = back;
      }
      _unescaped += FromUtf16({units, count});
    } else {
      Fail("unknown escape inside a text");
    }
  }
  Fail("the text never ends");
}

char32_t JsonReader::ReadHex4() {
  uint32_t value = 0;
  std::string_view digits = _text.substr(std::min(_at, _text.size()), 4);
  auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), value, 16);
  // `from_chars` stops at the first character that isn't a hexadecimal digit, so "12G4" is refused
  // by the comparison of `end`, and a text that ends too early by the size.
  if (digits.size() < 4 || error != std::errc() || end != digits.data() + 4)
    Fail("expected four hexadecimal digits");
  _at += 4;
  return value;
}

// Isn't recursive, so it can skip any depth.
void JsonReader::Skip() {
  // Enter counts up and fails beyond `deepest`. Setting `_depth` back to this value after each
  // step keeps that limit from applying here, and leaves the count right for the caller. In
  // {"a":[1,2]}, `isObject` grows to two entries; after the 2, NextItem and then NextKey return
  // false, both entries are dropped, and the loop ends.
  const int depth = _depth;
  std::vector<bool> isObject;  // for each object and list around the current value
  std::string_view key;
  do {
    const JsonKind kind = Peek();
    if (kind == JsonKind::object || kind == JsonKind::array) {
      Enter(kind == JsonKind::object ? '{' : '[');
      isObject.push_back(kind == JsonKind::object);
    } else if (kind == JsonKind::text) {
      ReadText();
    } else if (kind == JsonKind::boolean) {
      ReadBool();
    } else if (!TakeNull() && KindOfNumber(ReadNumber()) == JsonKind::null) {
      Fail("expected a value");
    }
    while (!isObject.empty() && !(isObject.back() ? NextKey(key) : NextItem())) isObject.pop_back();
    _depth = depth;
  } while (!isObject.empty());
}

std::string_view JsonReader::ReadRaw() {
  // Moves `_at` past blanks and comments, so that the result begins with the value itself.
  Peek();
  size_t begin = _at;
  Skip();
  return _text.substr(begin, _at - begin);
}

void JsonReader::ExpectEnd() {
  SkipBlanks();
  _valueAt = _at;
  if (_at < _text.size()) Fail("something follows the end of the value");
}

void JsonReader::Fail(std::string_view message) {
  std::string_view before = _text.substr(0, std::min(_valueAt, _text.size()));
  int line = 1 + int(std::count(before.begin(), before.end(), '\n'));
  size_t lineStart = before.rfind('\n') + 1;  // 0 in the first line
  std::string path = PathTo(_valueAt);
  throw JsonError(Format("line {0}, column {1}{2}: {3}", line, before.size() - lineStart + 1,
                         path.empty() ? "" : ", at " + path, message),
                  line);
}

// The path of keys to `offset`. Reads the text again: errors are rare, so the path isn't kept while reading.
std::string JsonReader::PathTo(size_t offset) const {
  struct Step {
    bool object;
    int index = 0;
    std::string key;
  };
  std::vector<Step> steps;
  std::string lastText;
  // Texts are passed over whole, so brackets and commas inside them don't count. For {"a": [1,
  // {"b": x with the error at x, the steps are key a, index 1 and key b, which gives "a[1].b".
  for (size_t i = 0; i < std::min(offset, _text.size()); ++i) {
    char c = _text[i];
    if (c == '"') {
      size_t begin = ++i;
      while (i < _text.size() && _text[i] != '"') i += _text[i] == '\\' ? 2 : 1;
      lastText = _text.substr(begin, std::min(i, _text.size()) - begin);
    } else if (c == '{' || c == '[') {
      steps.push_back({c == '{', 0, {}});
    } else if ((c == '}' || c == ']') && !steps.empty()) {
      steps.pop_back();
    } else if (c == ':' && !steps.empty()) {
      // Only a colon turns the last text into a key, so a text that is a value never enters the
      // path.
      steps.back().key = lastText;
    } else if (c == ',' && !steps.empty()) {
      ++steps.back().index;
      steps.back().key.clear();
    } else if (size_t length = _mode == relaxed ? CommentLength(_text.substr(i)) : 0) {
      // One less than the length, because the loop itself adds one.
      i += length - 1;
    }
  }
  std::string path;
  for (const Step& step : steps) {
    if (!step.object)
      path += "[" + std::to_string(step.index) + "]";
    else if (!step.key.empty())
      path += (path.empty() ? "" : ".") + step.key;
  }
  return path;
}

// ---- writing

void JsonWriter::NewLine() {
  if (_indent == 0) return;
  _text += '\n';
  _text.append(size_t(_depth * _indent), ' ');
}

// Runs before each key and value. In {"a":1,"b":2} the 1 comes after a key and adds nothing, while
// the key b finds `_first` false and gets the comma. At depth 0 there is neither comma nor line
// break.
void JsonWriter::Separate() {
  if (std::exchange(_afterKey, false)) return;
  if (_depth > 0) {
    if (!_first) _text += ',';
    NewLine();
  }
  _first = false;
}

void JsonWriter::Begin(char bracket) {
  Separate();
  _text += bracket;
  ++_depth;
  _first = true;
}

void JsonWriter::End(char bracket) {
  // Counted down first, so that the bracket is indented like the line that opened it. If `_first`
  // is still set, the brackets are empty and stay together as {} or []. Clearing it makes the next
  // entry outside get its comma.
  --_depth;
  if (!std::exchange(_first, false)) NewLine();
  _text += bracket;
}

void JsonWriter::Key(std::string_view key) {
  Separate();
  Quote(key);
  _text += _indent ? ": " : ":";
  _afterKey = true;
}

// `json` must be one complete JSON value: it is inserted without a check.
void JsonWriter::Raw(std::string_view json) {
  Separate();
  _text += json;
}

void JsonWriter::Whole(int64_t value) {
  // The longest values have 20 characters, such as -9223372036854775808, so `to_chars` can't run
  // out of space.
  char buffer[24];
  Raw({buffer, std::to_chars(buffer, buffer + sizeof buffer, value).ptr});
}

void JsonWriter::Unsigned(uint64_t value) {
  char buffer[24];
  Raw({buffer, std::to_chars(buffer, buffer + sizeof buffer, value).ptr});
}

void JsonWriter::Real(double value) {
  // JSON has no form for infinity or NaN, so they become null.
  if (!std::isfinite(value)) return Null();
  std::string text = NumberText(value);
  // Keeps the kind when the text is read again: Peek would take "2" for a whole number, but "2.0"
  // is real.
  if (text.find_first_of(".E") == std::string::npos) text += ".0";
  Raw(text);
}

void JsonWriter::Real(float value) {
  if (!std::isfinite(value)) return Null();
  std::string text = NumberText(value);
  if (text.find_first_of(".E") == std::string::npos) text += ".0";
  Raw(text);
}

void JsonWriter::Text(std::string_view value) {
  Separate();
  Quote(value);
}

void JsonWriter::Quote(std::string_view value) {
  _text += '"';
  // Start of the part that isn't copied yet. For a"b, the quote at index 1 causes "a" to be copied
  // and `plain` to become 2; then the escape follows, and the end of the method adds "b". Valid
  // characters beyond ASCII stay in that part unchanged.
  size_t plain = 0;
  for (size_t i = 0; i < value.size(); ++i) {
    unsigned char c = value[i];
    if (c >= 0x20 && c < 0x80 && c != '"' && c != '\\') continue;
    if (size_t length = c < 0x80 ? 0 : CharacterLength(value.substr(i))) {
      i += length - 1;
      continue;
    }
    _text += value.substr(plain, i - plain);
    plain = i + 1;
    static constexpr std::string_view known = "\"\\\b\f\n\r\t", letters = "\"\\bfnrt";
    if (c >= 0x80)
      _text += replacement;
    else if (size_t place = known.find(char(c)); place != std::string_view::npos)
      _text += {'\\', letters[place]};
    else
      _text += Format("\\u{0:x4}", c);
  }
  _text += value.substr(plain);
  _text += '"';
}

// ---- the class Json

Json::Json() = default;
Json::Json(const Json&) = default;
Json::Json(Json&&) noexcept = default;
Json& Json::operator=(const Json&) = default;
Json& Json::operator=(Json&&) noexcept = default;
Json::~Json() = default;

bool Json::operator==(const Json& other) const { return _value == other._value; }

Json::Json(std::nullptr_t) {}
Json::Json(bool value) : _value(value) {}
Json::Json(int64_t value) : _value(value) {}
Json::Json(double value) : _value(value) {}
Json::Json(const char* text) : _value(std::string(text)) {}
Json::Json(std::string_view text) : _value(std::string(text)) {}
Json::Json(std::string text) : _value(std::move(text)) {}
Json::Json(Array items) : _value(std::move(items)) {}
Json::Json(Object members) : _value(std::move(members)) {}
Json::Json(uint64_t value) {
  // Numbers that fit are kept as int64_t, whichever constructor they come through. Otherwise 5 and
  // an unsigned 5 would be different alternatives of `_value` and compare as unequal.
  if (value <= uint64_t(INT64_MAX))
    _value = int64_t(value);
  else
    _value = value;
}

Json Json::Parse(std::string_view text, JsonReader::Mode mode) {
  JsonReader in(text, mode);
  Json value = Read(in);
  // Without this, a text such as "1 2" would be accepted as 1.
  in.ExpectEnd();
  return value;
}

namespace {

Json ReadValue(JsonReader& in, int levels) {
  if (levels < 0) {
    // The value must still be consumed, or the enclosing list or object couldn't find its next
    // comma. Skip also checks its form, so a broken text fails at this depth too.
    in.Skip();
    return {};
  }
  switch (in.Peek()) {
    case JsonKind::null:
      in.TakeNull();
      return {};
    case JsonKind::boolean:
      return in.ReadBool();
    case JsonKind::real:
      return in.ReadReal();
    case JsonKind::text:
      return in.ReadText();
    case JsonKind::whole: {
      // A whole number that needs more than 64 bits becomes a double.
      std::string_view digits = in.ReadRaw();
      // The narrowest type comes first: 9223372036854775808 is one too large for int64_t and
      // becomes uint64_t, and 18446744073709551616 needs a double, which may round.
      if (auto whole = ParseNumber<int64_t>(digits)) return *whole;
      if (auto natural = ParseNumber<uint64_t>(digits)) return *natural;
      if (auto real = ParseNumber<double>(digits)) return *real;
      in.Fail("the number is too large");
    }
    case JsonKind::array: {
      Json::Array items;
      for (in.BeginArray(); in.NextItem();) items.push_back(ReadValue(in, levels - 1));
      return items;
    }
    case JsonKind::object: {
      Json::Object members;
      std::string_view key;
      for (in.BeginObject(); in.NextKey(key);) {
        // Copied before the value is read, because an escaped text in the value would overwrite
        // what `key` points to.
        std::string name(key);
        members.Set(std::move(name), ReadValue(in, levels - 1));
      }
      return members;
    }
  }
  return {};
}

}  // namespace

Json Json::Read(JsonReader& in) { return ReadValue(in, deepestValue); }

void Json::Write(JsonWriter& out) const {
  struct Writer {
    JsonWriter& out;
    void operator()(std::monostate) { out.Null(); }
    void operator()(bool value) { out.Bool(value); }
    void operator()(int64_t value) { out.Whole(value); }
    void operator()(uint64_t value) { out.Unsigned(value); }
    void operator()(double value) { out.Real(value); }
    void operator()(const std::string& value) { out.Text(value); }
    void operator()(const Array& items) {
      out.BeginArray();
      for (const Json& item : items) item.Write(out);
      out.EndArray();
    }
    void operator()(const Object& members) {
      out.BeginObject();
      for (const auto& [key, value] : members) {
        out.Key(key);
        value.Write(out);
      }
      out.EndObject();
    }
  };
  std::visit(Writer{out}, _value);
}

std::string Json::ToText(int indent) const {
  std::string text;
  JsonWriter out(text, indent);
  Write(out);
  return text;
}

JsonKind Json::kind() const {
  // Indexed by the position of the alternative in `_value`, so both must keep the same order.
  // int64_t and uint64_t are both reported as whole.
  static constexpr JsonKind kinds[] = {JsonKind::null, JsonKind::boolean, JsonKind::whole, JsonKind::whole,
                                       JsonKind::real, JsonKind::text,    JsonKind::array, JsonKind::object};
  return kinds[_value.index()];
}

bool Json::AsBool(bool otherwise) const {
  const bool* value = std::get_if<bool>(&_value);
  return value ? *value : otherwise;
}

int64_t Json::AsWhole(int64_t otherwise) const {
  if (auto* whole = std::get_if<int64_t>(&_value)) return *whole;
  // The constructor keeps only numbers above INT64_MAX as uint64_t, so the nearest possible result
  // is returned.
  if (std::holds_alternative<uint64_t>(_value)) return INT64_MAX;
  if (auto* real = std::get_if<double>(&_value)) return ToInt64(*real);
  return otherwise;
}

double Json::AsReal(double otherwise) const {
  // Whole numbers beyond 2^53 may be rounded by the conversion.
  if (auto* whole = std::get_if<int64_t>(&_value)) return double(*whole);
  if (auto* natural = std::get_if<uint64_t>(&_value)) return double(*natural);
  if (auto* real = std::get_if<double>(&_value)) return *real;
  return otherwise;
}

const std::string& Json::AsText(const std::string& otherwise) const {
  const std::string* value = std::get_if<std::string>(&_value);
  return value ? *value : otherwise;
}

const Json::Array& Json::items() const {
  const Array* items = std::get_if<Array>(&_value);
  return items ? *items : Nothing<Array>();
}

const Json::Object& Json::members() const {
  const Object* members = std::get_if<Object>(&_value);
  return members ? *members : Nothing<Object>();
}

// A missing key doesn't throw, nor does a value that is no object. So lookups can be chained, as
// in value["a"][3]["b"], without a test after each step.
const Json& Json::operator[](std::string_view key) const {
  const Json* member = members().Find(key);
  return member ? *member : Nothing<Json>();
}

const Json& Json::operator[](size_t index) const {
  return index < items().size() ? items()[index] : Nothing<Json>();
}

Json& Json::Member(std::string_view key) {
  // Null turns into an object on the first use, so a tree can be built from an empty Json. A value
  // of another kind isn't replaced: membersToChange throws.
  if (isNull()) _value = Object();
  return membersToChange()[key];
}

Json& Json::Append(Json item) {
  if (isNull()) _value = Array();
  return itemsToChange().emplace_back(std::move(item));
}

Json::Array& Json::itemsToChange() {
  if (Array* items = std::get_if<Array>(&_value)) return *items;
  throw InvalidCastError("The JSON value is no list");
}

Json::Object& Json::membersToChange() {
  if (Object* members = std::get_if<Object>(&_value)) return *members;
  throw InvalidCastError("The JSON value is no object");
}

}  // namespace base
