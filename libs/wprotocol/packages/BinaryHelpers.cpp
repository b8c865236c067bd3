/*
 * Reads and writes the binary form of numbers and parameter lists. Reading goes through Part,
 * which checks the bounds, so damaged data raises an error instead of being read past its end.
 * Parsed parameters are views, so the package's data must outlive them.
 */
#include "libs/wprotocol/packages/BinaryHelpers.h"

#include "libs/base/Errors.h"

namespace wprotocol {
namespace {

std::string_view Part(std::string_view bytes, size_t position, size_t size) {
  // Subtracting after the first test can't wrap around, whereas `position + size` could overflow.
  if (position > bytes.size() || size > bytes.size() - position) throw OutOfRangeError("position");
  return bytes.substr(position, size);
}

template <class Number>
Number ParseNumber(std::string_view bytes, size_t position) {
  Number number = 0;
  // 01 2C gives 1, then 1 * 256 + 44 = 300. The cast to uint8_t keeps a byte such as FF from being
  // sign-extended over the higher bits.
  for (char byte : Part(bytes, position, sizeof number)) number = Number(number << 8 | uint8_t(byte));
  return number;
}

template <class Number>
void Add(std::string& bytes, Number value) {
  // For two bytes the shifts are 8 and 0.
  for (int shift = 8 * sizeof value - 8; shift >= 0; shift -= 8) bytes += char(value >> shift);
}

}  // namespace

uint16_t ParseNumber16(std::string_view bytes, size_t position) {
  return ParseNumber<uint16_t>(bytes, position);
}
uint32_t ParseNumber32(std::string_view bytes, size_t position) {
  return ParseNumber<uint32_t>(bytes, position);
}
void AddNumber(std::string& bytes, uint16_t value) { Add(bytes, value); }
void AddNumber(std::string& bytes, uint32_t value) { Add(bytes, value); }

ParsedParameters ParseParametersFromData(std::string_view data) {
  if (data.empty()) throw ArgumentError("Parameters data cannot have zero length", "data");
  try {
    ParsedParameters parsed;
    size_t position = 1;
    // The first byte is the count, and each parameter follows its own size byte. 02 01 41 00 42
    // gives "A", an empty parameter and the body "B".
    for (int left = uint8_t(data[0]); left > 0; --left) {
      size_t size = uint8_t(Part(data, position, 1)[0]);
      parsed.parameters.push_back(Part(data, position + 1, size));
      position += 1 + size;
    }
    parsed.body = data.substr(position);
    return parsed;
  } catch (const OutOfRangeError&) {
    throw ArgumentError("Cannot parse parameters for data", "data");
  }
}

}  // namespace wprotocol
