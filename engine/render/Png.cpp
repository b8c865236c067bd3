#include "engine/render/Png.h"

#include <zlib.h>

#include <algorithm>
#include <cstdint>
#include <cstdlib>
#include <cstring>

#include "libs/base/Errors.h"

namespace engine {
namespace {

constexpr std::string_view Signature("\x89PNG\r\n\x1a\n", 8);

enum Kind : uint8_t { gray = 0, rgb = 2, palette = 3, grayAlpha = 4, rgba = 6 };

void AddNumber(std::string& out, uint32_t number) {
  for (int shift = 24; shift >= 0; shift -= 8) out += char(number >> shift);
}

uint32_t ReadNumber(std::string_view bytes, size_t at) {
  uint32_t number = 0;
  for (size_t i = 0; i < 4; ++i) number = number << 8 | uint8_t(bytes[at + i]);
  return number;
}

uint32_t Checksum(std::string_view bytes) {
  return uint32_t(crc32(0, reinterpret_cast<const Bytef*>(bytes.data()), uInt(bytes.size())));
}

void AddChunk(std::string& out, std::string_view kind, std::string_view content) {
  AddNumber(out, uint32_t(content.size()));
  size_t start = out.size();
  out.append(kind).append(content);
  AddNumber(out, Checksum(std::string_view(out).substr(start)));
}

// The PNG format's Paeth filter: predicts a byte from its neighbours to the left, above and upper left.
uint8_t Guess(int left, int before, int diagonal) {
  int sum = left + before - diagonal;
  int toLeft = std::abs(sum - left), toBefore = std::abs(sum - before), toDiagonal = std::abs(sum - diagonal);
  if (toLeft <= toBefore && toLeft <= toDiagonal) return uint8_t(left);
  return uint8_t(toBefore <= toDiagonal ? before : diagonal);
}

// Restores the real bytes from their differences to predicted values. Each row begins with the number of its
// prediction method. Returns false if the number is unknown.
bool Restore(std::string& rows, size_t rowSize, size_t pixelSize) {
  std::string none(rowSize, 0);
  auto* before = reinterpret_cast<const uint8_t*>(none.data());
  for (size_t start = 0; start < rows.size(); start += rowSize + 1) {
    auto* row = reinterpret_cast<uint8_t*>(&rows[start + 1]);
    int way = rows[start];
    if (way < 0 || way > 4) return false;
    for (size_t i = 0; way != 0 && i < rowSize; ++i) {
      int left = i < pixelSize ? 0 : row[i - pixelSize], diagonal = i < pixelSize ? 0 : before[i - pixelSize];
      const uint8_t guesses[5] = {0, uint8_t(left), before[i], uint8_t((left + before[i]) / 2),
                                  Guess(left, before[i], diagonal)};
      row[i] = uint8_t(row[i] + guesses[way]);
    }
    before = row;
  }
  return true;
}

struct Header {
  uint32_t width = 0, height = 0;
  uint8_t bits = 0;
  Kind kind = gray;
  std::string colors, alphas;  // of the palette, if there is one

  int channels() const { return kind == rgba ? 4 : kind == rgb ? 3 : kind == grayAlpha ? 2 : 1; }
  size_t rowSize() const { return (size_t(width) * size_t(channels()) * bits + 7) / 8; }

  bool Read(std::string_view chunk) {
    if (chunk.size() != 13) return false;
    width = ReadNumber(chunk, 0);
    height = ReadNumber(chunk, 4);
    bits = uint8_t(chunk[8]);
    kind = Kind(chunk[9]);
    bool interlaced = chunk[12] != 0;
    bool known = kind == gray || kind == rgb || kind == palette || kind == grayAlpha || kind == rgba;
    bool small = (bits == 1 || bits == 2 || bits == 4) && (kind == gray || kind == palette);
    return known && (bits == 8 || small) && !interlaced && width > 0 && height > 0;
  }

