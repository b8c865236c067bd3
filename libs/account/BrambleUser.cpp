/*
 * Unpacks a player's flags from one 64-bit number and converts them to and from JSON. The order
 * and lengths in bitData define the layout, so a changed entry moves all fields above it.
 */
#include "libs/account/BrambleUser.h"

#include "libs/base/Text.h"

namespace account {

namespace {

// The fields of BrambleFlags with their lengths in bits, from the lowest bit upwards.
constexpr struct BitData {
  std::string_view name;
  int length;
} bitData[] = {{"likes", 1},    {"unsubscribed", 1}, {"sex", 2},     {"ilocale", 9}, {"solvency", 4},
               {"icountry", 9}, {"stub", 22},        {"deleted", 1}, {"visits", 14}};

void ReadFlags(const Codec&, void* value, JsonReader& in, const JsonStyle&) {
  // A null leaves the flags as they were.
  if (in.TakeNull()) return;
  *static_cast<BrambleFlags*>(value) =
      in.Peek() == JsonKind::text ? BrambleFlags(in.ReadText()) : BrambleFlags(in.ReadNatural());
}

void WriteFlags(const Codec&, const void* value, JsonWriter& out, const JsonStyle&) {
  out.Text(static_cast<const BrambleFlags*>(value)->ToString());
}

void CopyFlags(const Codec&, void* to, const void* from) {
  *static_cast<BrambleFlags*>(to) = *static_cast<const BrambleFlags*>(from);
}

}  // namespace

constinit const Codec brambleFlagsCodec{.read = ReadFlags, .write = WriteFlags, .copy = CopyFlags};

BrambleFlags::BrambleFlags(std::string_view text) {
  if (text.empty()) return;
  std::optional<uint64_t> bits = ParseNumber<uint64_t>(text);
  _bits = bits ? *bits : throw FormatError("The flags of a user are no number");
}

// Drops the lower fields one by one until the name matches. For "sex" in 9 (binary 1001), two
// shifts by 1 leave 2, and the mask 3 gives 2.
uint64_t BrambleFlags::GetValue(uint64_t bits, std::string_view name) {
  for (const BitData& field : bitData) {
    if (field.name == name) return bits & ((uint64_t(1) << field.length) - 1);
    bits >>= field.length;
  }
  throw Error(Format("Bitdata with name {0} doesnt exist", name));
}

// Keeps the lowest `len` bits of `test` and puts them at bit 64 - `start`: Shift(5, 8, 2) keeps 1
// and returns 1 << 56. A `len` of 0 needs its own case, as the mask would turn a shift by 64 into
// none.
uint64_t BrambleFlags::Shift(uint64_t test, int start, int len) {
  return len == 0 ? 0 : test << ((64 - len) & 63) >> ((start - len) & 63);
}

}  // namespace account
