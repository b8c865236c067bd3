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

// A JSON text is invalid, or has another kind of value than expected. The message says where.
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

  // Reads an object: `for (in.BeginObject(); in.NextKey(key);)`, with one value in each pass. The key is
  // valid until the next text is read.
  void BeginObject();
  bool NextKey(std::string_view& key);
  // Reads an array: `for (in.BeginArray(); in.NextItem();)`, with one item in each pass.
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

  // Raises a JsonError at the last value that was read or peeked at.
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

// Writes a JSON text part by part, and adds the commas.
class JsonWriter {
 public:
  // `indent` is the number of spaces for each level. With 0, the text is one line.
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
// numbers 1 and 1.0 differ. If the form is known, a struct with FIELDS is shorter and faster.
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

  // The value if it has this type, or else `otherwise`. AsWhole and AsReal convert all numbers.
  bool AsBool(bool otherwise = false) const;
  int64_t AsWhole(int64_t otherwise = 0) const;
  double AsReal(double otherwise = 0) const;
  const std::string& AsText(const std::string& otherwise = Nothing<std::string>()) const
      [[clang::lifetimebound]];
  // `items` is empty if the value isn't an array, `members` if it isn't an object.
  const Array& items() const [[clang::lifetimebound]];
  const Object& members() const [[clang::lifetimebound]];

  // The member or item, or a JSON null if there is none.
  const Json& operator[](std::string_view key) const [[clang::lifetimebound]];
  const Json& operator[](const char* key) const [[clang::lifetimebound]] {
    return (*this)[std::string_view(key)];
  }
  const Json& operator[](size_t index) const [[clang::lifetimebound]];
  const Json& operator[](int index) const [[clang::lifetimebound]] { return (*this)[size_t(index)]; }

  // Member adds the member if it is missing. If this value is null, it first becomes an object or an array.
  Json& Member(std::string_view key);
  Json& Append(Json item);
  // For changing items or members in place. If this value is of another kind, an InvalidCastError is raised.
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