  // Converts a pixel of a gray picture, or of one with a palette, into red, green, blue and alpha.
  void Unpack(const char* row, size_t x, char* out) const {
    size_t count = size_t(channels()), at = x * count;
    uint8_t first;
    if (bits == 8) {
      first = uint8_t(row[at]);
    } else {
      size_t perByte = 8u / bits;
      first = uint8_t(uint8_t(row[x / perByte]) >> (8 - bits * (x % perByte + 1)) & ((1 << bits) - 1));
      if (kind == gray) first = uint8_t(first * 255 / ((1 << bits) - 1));
    }
    out[3] = '\xff';
    if (kind == palette) {
      std::memset(out, 0, 3);
      if (first * 3u + 3 <= colors.size()) std::memcpy(out, &colors[first * 3u], 3);
      if (first < alphas.size()) out[3] = alphas[first];
    } else {
      std::memset(out, first, 3);
      if (count == 2) out[3] = row[at + 1];
    }
  }
};

bool Inflate(std::string_view packed, std::string& out) {
  uLongf size = out.size();
  auto* to = reinterpret_cast<Bytef*>(out.data());
  return uncompress(to, &size, reinterpret_cast<const Bytef*>(packed.data()), packed.size()) == Z_OK &&
         size == out.size();
}

// Compresses the rows from the top down. The 0 before each row means that it holds plain bytes, not
// differences.
std::string Deflate(const Pixels& pixels) {
  size_t rowSize = size_t(pixels.width) * size_t(pixels.channels);
  if (pixels.bytes.size() < rowSize * size_t(pixels.height)) throw OutOfRangeError("pixels");
  z_stream stream{};
  if (deflateInit(&stream, 3) != Z_OK) throw InvalidOperationError("A picture can't be compressed");
  std::string packed;
  char room[16 * 1024];
  auto add = [&](const char* bytes, size_t size, int flush) {
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(bytes));
    stream.avail_in = uInt(size);
    do {
      stream.next_out = reinterpret_cast<Bytef*>(room);
      stream.avail_out = sizeof room;
      deflate(&stream, flush);
      packed.append(room, sizeof room - stream.avail_out);
    } while (stream.avail_out == 0);
  };
  for (size_t row = size_t(pixels.height); row-- > 0;) {
    add("", 1, Z_NO_FLUSH);
    add(&pixels.bytes[row * rowSize], rowSize, Z_NO_FLUSH);
  }
  add("", 0, Z_FINISH);
  deflateEnd(&stream);
  return packed;
}

}  // namespace

std::string WritePng(const Pixels& pixels) {
  std::string header;
  AddNumber(header, uint32_t(pixels.width));
  AddNumber(header, uint32_t(pixels.height));
  header += {8, pixels.channels == 3 ? char(rgb) : char(rgba), 0, 0, 0};
  std::string file(Signature);
  AddChunk(file, "IHDR", header);
  AddChunk(file, "IDAT", Deflate(pixels));
  AddChunk(file, "IEND", {});
  return file;
}

std::optional<Pixels> ReadPng(std::string_view file, int largestSide) {
  if (!file.starts_with(Signature)) return std::nullopt;
  Header header;
  std::string packed;
  for (size_t at = Signature.size(); at + 12 <= file.size();) {
    size_t size = ReadNumber(file, at);
    if (size > file.size() - at - 12) return std::nullopt;
    std::string_view kind = file.substr(at + 4, 4), content = file.substr(at + 8, size);
    if (Checksum(file.substr(at + 4, size + 4)) != ReadNumber(file, at + 8 + size)) return std::nullopt;
    if (kind == "IHDR" &&
        (!header.Read(content) || std::max(header.width, header.height) > uint32_t(largestSide)))
      return std::nullopt;
    if (kind == "PLTE") header.colors = content;
    if (kind == "tRNS") header.alphas = content;
    if (kind == "IDAT") packed += content;
    at += size + 12;
  }

  // Refuses small files that claim to contain a huge picture. Compression makes data at most about 1000 times
  // smaller.
  size_t rowSize = header.rowSize(), all = (rowSize + 1) * header.height;
  if (header.width == 0 || all / 1100 > packed.size()) return std::nullopt;
  std::string rows(all, 0);
  size_t pixelSize = size_t(header.channels()) * header.bits / 8;
  if (!Inflate(packed, rows) || !Restore(rows, rowSize, pixelSize > 0 ? pixelSize : 1)) return std::nullopt;

  Pixels pixels{int(header.width), int(header.height), header.kind == rgb ? 3 : 4, {}};
  pixels.bytes.reserve(size_t(header.width) * header.height * size_t(pixels.channels));
  for (size_t row = header.height; row-- > 0;) {
    const char* start = &rows[row * (rowSize + 1) + 1];
    if (header.channels() >= 3) {
      pixels.bytes.append(start, rowSize);
      continue;
    }
    for (size_t x = 0; x < header.width; ++x) {
      char pixel[4];
      header.Unpack(start, x, pixel);
      pixels.bytes.append(pixel, size_t(pixels.channels));
    }
  }
  return pixels;
}

}  // namespace engine
