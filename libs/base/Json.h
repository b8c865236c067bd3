#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "libs/base/Enums.h"
#include "libs/base/Errors.h"
#include "libs/base/OrderedMap.h"

namespace base {

ENUM(JsonKind, uint8_t, null, boolean, whole, real, text, array, object)

// A JSON text is invalid, or contains another kind of value than the reader expected. The message contains
// the line, the column and the path of keys.
class JsonError : public FormatError {
 public:
  JsonError(std::string message, int line, std::source_location place = std::source_location::current())
      : FormatError(std::move(message), {}, place), _line(line) {}
  int line() const { return _line; }

 private:
  int _line;
};

// Reads a JSON text from front to back without building a Json value. Records are read with this class. The
// text must outlive the reader. If the text doesn't continue with what a function reads, the function raises
// a JsonError.
class JsonReader {
 public:
  // Use `relaxed` for files that people or other tools have written. This mode also accepts // and /* */
  // comments, trailing commas, and tabs, line breaks and other control characters inside texts.
  enum Mode { strict, relaxed };
  explicit JsonReader(std::string_view text, Mode mode = strict) : _text(text), _mode(mode) {}

  JsonKind Peek();

  // To read an object, write `for (in.BeginObject(); in.NextKey(key);)`, and read one value in each pass of
  // the loop. The key is valid until the next text is read.
  void BeginObject();
  bool NextKey(std::string_view& key);
  // To read an array, write `for (in.BeginArray(); in.NextItem();)`, and read one item in each pass of the
  // loop.
  void BeginArray();
  bool NextItem();

  // Single values. A text is valid until the next one is read. Some servers write numbers as texts, or whole
  // numbers with a fraction of 0: these are read as well.
  bool TakeNull();  // returns false and reads nothing if the next value isn't null
  bool ReadBool();
  int64_t ReadWhole();
  uint64_t ReadNatural();
  double ReadReal();
  std::string_view ReadText();

  // How many bytes of the text were read so far.
  size_t position() const { return _at; }
  void Skip();
  // The text of the next value, unchanged.
  std::string_view ReadRaw();
  // Raises an error if anything but blanks follows.
  void ExpectEnd();

  // Raises a JsonError that names the place of the last value that was read, or looked at with Peek.
  [[noreturn]] void Fail(std::string_view message);

 private:
  void SkipBlanks();
  void Expect(char c);
  void Enter(char bracket);
  bool NextEntry(char end);
  std::string_view ReadNumber();
  std::string_view ReadEscapedText(size_t begin);
  char32_t ReadHex4();
  std::string PathTo(size_t offset) const;

  std::string_view _text;
  size_t _at = 0;
  size_t _valueAt = 0;
  Mode _mode;
  bool _first = false;  // no entry of the innermost object or array was read yet
  int _depth = 0;
  std::string _unescaped;
};

// Writes a JSON text. Each call adds the next part, and a comma before it if one is needed.
class JsonWriter {
 public:
  // `indent` is the number of spaces for each level of nesting. If it is 0, the whole text is on one line.
  explicit JsonWriter(std::string& text, int indent = 0) : _text(text), _indent(indent) {}

  void BeginObject() { Begin('{'); }
  void EndObject() { End('}'); }
  void BeginArray() { Begin('['); }
  void EndArray() { End(']'); }
  void Key(std::string_view key);

  void Null() { Raw("null"); }
  void Bool(bool value) { Raw(value ? "true" : "false"); }
  void Whole(int64_t value);
  void Unsigned(uint64_t value);
  void Real(double value);  // writes 1 as 1.0, and NaN and infinite values as null
  void Real(float value);
  void Text(std::string_view value);
  void Raw(std::string_view json);

 private:
  void Separate();
  void NewLine();
  void Begin(char bracket);
  void End(char bracket);
  void Quote(std::string_view value);

  std::string& _text;
  int _indent;
  int _depth = 0;
  bool _first = true, _afterKey = false;
};

// Any JSON value, for data whose form isn't known beforehand. Objects keep the order of their members. The
// whole number 1 and the real number 1.0 are different values. If the form is known, a struct with FIELDS is
// shorter and faster.
class Json {
 public:
  using Array = std::vector<Json>;
  using Object = OrderedMap<std::string, Json>;

  // These aren't inline: otherwise nearly every file would have to compile the variant's code.
  Json();
  Json(std::nullptr_t);
  Json(bool value);
  template <std::integral T>
  Json(T value) : Json(int64_t(value)) {}
  Json(int64_t value);
  Json(uint64_t value);
  Json(double value);
  Json(const char* text);
  Json(std::string_view text);
  Json(std::string text);
  Json(Array items);
  Json(Object members);
  Json(const Json&);
  Json(Json&&) noexcept;
  Json& operator=(const Json&);
  Json& operator=(Json&&) noexcept;
  ~Json();

  static Json Parse(std::string_view text, JsonReader::Mode mode = JsonReader::strict);
  static Json Read(JsonReader& in);
  void Write(JsonWriter& out) const;
  std::string ToText(int indent = 0) const;

  JsonKind kind() const;
  bool isNull() const { return kind() == JsonKind::null; }
  bool isObject() const { return kind() == JsonKind::object; }
  bool isArray() const { return kind() == JsonKind::array; }
  bool isText() const { return kind() == JsonKind::text; }
  bool isNumber() const { return kind() == JsonKind::whole || kind() == JsonKind::real; }

  // These functions return the value if it has this type, or else `otherwise`. AsWhole also converts real
  // numbers, and AsReal whole ones.
  bool AsBool(bool otherwise = false) const;
  int64_t AsWhole(int64_t otherwise = 0) const;
  double AsReal(double otherwise = 0) const;
  const std::string& AsText(const std::string& otherwise = Nothing<std::string>()) const
      [[clang::lifetimebound]];
  // `items` is empty if the value isn't an array, `members` if it isn't an object.
  const Array& items() const [[clang::lifetimebound]];
  const Object& members() const [[clang::lifetimebound]];

  // The member with this key, or the item with this index. If there is none, the result is a JSON null.
  const Json& operator[](std::string_view key) const [[clang::lifetimebound]];
  const Json& operator[](const char* key) const [[clang::lifetimebound]] {
    return (*this)[std::string_view(key)];
  }
  const Json& operator[](size_t index) const [[clang::lifetimebound]];
  const Json& operator[](int index) const [[clang::lifetimebound]] { return (*this)[size_t(index)]; }

  // Member returns the member with this key, and adds it if it is missing. Append adds an item. If this value
  // is null, it first becomes an object or an array.
  Json& Member(std::string_view key);
  Json& Append(Json item);
  // The items of an array, or the members of an object, so that callers can change them. If this value is of
  // another kind, an InvalidCastError is raised.
  Array& itemsToChange();
  Object& membersToChange();

  bool operator==(const Json& other) const;

 private:
  template <class T>
  static const T& Nothing() {
    static const T nothing{};
    return nothing;
  }

  std::variant<std::monostate, bool, int64_t, uint64_t, double, std::string, Array, Object> _value;
};

// A piece of JSON that is kept as text, and read later.
struct RawJson {
  std::string text;  // empty if there is no JSON
  bool operator==(const RawJson&) const = default;
};

}  // namespace base
