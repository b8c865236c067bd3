// Feeds random bytes to the reader of PNG files. Their checksums are corrected first, because random
// checksums would always be wrong. A picture that can be read must be the same after it was written and read
// again.
#include <zlib.h>

#include <cstdint>
#include <cstdlib>
#include <string>

#include "engine/render/Png.h"

using namespace engine;

namespace {

uint32_t ReadNumber(const std::string& bytes, size_t at) {
  uint32_t number = 0;
  for (size_t i = 0; i < 4; ++i) number = number << 8 | uint8_t(bytes[at + i]);
  return number;
}

void MendChecksums(std::string& file) {
  for (size_t at = 8; at + 12 <= file.size();) {
    size_t size = ReadNumber(file, at);
    if (size > file.size() - at - 12) return;
    uint32_t sum = uint32_t(crc32(0, reinterpret_cast<const Bytef*>(&file[at + 4]), uInt(size + 4)));
    for (size_t i = 0; i < 4; ++i) file[at + 8 + size + i] = char(sum >> (24 - 8 * i));
    at += size + 12;
  }
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  std::string file(reinterpret_cast<const char*>(data), size);
  MendChecksums(file);
  std::optional<Pixels> pixels = ReadPng(file);
  if (!pixels || pixels->bytes.size() > 1 << 20) return 0;
  std::optional<Pixels> again = ReadPng(WritePng(*pixels));
  if (!again || again->bytes != pixels->bytes || again->width != pixels->width) std::abort();
  return 0;
}
