#include "game/data/FloatContainer.h"

#include "libs/base/PerRun.h"

namespace data {
namespace {

struct GlobalDelimiter {
  int32_t value = 0;
};

void Read(const Codec&, void* value, JsonReader& in, const JsonStyle& style) {
  FloatContainer& number = *static_cast<FloatContainer*>(value);
  number = {};
  if (in.Peek() == JsonKind::object)
    TableOf<FloatContainer>().Read(&number, in, style);
  else
    number.value = ReadJson<int32_t>(in);
}

void Write(const Codec&, const void* value, JsonWriter& out, const JsonStyle& style) {
  const FloatContainer& number = *static_cast<const FloatContainer*>(value);
  if (number.delimiter == 0)
    out.Whole(number.value);
  else
    TableOf<FloatContainer>().Write(&number, out, style);
}

void Copy(const Codec&, void* to, const void* from) {
  *static_cast<FloatContainer*>(to) = *static_cast<const FloatContainer*>(from);
}

}  // namespace

const Codec FloatContainer::codec{.read = Read, .write = Write, .copy = Copy};

FloatContainer::operator double() const {
  int32_t divisor = delimiter != 0 ? delimiter : PerRun<GlobalDelimiter>().value;
  return divisor != 0 ? double(value) / divisor : value;
}

void FloatContainer::SetGlobalDelimiter(int32_t delimiter) { PerRun<GlobalDelimiter>().value = delimiter; }

}  // namespace data
