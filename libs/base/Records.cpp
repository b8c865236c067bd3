/*
 * Reads, writes and copies records through tables that pair each member's offset with a codec, a
 * set of functions for one type. FieldList::Add fills such a table from the text of a FIELDS list
 * and the member addresses of a probe record. RecordTable walks the fields and hands each member
 * to its codec; the codec of a nested record calls RecordTable again. Code after a call of
 * JsonReader::Fail counts on Fail not returning.
 */
#include "libs/base/Records.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "libs/base/MacroArguments.h"
#include "libs/base/Text.h"

namespace base {
namespace {

// Turns "RequestIp" into "request_ip".
std::string SnakeCase(std::string_view name) {
  std::string text;
  for (size_t i = 0; i < name.size(); ++i) {
    bool upper = name[i] >= 'A' && name[i] <= 'Z';
    // A digit counts as small here, so "Area2Id" becomes "area2_id". No underscore is added after
    // an existing one.
    bool afterSmall = i > 0 && !(name[i - 1] >= 'A' && name[i - 1] <= 'Z') && name[i - 1] != '_';
    // Splits off the last capital of a run if a small letter follows: "HTTPServer" becomes
    // "http_server", while "UserID" becomes "user_id".
    bool beforeSmall =
        i > 0 && name[i - 1] != '_' && i + 1 < name.size() && name[i + 1] >= 'a' && name[i + 1] <= 'z';
    if (upper && (afterSmall || beforeSmall)) text += '_';
    text += upper ? char(name[i] + 32) : name[i];
  }
  return text;
}

// The names in the text of a FIELDS list. For `As("type", kind)` that is the last word, `kind`.
std::vector<std::string> MemberNames(std::string_view text) {
  std::vector<std::string> names;
  // `Required(As("type", kind))` loses its closing brackets, then everything up to the last
  // separator, which leaves `kind`. Without a separator, npos + 1 wraps to 0 and nothing is cut.
  for (std::string_view item : MacroArguments(text)) {
    while (item.ends_with(')') || item.ends_with(' ')) item.remove_suffix(1);
    item.remove_prefix(item.find_last_of(" ,(") + 1);
    if (item.ends_with('_')) item.remove_suffix(1);
    if (!item.empty()) names.emplace_back(item);
  }
  return names;
}

const std::string& KeyIn(const JsonStyle& style, const RecordTable::Field& field) {
  return style.snakeKeys ? field.snakeKey : field.key;
}

}  // namespace

// ---- lists of fields

void FieldList::Add(std::string_view names, std::initializer_list<FieldRef> fields) {
  std::vector<std::string> memberNames = MemberNames(names);
  // Names and addresses are paired only by position, so a count that differs would give members
  // the wrong keys.
  if (memberNames.size() != fields.size())
    throw ArgumentError("Can't read the field list: " + std::string(names), "names");
  size_t i = 0;
  for (const FieldRef& field : fields) {
    const std::string& name = memberNames[i++];
    std::string key(field.key.empty() ? std::string_view(name) : field.key);
    // A key set by As is used unchanged in both styles. The offset is measured from the probe at
    // `_record`, so the addresses must lie inside that probe.
    _fields.push_back({key, field.key.empty() ? SnakeCase(name) : key, std::string(field.alsoKey),
                       uint32_t(static_cast<char*>(field.address) - _record), field.required,
                       field.unlessNull, field.codec});
  }
}

RecordTable::RecordTable(std::string typeName, FieldList fields)
    : _typeName(std::move(typeName)), _fields(std::move(fields.fields())) {
  for (const Field& field : _fields) _anyRequired |= field.required;
}

const RecordTable::Field* RecordTable::Find(std::string_view key, const JsonStyle& style,
                                            size_t& expected) const {
  // JSON mostly has the order of FIELDS, so the field after the last one found is tried first.
  for (size_t i = 0; i < _fields.size(); ++i) {
    // Wraps around the end: with 5 fields and `expected` 3, the places tried are 3, 4, 0, 1, 2.
    // One subtraction is enough, as `expected` and `i` are both below the size.
    size_t place = expected + i < _fields.size() ? expected + i : expected + i - _fields.size();
    if (KeyIn(style, _fields[place]) != key) continue;
    expected = place + 1 < _fields.size() ? place + 1 : 0;
    return &_fields[place];
  }
  // Runs only if no exact match was found. The first fitting field in declaration order wins, and
  // `expected` stays as it was.
  for (const Field& field : _fields)
    if (EqualsIgnoreCase(KeyIn(style, field), key) || (!field.alsoKey.empty() && field.alsoKey == key))
      return &field;
  return nullptr;
}

const RecordTable::Field* RecordTable::Find(std::string_view key) const {
  size_t expected = 0;
  return Find(key, GameJson, expected);
}

void RecordTable::Read(void* record, JsonReader& in, const JsonStyle& style) const {
  // Returns before the check for required keys, so a null record passes even if it has some.
  if (in.TakeNull()) return;
  std::vector<const Field*> seen;
  size_t expected = 0;
  std::string_view key;
  for (in.BeginObject(); in.NextKey(key);) {
    const Field* field = Find(key, style, expected);
    if (!field) {
      in.Skip();
    } else if (!style.nullKeeps || !in.TakeNull()) {  // with `nullKeeps`, a null leaves the member as it is
      // With `nullKeeps`, a null never gets here, so a required key whose value is null counts as
      // missing.
      if (field->required) seen.push_back(field);
      field->codec->read(*field->codec, MemberOf(*field, record), in, style);
    }
  }
  if (!_anyRequired) return;
  // `seen` holds addresses of elements of `_fields`, so this loop must take references: a copied
  // Field would never be found.
  for (const Field& field : _fields)
    if (field.required && std::find(seen.begin(), seen.end(), &field) == seen.end())
      in.Fail("the required key \"" + KeyIn(style, field) + "\" is missing");
}

void RecordTable::Write(const void* record, JsonWriter& out, const JsonStyle& style) const {
  out.BeginObject();
  for (const Field& field : _fields) {
    const void* member = MemberOf(field, record);
    // Codecs without `absent` belong to types that always have a value, so a 0 or an empty text is
    // written even with `skipNull`.
    if ((style.skipNull || field.unlessNull) && field.codec->absent && field.codec->absent(member)) continue;
    out.Key(KeyIn(style, field));
    field.codec->write(*field.codec, member, out, style);
  }
  out.EndObject();
}

// Members that aren't listed in FIELDS stay as they are in `to`; Clone covers them by copying the
// whole record first.
void RecordTable::Copy(void* to, const void* from) const {
  for (const Field& field : _fields)
    field.codec->copy(*field.codec, MemberOf(field, to), MemberOf(field, from));
}

// ---- codecs

namespace detail {
namespace {

template <class T>
void Assign(const Codec&, void* to, const void* from) {
  *static_cast<T*>(to) = *static_cast<const T*>(from);
}

template <class T>
void ReadInteger(const Codec&, void* value, JsonReader& in, const JsonStyle&) {
  T& number = *static_cast<T*>(value);
  if (in.TakeNull()) {
    number = 0;
  } else if constexpr (std::is_same_v<T, uint64_t>) {
    // Values above the int64_t maximum don't fit the signed path below, so uint64_t has its own.
    number = in.ReadNatural();
  } else {
    int64_t read = in.ReadWhole();
    // Compared as int64_t before the cast, which would otherwise wrap silently: for uint8_t, 300
    // would become 44.
    if (read < int64_t(std::numeric_limits<T>::min()) || read > int64_t(std::numeric_limits<T>::max()))
      in.Fail("the number does not fit the field");
    number = T(read);
  }
}

template <class T>
void WriteInteger(const Codec&, const void* value, JsonWriter& out, const JsonStyle&) {
  if constexpr (std::is_same_v<T, uint64_t>)
    out.Unsigned(*static_cast<const T*>(value));
  else
    out.Whole(*static_cast<const T*>(value));
}

template <class T>
constexpr Codec IntegerCodec() {
  return {.kind = Codec::Kind::number, .read = ReadInteger<T>, .write = WriteInteger<T>, .copy = Assign<T>};
}

template <class T>
void ReadReal(const Codec&, void* value, JsonReader& in, const JsonStyle&) {
  T read = in.TakeNull() ? T(0) : T(in.ReadReal());
  // Checked after the conversion to T, so 1e39 fails for a float but passes for a double.
  if (std::isinf(read)) in.Fail("the number does not fit the field");
  *static_cast<T*>(value) = read;
}

template <class T>
constexpr Codec RealCodec() {
  return {.kind = Codec::Kind::number,
          .read = ReadReal<T>,
          .write = [](const Codec&, const void* value, JsonWriter& out,
                      const JsonStyle&) { out.Real(*static_cast<const T*>(value)); },
          .copy = Assign<T>};
}

void ReadString(const Codec&, void* value, JsonReader& in, const JsonStyle&) {
  std::string& text = *static_cast<std::string*>(value);
  switch (in.Peek()) {
    case JsonKind::text:
      text = in.ReadText();
      break;
    case JsonKind::null: {
      in.TakeNull();
      text.clear();
    } break;
    case JsonKind::array:
    case JsonKind::object:
      in.Fail("expected a text");
    default:
      // Numbers and booleans are accepted in their JSON spelling: 12 becomes "12".
      text = in.ReadRaw();
  }
}

// Widens an enumeration of `size` bytes to 64 bits. The copy fills the low bytes, which needs a
// little-endian machine. For a signed one-byte -1, `bits` is 0xFF and `unused` is 56: the left
// shift puts the sign bit on top, and the shift back fills with ones, giving -1. Unsigned, that
// byte stays 255.
int64_t LoadEnum(const Codec& codec, const void* value) {
  uint64_t bits = 0;
  std::memcpy(&bits, value, codec.size);
  int unused = 64 - 8 * codec.size;
  return codec.isSigned ? int64_t(bits << unused) >> unused : int64_t(bits);
}

}  // namespace

const Codec int8Codec = IntegerCodec<int8_t>(), uint8Codec = IntegerCodec<uint8_t>();
const Codec int16Codec = IntegerCodec<int16_t>(), uint16Codec = IntegerCodec<uint16_t>();
const Codec int32Codec = IntegerCodec<int32_t>(), uint32Codec = IntegerCodec<uint32_t>();
const Codec int64Codec = IntegerCodec<int64_t>(), uint64Codec = IntegerCodec<uint64_t>();
const Codec floatCodec = RealCodec<float>(), doubleCodec = RealCodec<double>();

const Codec boolCodec{
    .kind = Codec::Kind::boolean,
    .read = [](const Codec&, void* value, JsonReader& in,
               const JsonStyle&) { *static_cast<bool*>(value) = !in.TakeNull() && in.ReadBool(); },
    .write = [](const Codec&, const void* value, JsonWriter& out,
                const JsonStyle&) { out.Bool(*static_cast<const bool*>(value)); },
    .copy = Assign<bool>};

const Codec charCodec{.kind = Codec::Kind::text,
                      .read =
                          [](const Codec&, void* value, JsonReader& in, const JsonStyle&) {
                            // Null and "" both give '\0'. Of a longer text only the first byte is
                            // kept, so a character of several UTF-8 bytes doesn't survive.
                            std::string_view text = in.TakeNull() ? std::string_view() : in.ReadText();
                            *static_cast<char*>(value) = text.empty() ? '\0' : text[0];
                          },
                      .write = [](const Codec&, const void* value, JsonWriter& out,
                                  const JsonStyle&) { out.Text({static_cast<const char*>(value), 1}); },
                      .copy = Assign<char>};

const Codec textCodec{.kind = Codec::Kind::text,
                      .read = ReadString,
                      .write = [](const Codec&, const void* value, JsonWriter& out,
                                  const JsonStyle&) { out.Text(*static_cast<const std::string*>(value)); },
                      .copy = Assign<std::string>};

const Codec jsonCodec{.kind = Codec::Kind::dynamic,
                      .read = [](const Codec&, void* value, JsonReader& in,
                                 const JsonStyle&) { *static_cast<Json*>(value) = Json::Read(in); },
                      .write = [](const Codec&, const void* value, JsonWriter& out,
                                  const JsonStyle&) { static_cast<const Json*>(value)->Write(out); },
                      .copy = Assign<Json>,
                      .absent = [](const void* value) { return static_cast<const Json*>(value)->isNull(); }};

const Codec rawJsonCodec{
    .kind = Codec::Kind::dynamic,
    .read =
        [](const Codec&, void* value, JsonReader& in, const JsonStyle&) {
          std::string_view raw = in.ReadRaw();
          // A null is stored as empty text, which `absent` tests for and `write` turns back into
          // null.
          static_cast<RawJson*>(value)->text = raw == "null" ? std::string_view() : raw;
        },
    .write =
        [](const Codec&, const void* value, JsonWriter& out, const JsonStyle&) {
          const std::string& text = static_cast<const RawJson*>(value)->text;
          out.Raw(text.empty() ? "null" : std::string_view(text));
        },
    .copy = Assign<RawJson>,
    .absent = [](const void* value) { return static_cast<const RawJson*>(value)->text.empty(); }};

// Takes a name, a whole number or null, which gives 0. The number must survive the field's size:
// 256 in a one-byte enumeration loads back as 0, so it fails.
void ReadEnum(const Codec& codec, void* value, JsonReader& in, const JsonStyle&) {
  int64_t number = 0;
  JsonKind kind = in.Peek();
  if (kind == JsonKind::text) {
    std::optional<int64_t> named = ParseEnumText(*codec.names(), in.ReadText(), codec.flags);
    if (!named) in.Fail("no such name in " + std::string(codec.names()->typeName()));
    number = *named;
  } else if (!in.TakeNull()) {
    number = in.ReadWhole();
  }
  // The number's low bytes come first in memory, so a shorter field takes the first bytes.
  if (LoadEnum(codec, &number) != number) in.Fail("the number does not fit the field");
  std::memcpy(value, &number, codec.size);
}

void WriteEnum(const Codec& codec, const void* value, JsonWriter& out, const JsonStyle& style) {
  int64_t number = LoadEnum(codec, value);
  if (style.enumsAsNumbers) return out.Whole(number);
  std::string text = EnumText(*codec.names(), number, codec.flags, true);
  // A value without a name is written as a number, which ReadEnum takes back. Flags use the text
  // unless it is just a number.
  if (codec.names()->Find(number) || (codec.flags && !ParseNumber<int64_t>(text)))
    out.Text(text);
  else
    out.Whole(number);
}

void CopyEnum(const Codec& codec, void* to, const void* from) { std::memcpy(to, from, codec.size); }

// `record` is a function, so the table is fetched only on use. A type that contains itself, say in
// a vector, would otherwise need its table while that is still being built.
void ReadRecord(const Codec& codec, void* value, JsonReader& in, const JsonStyle& style) {
  codec.record()->Read(value, in, style);
}
void WriteRecord(const Codec& codec, const void* value, JsonWriter& out, const JsonStyle& style) {
  codec.record()->Write(value, out, style);
}
void CopyRecord(const Codec& codec, void* to, const void* from) { codec.record()->Copy(to, from); }

// JSON keys are always texts, so a map's whole-number keys are parsed from their digits here.
int64_t ParseWholeKey(std::string_view text, JsonReader& in) {
  std::optional<int64_t> number = ParseNumber<int64_t>(text);
  if (!number) in.Fail("the key \"" + std::string(text) + "\" is no whole number");
  return *number;
}

int64_t ParseEnumKey(const EnumTable& table, std::string_view text, bool flags, JsonReader& in) {
  std::optional<int64_t> value = ParseEnumText(table, text, flags);
  if (!value) in.Fail("the key \"" + std::string(text) + "\" is no name in " + std::string(table.typeName()));
  return *value;
}

}  // namespace detail
}  // namespace base
