#pragma once

#include <array>
#include <concepts>
#include <cstring>
#include <initializer_list>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "libs/base/Enums.h"
#include "libs/base/Json.h"
#include "libs/base/OrderedMap.h"

// The field table of a record. It is used to read and write JSON, and to fill, copy and merge records.
//
//   struct Placement {
//     int32_t x = 0, y = 0;
//     Surface surface = Surface::floor;
//     FIELDS(x, y, surface)
//   };
//   std::string text = ToJson(placement);
//   auto placement = FromJson<Placement>(text);
//
// A field's JSON key is its name without a trailing underscore (`template_` is "template"). A record that
// derives from another writes FIELDS_AFTER(Base, …). Fields can have marks:
//
//   As("type", kind)       // the key is "type"
//   Also("old_key", name)  // "old_key" is read as well
//   Required(id)           // reading fails without this key
//   UnlessNull(note)       // not written if it has no value
//   With(codec, value)     // read and written by this codec
//
// DescribeFields is a template, so that a record's JSON code is compiled only in files that read or write the
// record. As a local class can't have templates, a record can't be declared inside a function.
#define FIELDS(...)                                 \
  template <class FieldList_>                       \
  void DescribeFields(FieldList_& fieldList_) {     \
    fieldList_.Add("" #__VA_ARGS__, {__VA_ARGS__}); \
  }
#define FIELDS_AFTER(Base, ...)                     \
  template <class FieldList_>                       \
  void DescribeFields(FieldList_& fieldList_) {     \
    Base::DescribeFields(fieldList_);               \
    fieldList_.Add("" #__VA_ARGS__, {__VA_ARGS__}); \
  }

namespace base {

class RecordTable;
struct Codec;

// How a record becomes JSON and back.
struct JsonStyle {
  bool enumsAsNumbers = false;  // if false, enumerations are written by name, in camel case
  bool skipNull = false;        // members without a value are left out instead of written as null
  bool nullKeeps = false;       // reading null leaves the member as it is
  bool snakeKeys = false;       // RequestIp is "request_ip", unless the field names its key itself
};
// The style of the game server's messages, its data files and the game's own files.
inline constexpr JsonStyle GameJson{};
// The style of the account client and its backend.
inline constexpr JsonStyle AccountJson{
    .enumsAsNumbers = true, .skipNull = true, .nullKeeps = true, .snakeKeys = true};

// Reads, writes and copies the values of one type, such as std::string or std::vector<int32_t>.
struct Codec {
  enum class Kind : uint8_t {
    boolean,
    number,
    text,
    enumeration,
    list,
    map,
    record,
    optional,
    dynamic,
    other
  };

  Kind kind = Kind::other;
  void (*read)(const Codec&, void* value, JsonReader&, const JsonStyle&) = nullptr;
  void (*write)(const Codec&, const void* value, JsonWriter&, const JsonStyle&) = nullptr;
  // Makes `to` a deep copy of `from`.
  void (*copy)(const Codec&, void* to, const void* from) = nullptr;
  // Whether the member has no value, like an empty optional. A null pointer for types that always have one.
  bool (*absent)(const void* value) = nullptr;

  uint8_t size = 0;                          // for enumerations: their size in bytes
  bool isSigned = false;                     // for enumerations
  bool flags = false;                        // for enumerations: true if declared with FLAG_ENUM
  const EnumTable* (*names)() = nullptr;     // for enumerations
  const Codec* (*item)() = nullptr;          // for lists, maps and optionals
  const RecordTable* (*record)() = nullptr;  // for records
};

template <class T>
const Codec& CodecOf();

// A member in the list of FIELDS, with its marks, such as Required.
struct FieldRef {
  template <class T>
    requires(!std::is_same_v<std::remove_const_t<T>, FieldRef>)
  FieldRef(T& member) : address(&member), codec(&CodecOf<T>()) {}

  void* address;
  const Codec* codec;
  std::string_view key = {};
  std::string_view alsoKey = {};
  bool required = false;
  bool unlessNull = false;
};

inline FieldRef As(std::string_view key, FieldRef field) { return field.key = key, field; }
inline FieldRef Also(std::string_view key, FieldRef field) { return field.alsoKey = key, field; }
inline FieldRef Required(FieldRef field) { return field.required = true, field; }
// The member isn't written if it has no value, even if `skipNull` is false in the style.
inline FieldRef UnlessNull(FieldRef field) { return field.unlessNull = true, field; }
inline FieldRef With(const Codec& codec, FieldRef field) { return field.codec = &codec, field; }

class FieldList {
 public:
  struct Field {
    std::string key, snakeKey, alsoKey;
    uint32_t offset;
    bool required, unlessNull;
    const Codec* codec;
  };

  explicit FieldList(void* record) : _record(static_cast<char*>(record)) {}
  // `names` is the text of the list, "x, y, As(\"type\", kind)".
  void Add(std::string_view names, std::initializer_list<FieldRef> fields);
  std::vector<Field>& fields() { return _fields; }

 private:
  char* _record;
  std::vector<Field> _fields;
};

// The fields of one class of records, in the order of their declaration.
class RecordTable {
 public:
  using Field = FieldList::Field;
  RecordTable(std::string typeName, FieldList fields);

  const std::string& typeName() const { return _typeName; }
  const std::vector<Field>& fields() const { return _fields; }
  // The field with this key, or null. Prefers an exact match to one that differs in case. The search begins
  // at the index `expected`, which an exact match sets to the next one.
  const Field* Find(std::string_view key, const JsonStyle& style, size_t& expected) const;
  const Field* Find(std::string_view key) const;

  static void* MemberOf(const Field& field, void* record) {
    return static_cast<char*>(record) + field.offset;
  }
  static const void* MemberOf(const Field& field, const void* record) {
    return static_cast<const char*>(record) + field.offset;
  }

  // Ignores unknown keys. Members whose keys are missing don't change, but raise an error if they are
  // Required. If the JSON is null, nothing changes.
  void Read(void* record, JsonReader& in, const JsonStyle& style) const;
  void Write(const void* record, JsonWriter& out, const JsonStyle& style) const;
  void Copy(void* to, const void* from) const;

 private:
  std::string _typeName;
  std::vector<Field> _fields;
  bool _anyRequired = false;
};

// Doesn't use std::default_initializable: for a nested record in an optional of its enclosing class, the
// compiler would evaluate that too early and remember "false".
template <class T>
concept Record = requires(T& record, FieldList& list) {
  T{};
  record.DescribeFields(list);
};

template <Record T>
const RecordTable& TableOf() {
  static const RecordTable table = [] {
    T probe{};
    FieldList list(&probe);
    // A base class can have a function DescribeCommonFields, which adds fields to all derived records.
    if constexpr (requires { probe.DescribeCommonFields(list); }) probe.DescribeCommonFields(list);
    probe.DescribeFields(list);
    return RecordTable(std::string(NameOfType<T>()), std::move(list));
  }();
  return table;
}

// ---- reading, writing and copying

// ToJson and FromJson take any type that has a codec: records, lists of records, maps.
template <class T>
std::string ToJson(const T& value, const JsonStyle& style = GameJson, int indent = 0) {
  std::string text;
  JsonWriter out(text, indent);
  const Codec& codec = CodecOf<T>();
  codec.write(codec, &value, out, style);
  return text;
}

template <class T>
T ReadJson(JsonReader& in, const JsonStyle& style = GameJson) {
  T value{};
  const Codec& codec = CodecOf<T>();
  codec.read(codec, &value, in, style);
  return value;
}

template <class T>
T FromJson(std::string_view text, const JsonStyle& style = GameJson,
           JsonReader::Mode mode = JsonReader::strict) {
  JsonReader in(text, mode);
  T value = ReadJson<T>(in, style);
  in.ExpectEnd();
  return value;
}

template <class T, std::same_as<Json> Value>
T FromJson(const Value& value, const JsonStyle& style = GameJson) {
  return FromJson<T>(std::string_view(value.ToText()), style);
}

// Members whose keys are missing in `text` keep their values, also in nested records.
template <Record T>
void FillFromJson(T& record, std::string_view text, const JsonStyle& style = GameJson) {
  JsonReader in(text);
  TableOf<T>().Read(&record, in, style);
  in.ExpectEnd();
}

template <Record T>
Json ToJsonValue(const T& record, const JsonStyle& style = GameJson) {
  return Json::Parse(ToJson(record, style));
}

// A deep copy: what the record's FIELDS point at is copied, too.
template <Record T>
T Clone(const T& record) {
  T copy = record;
  TableOf<T>().Copy(&copy, &record);
  return copy;
}

// ---- codecs of the member types

namespace detail {

extern const Codec boolCodec, textCodec, jsonCodec, rawJsonCodec, floatCodec, doubleCodec, charCodec;
extern const Codec int8Codec, uint8Codec, int16Codec, uint16Codec, int32Codec, uint32Codec, int64Codec,
    uint64Codec;

void ReadEnum(const Codec&, void* value, JsonReader&, const JsonStyle&);
void WriteEnum(const Codec&, const void* value, JsonWriter&, const JsonStyle&);
void CopyEnum(const Codec&, void* to, const void* from);
void ReadRecord(const Codec&, void* value, JsonReader&, const JsonStyle&);
void WriteRecord(const Codec&, const void* value, JsonWriter&, const JsonStyle&);
void CopyRecord(const Codec&, void* to, const void* from);

// The text of a map's key: texts as they are, whole numbers as digits, enumerations by name.
template <class Key>
std::string KeyText(const Key& key) {
  if constexpr (std::is_same_v<Key, std::string>)
    return key;
  else if constexpr (std::is_enum_v<Key>)
    return NameOf(key);
  else
    return std::to_string(key);
}
int64_t ParseWholeKey(std::string_view text, JsonReader& in);
int64_t ParseEnumKey(const EnumTable& table, std::string_view text, bool flags, JsonReader& in);
template <class Key>
Key ParseKey(std::string_view text, JsonReader& in) {
  if constexpr (std::is_same_v<Key, std::string>)
    return std::string(text);
  else if constexpr (std::is_enum_v<Key>)
    return Key(ParseEnumKey(EnumTableFor<Key>(), text, IsFlags<Key>(), in));
  else
    return Key(ParseWholeKey(text, in));
}

template <class T>
void ReadItem(T& value, JsonReader& in, const JsonStyle& style) {
  const Codec& codec = CodecOf<T>();
  codec.read(codec, &value, in, style);
}
template <class T>
void WriteItem(const T& value, JsonWriter& out, const JsonStyle& style) {
  const Codec& codec = CodecOf<T>();
  codec.write(codec, &value, out, style);
}
template <class T>
void CopyItem(T& to, const T& from) {
  const Codec& codec = CodecOf<T>();
  codec.copy(codec, &to, &from);
}
template <class T>
const Codec* ItemCodec() {
  return &CodecOf<T>();
}

// To support another type, specialise this template beside it, with a `static const Codec& Get()`.
template <class T>
struct CodecFor;

template <>
struct CodecFor<bool> {
  static const Codec& Get() { return boolCodec; }
};
template <>
struct CodecFor<char> {
  static const Codec& Get() { return charCodec; }
};
template <>
struct CodecFor<std::string> {
  static const Codec& Get() { return textCodec; }
};
template <>
struct CodecFor<Json> {
  static const Codec& Get() { return jsonCodec; }
};
template <>
struct CodecFor<RawJson> {
  static const Codec& Get() { return rawJsonCodec; }
};
template <>
struct CodecFor<float> {
  static const Codec& Get() { return floatCodec; }
};
template <>
struct CodecFor<double> {
  static const Codec& Get() { return doubleCodec; }
};

template <std::integral T>
struct CodecFor<T> {
  static const Codec& Get() {
    if constexpr (std::is_signed_v<T>)
      return sizeof(T) == 1   ? int8Codec
             : sizeof(T) == 2 ? int16Codec
             : sizeof(T) == 4 ? int32Codec
                              : int64Codec;
    else
      return sizeof(T) == 1   ? uint8Codec
             : sizeof(T) == 2 ? uint16Codec
             : sizeof(T) == 4 ? uint32Codec
                              : uint64Codec;
  }
};

template <NamedEnum E>
struct CodecFor<E> {
  static const Codec& Get() {
    static constexpr Codec codec{.kind = Codec::Kind::enumeration,
                                 .read = ReadEnum,
                                 .write = WriteEnum,
                                 .copy = CopyEnum,
                                 .size = sizeof(E),
                                 .isSigned = std::is_signed_v<std::underlying_type_t<E>>,
                                 .flags = IsFlags<E>(),
                                 .names = [] { return &EnumTableFor<E>(); }};
    return codec;
  }
};

template <Record T>
struct CodecFor<T> {
  static const Codec& Get() {
    static constexpr Codec codec{.kind = Codec::Kind::record,
                                 .read = ReadRecord,
                                 .write = WriteRecord,
                                 .copy = CopyRecord,
                                 .record = [] { return &TableOf<T>(); }};
    return codec;
  }
};

template <class T>
struct CodecFor<std::vector<T>> {
  static void Read(const Codec&, void* value, JsonReader& in, const JsonStyle& style) {
    auto& items = *static_cast<std::vector<T>*>(value);
    items.clear();
    if (in.TakeNull()) return;
    for (in.BeginArray(); in.NextItem();) {
      if constexpr (std::is_same_v<T, bool>)
        items.push_back(in.ReadBool());
      else
        ReadItem(items.emplace_back(), in, style);
    }
  }
  static void Write(const Codec&, const void* value, JsonWriter& out, const JsonStyle& style) {
    out.BeginArray();
    for (const T& item : *static_cast<const std::vector<T>*>(value)) WriteItem(item, out, style);
    out.EndArray();
  }
  static void Copy(const Codec&, void* to, const void* from) {
    auto& target = *static_cast<std::vector<T>*>(to);
    const auto& source = *static_cast<const std::vector<T>*>(from);
    target = source;
    if constexpr (!std::is_same_v<T, bool>)
      for (size_t i = 0; i < source.size(); ++i) CopyItem(target[i], source[i]);
  }
  static const Codec& Get() {
    static constexpr Codec codec{
        .kind = Codec::Kind::list, .read = Read, .write = Write, .copy = Copy, .item = ItemCodec<T>};
    return codec;
  }
};

// If the JSON has fewer than N items, the others don't change. Surplus items are ignored.
template <class T, size_t N>
struct CodecFor<std::array<T, N>> {
  static void Read(const Codec&, void* value, JsonReader& in, const JsonStyle& style) {
    auto& items = *static_cast<std::array<T, N>*>(value);
    if (in.TakeNull()) return;
    size_t i = 0;
    for (in.BeginArray(); in.NextItem(); ++i) {
      if (i < N)
        ReadItem(items[i], in, style);
      else
        in.Skip();
    }
  }
  static void Write(const Codec&, const void* value, JsonWriter& out, const JsonStyle& style) {
    out.BeginArray();
    for (const T& item : *static_cast<const std::array<T, N>*>(value)) WriteItem(item, out, style);
    out.EndArray();
  }
  static void Copy(const Codec&, void* to, const void* from) {
    for (size_t i = 0; i < N; ++i)
      CopyItem((*static_cast<std::array<T, N>*>(to))[i], (*static_cast<const std::array<T, N>*>(from))[i]);
  }
  static const Codec& Get() {
    static constexpr Codec codec{
        .kind = Codec::Kind::list, .read = Read, .write = Write, .copy = Copy, .item = ItemCodec<T>};
    return codec;
  }
};

template <class Key, class Value>
struct CodecFor<OrderedMap<Key, Value>> {
  using Map = OrderedMap<Key, Value>;
  static void Read(const Codec&, void* value, JsonReader& in, const JsonStyle& style) {
    Map& map = *static_cast<Map*>(value);
    map.Clear();
    if (in.TakeNull()) return;
    std::string_view text;
    for (in.BeginObject(); in.NextKey(text);) {
      Key key = ParseKey<Key>(text, in);
      Value item{};
      ReadItem(item, in, style);
      map.Set(std::move(key), std::move(item));
    }
  }
  static void Write(const Codec&, const void* value, JsonWriter& out, const JsonStyle& style) {
    out.BeginObject();
    for (const auto& [key, item] : *static_cast<const Map*>(value)) {
      out.Key(KeyText(key));
      WriteItem(item, out, style);
    }
    out.EndObject();
  }
  static void Copy(const Codec&, void* to, const void* from) {
    Map& target = *static_cast<Map*>(to);
    target = *static_cast<const Map*>(from);
    for (const auto& [key, item] : *static_cast<const Map*>(from)) CopyItem(target.At(key), item);
  }
  static const Codec& Get() {
    static constexpr Codec codec{
        .kind = Codec::Kind::map, .read = Read, .write = Write, .copy = Copy, .item = ItemCodec<Value>};
    return codec;
  }
};

// std::optional<T> and std::shared_ptr<T>: members that may be null.
template <class Holder, class T, void (*MakeNew)(Holder&)>
struct NullableCodec {
  static void Read(const Codec&, void* value, JsonReader& in, const JsonStyle& style) {
    Holder& holder = *static_cast<Holder*>(value);
    if (in.TakeNull()) {
      holder.reset();
      return;
    }
    if (!holder) MakeNew(holder);
    ReadItem(*holder, in, style);
  }
  static void Write(const Codec&, const void* value, JsonWriter& out, const JsonStyle& style) {
    const Holder& holder = *static_cast<const Holder*>(value);
    if (holder)
      WriteItem(*holder, out, style);
    else
      out.Null();
  }
  static void Copy(const Codec&, void* to, const void* from) {
    Holder& target = *static_cast<Holder*>(to);
    const Holder& source = *static_cast<const Holder*>(from);
    target.reset();
    if (!source) return;
    MakeNew(target);
    *target = *source;
    CopyItem(*target, *source);
  }
  static bool Absent(const void* value) { return !*static_cast<const Holder*>(value); }
  static const Codec& Get() {
    static constexpr Codec codec{.kind = Codec::Kind::optional,
                                 .read = Read,
                                 .write = Write,
                                 .copy = Copy,
                                 .absent = Absent,
                                 .item = ItemCodec<T>};
    return codec;
  }
};
template <class T>
void MakeOptional(std::optional<T>& holder) {
  holder.emplace(T{});
}
template <class T>
void MakeShared(std::shared_ptr<T>& holder) {
  holder = std::make_shared<T>();
}
template <class T>
struct CodecFor<std::optional<T>> : NullableCodec<std::optional<T>, T, MakeOptional<T>> {};
template <class T>
struct CodecFor<std::shared_ptr<T>> : NullableCodec<std::shared_ptr<T>, T, MakeShared<T>> {};

}  // namespace detail

template <class T>
const Codec& CodecOf() {
  return detail::CodecFor<T>::Get();
}

}  // namespace base
