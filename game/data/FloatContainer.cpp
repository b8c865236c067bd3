/*
 * Reads and writes fixed-point numbers, which the data gives either as an object with its own
 * divisor or as a bare integer, and turns them into doubles. A bare integer leaves `delimiter` at
 * 0, and value() looks up the shared global divisor at each call, so SetGlobalDelimiter also
 * affects numbers that were read before it.
 */
#include "game/data/FloatContainer.h"

#include "libs/base/ResettableSingleton.h"

namespace data {
namespace {

struct GlobalDelimiter {
  int32_t value = 0;
};

void Read(const Codec&, void* value, JsonReader& in, const JsonStyle& style) {
  FloatContainer& container = *static_cast<FloatContainer*>(value);
  // Without this reset, a bare integer would keep the divisor of an earlier read.
  container = {};
  if (in.Peek() == JsonKind::object)
    TableOf<FloatContainer>().Read(&container, in, style);
  else
    container.number = ReadJson<int32_t>(in);
}

void Write(const Codec&, const void* value, JsonWriter& out, const JsonStyle& style) {
  const FloatContainer& container = *static_cast<const FloatContainer*>(value);
  if (container.delimiter == 0)
    out.Whole(container.number);
  else
    TableOf<FloatContainer>().Write(&container, out, style);
}

void Copy(const Codec&, void* to, const void* from) {
  *static_cast<FloatContainer*>(to) = *static_cast<const FloatContainer*>(from);
}

}  // namespace

const Codec FloatContainer::codec{.read = Read, .write = Write, .copy = Copy};

double FloatContainer::value() const {
  int32_t divisor = delimiter != 0 ? delimiter : ResettableSingleton<GlobalDelimiter>().value;
  // The cast prevents an integer division: 15 with divisor 10 gives 1.5, not 1. If the global
  // divisor is 0 too, the number counts as it is.
  return divisor != 0 ? double(number) / divisor : number;
}

void FloatContainer::SetGlobalDelimiter(int32_t delimiter) {
  ResettableSingleton<GlobalDelimiter>().value = delimiter;
}

}  // namespace data
