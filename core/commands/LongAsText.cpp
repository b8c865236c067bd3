#include "core/commands/LongAsText.h"

#include "libs/base/Text.h"

namespace commands {
namespace {

void Read(const Codec&, void* value, JsonReader& in, const JsonStyle&) {
  int64_t& number = static_cast<LongAsText*>(value)->number;
  number = 0;
  if (in.TakeNull()) return;
  std::string_view key;
  for (in.BeginObject(); in.NextKey(key);) {
    if (key == "s" && in.Peek() == JsonKind::text)
      number = ParseNumber<int64_t>(in.ReadText()).value_or(0);
    else
      in.Skip();
  }
}

void Write(const Codec&, const void* value, JsonWriter& out, const JsonStyle&) {
  int64_t number = static_cast<const LongAsText*>(value)->number;
  if (number == 0) return out.Null();
  out.BeginObject();
  out.Key("s");
  out.Text(std::to_string(number));
  out.EndObject();
}

void Copy(const Codec&, void* to, const void* from) {
  *static_cast<LongAsText*>(to) = *static_cast<const LongAsText*>(from);
}

}  // namespace

const Codec LongAsText::codec{.kind = Codec::Kind::other, .read = Read, .write = Write, .copy = Copy};

}  // namespace commands
