/*
 * Converts these numbers between memory and JSON, alone or as the values of a map, through two
 * tables of functions that the record code calls. Both readers clear their target first, so
 * nothing of the old value survives. The map reader uses the single reader for each value, but the
 * map writer goes round the single writer.
 */
#include "core/commands/LongAsText.h"

#include "libs/base/Text.h"

namespace commands {
namespace {

void Read(const Codec&, void* value, JsonReader& in, const JsonStyle&) {
  int64_t& number = static_cast<LongAsText*>(value)->number;
  // Null, or an object without a text under "s", sets nothing below, so 0 must stand here already.
  number = 0;
  if (in.TakeNull()) return;
  if (in.Peek() == JsonKind::text) return void(number = ParseNumber<int64_t>(in.ReadText()).value_or(0));
  if (in.Peek() != JsonKind::object) return void(number = in.ReadWhole());
  std::string_view key;
  for (in.BeginObject(); in.NextKey(key);) {
    // Only a text counts under "s": {"s": 12} is skipped and gives 0, although a bare 12 gives 12.
    if (key == "s" && in.Peek() == JsonKind::text)
      number = ParseNumber<int64_t>(in.ReadText()).value_or(0);
    else
      in.Skip();
  }
}

void WriteNumber(int64_t number, JsonWriter& out) {
  out.BeginObject();
  out.Key("s");
  out.Text(std::to_string(number));
  out.EndObject();
}

void Write(const Codec&, const void* value, JsonWriter& out, const JsonStyle&) {
  int64_t number = static_cast<const LongAsText*>(value)->number;
  if (number == 0)
    out.Null();
  else
    WriteNumber(number, out);
}

using Map = OrderedMap<std::string, LongAsText>;

void ReadMap(const Codec& codec, void* value, JsonReader& in, const JsonStyle& style) {
  Map& map = *static_cast<Map*>(value);
  map.Clear();
  if (in.TakeNull()) return;
  std::string_view key;
  // A null value still makes an entry, with 0.
  for (in.BeginObject(); in.NextKey(key);) Read(codec, &map[key], in, style);
}

void WriteMap(const Codec&, const void* value, JsonWriter& out, const JsonStyle&) {
  out.BeginObject();
  for (const auto& [key, item] : *static_cast<const Map*>(value)) {
    out.Key(key);
    // Not Write, which would turn 0 into null.
    WriteNumber(item, out);
  }
  out.EndObject();
}

template <class T>
void Copy(const Codec&, void* to, const void* from) {
  *static_cast<T*>(to) = *static_cast<const T*>(from);
}

}  // namespace

const Codec LongAsText::codec{
    .kind = Codec::Kind::other, .read = Read, .write = Write, .copy = Copy<LongAsText>};
const Codec LongAsText::mapCodec{
    .kind = Codec::Kind::map, .read = ReadMap, .write = WriteMap, .copy = Copy<Map>, .item = [] {
      return &codec;
    }};

}  // namespace commands
