#include "engine/render/Png.h"

#include <png.h>

#include <algorithm>

#include "libs/base/Errors.h"

namespace engine {
namespace {

// Frees what libpng keeps for a file whose pixels aren't read.
struct Image : png_image {
  Image() : png_image{.version = PNG_IMAGE_VERSION} {}
  ~Image() { png_image_free(this); }
  Image(const Image&) = delete;
  Image& operator=(const Image&) = delete;

  int bottomUp() const { return -int(PNG_IMAGE_ROW_STRIDE(*this)); }
};

}  // namespace

std::string WritePng(const Pixels& pixels) {
  Image image;
  image.width = uint32_t(pixels.width);
  image.height = uint32_t(pixels.height);
  image.format = pixels.channels == 3 ? PNG_FORMAT_RGB : PNG_FORMAT_RGBA;
  image.flags = PNG_IMAGE_FLAG_FAST;
  if (pixels.bytes.size() < PNG_IMAGE_SIZE(image)) throw OutOfRangeError("pixels");
  std::string file(PNG_IMAGE_PNG_SIZE_MAX(image), 0);
  png_alloc_size_t size = file.size();
  if (!png_image_write_to_memory(&image, file.data(), &size, 0, pixels.bytes.data(), image.bottomUp(),
                                 nullptr))
    throw InvalidOperationError(std::string("A picture can't be written: ") + image.message);
  file.resize(size);
  return file;
}

std::optional<Pixels> ReadPng(std::string_view file, int largestSide) {
  Image image;
  if (!png_image_begin_read_from_memory(&image, file.data(), file.size())) return std::nullopt;
  if (std::max(image.width, image.height) > uint32_t(largestSide)) return std::nullopt;
  // Refuses small files that claim to contain a huge picture. A pixel has at least one bit, and compression
  // makes data at most about 1000 times smaller.
  if (size_t(image.width) * image.height / 8 / 1100 > file.size()) return std::nullopt;

  const bool hasAlpha = image.format & PNG_FORMAT_FLAG_ALPHA;
  image.format = hasAlpha ? PNG_FORMAT_RGBA : PNG_FORMAT_RGB;
  image.flags |= PNG_IMAGE_FLAG_16BIT_sRGB;
  Pixels pixels{int(image.width), int(image.height), hasAlpha ? 4 : 3, std::string(PNG_IMAGE_SIZE(image), 0)};
  if (!png_image_finish_read(&image, nullptr, pixels.bytes.data(), image.bottomUp(), nullptr))
    return std::nullopt;
  return pixels;
}

}  // namespace engine
