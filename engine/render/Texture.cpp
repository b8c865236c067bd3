/*
 * Keeps the pixels of textures in memory, converts them from and to PNG, and lends out render
 * textures for reuse. Pixels lie row by row from the lowest one, without gaps, and the methods
 * that change them end with Changed(). Render textures are made without such pixels. A borrowed
 * one leaves the store until GiveBack puts it in again. Textures from packed files are looked up
 * by name and read at the first request.
 */
#include "engine/render/Texture.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <fstream>
#include <iterator>
#include <utility>

#include "engine/assets/Assets.h"
#include "engine/assets/PackedFiles.h"
#include "engine/device/Screen.h"
#include "engine/render/NamedCodec.h"
#include "engine/render/Png.h"
#include "libs/base/Console.h"
#include "libs/base/Errors.h"

namespace engine {
namespace {

// Render textures that can be borrowed again.
struct Store : Tracked {
  Store() {
    TheAssets().onUnloadUnused.Add(this, &Store::Empty);
    TheScreen().onChanged.Add(this, &Store::Empty);  // the new screen needs textures of other sizes
  }
  void Empty() {
    // The list is emptied before the textures are destroyed. Some may be null by now, if other
    // code destroyed them while they lay here.
    for (const Ref<RenderTexture>& texture : std::exchange(textures, {}))
      if (texture) texture->Destroy();
  }
  std::vector<Ref<RenderTexture>> textures;
};

}  // namespace

// ---- Texture

Texture::Texture(std::string name, int width, int height, TextureFormat format)
    : RenderAsset(std::move(name)), _width(width), _height(height), _format(format) {
  if (width < 1 || height < 1) throw OutOfRangeError(width < 1 ? "width" : "height");
}

Ref<Texture> Texture::Create(int width, int height, TextureFormat format, std::string name) {
  auto* made = new Texture(std::move(name), width, height, format);
  // The new bytes are 0, so the texture starts out black, and transparent if it has alpha.
  made->_data.resize(size_t(width) * size_t(height) * size_t(made->bytesPerPixel()));
  return Keep(made);
}

Ref<Texture> Texture::FromPng(std::string_view file, std::string name, int largestSide) {
  std::optional<Pixels> pixels = ReadPng(file, largestSide);
  if (!pixels) return {};
  TextureFormat format = pixels->channels == 3 ? TextureFormat::rgb24 : TextureFormat::rgba32;
  auto* made = new Texture(std::move(name), pixels->width, pixels->height, format);
  made->_data = std::move(pixels->bytes);
  return Keep(made);
}

bool Texture::SetRawData(std::string data) {
  // The size of the data has to match width, height and format, because PixelAt computes its
  // offsets from them.
  if (data.size() != _data.size()) return false;
  _data = std::move(data);
  Changed();
  return true;
}

char* Texture::PixelAt(int x, int y) {
  // A render texture has no bytes here, so reading or setting a pixel of it throws, too.
  if (x < 0 || x >= _width || y < 0 || y >= _height || _data.empty()) throw OutOfRangeError("pixel");
  // With a width of 10 and 3 bytes per pixel, the pixel (3, 2) starts at byte (2 * 10 + 3) * 3 =
  // 69.
  return &_data[(size_t(y) * size_t(_width) + size_t(x)) * size_t(bytesPerPixel())];
}

Color32 Texture::GetPixel(int x, int y) const {
  auto* pixel = reinterpret_cast<const uint8_t*>(const_cast<Texture*>(this)->PixelAt(x, y));
  return {pixel[0], pixel[1], pixel[2], _format == TextureFormat::rgb24 ? uint8_t(255) : pixel[3]};
}

void Texture::SetPixel(int x, int y, Color32 color) {
  // With 3 bytes per pixel, the alpha of the colour is left out.
  std::memcpy(PixelAt(x, y), &color, size_t(bytesPerPixel()));
  Changed();
}

void Texture::Fill(Color32 color) {
  size_t size = size_t(bytesPerPixel());
  for (size_t at = 0; at < _data.size(); at += size) std::memcpy(&_data[at], &color, size);
  Changed();
}

void Texture::Resize(int width, int height) {
  if (width < 1 || height < 1) throw OutOfRangeError(width < 1 ? "width" : "height");
  // The middle of a new pixel lies between two old pixels. `part` is 0 at the first one, and 1 at the second.
  struct Place {
    int first, second;
    float part;
  };
  auto place = [](int at, int size, int count) {
    // From 4 pixels to 2, the first new pixel lies at 0.5, halfway between old pixels 0 and 1.
    // From 2 to 4 it lies at -0.25; both neighbours are then clamped to pixel 0, so `part` doesn't
    // matter.
    float old = (float(at) + 0.5f) * float(count) / float(size) - 0.5f;
    int first = int(std::floor(old));
    return Place{std::clamp(first, 0, count - 1), std::clamp(first + 1, 0, count - 1), old - float(first)};
  };
  int channels = bytesPerPixel();
  std::string scaled;
  scaled.reserve(size_t(width) * size_t(height) * size_t(channels));
  // Without pixels of its own, the texture just gets the new size.
  for (int y = 0; y < height && !_data.empty(); ++y) {
    Place row = place(y, height, _height);
    for (int x = 0; x < width; ++x) {
      Place column = place(x, width, _width);
      // Through uint8_t, because char may be signed, and a value of 200 would then count as -56.
      auto byte = [&](int x, int y, int i) { return float(uint8_t(PixelAt(x, y)[i])); };
      for (int i = 0; i < channels; ++i) {
        float low = Lerp(byte(column.first, row.first, i), byte(column.second, row.first, i), column.part);
        float high = Lerp(byte(column.first, row.second, i), byte(column.second, row.second, i), column.part);
        // Adding 0.5 rounds to the nearest value instead of down.
        scaled += char(uint8_t(Lerp(low, high, row.part) + 0.5f));
      }
    }
  }
  // Not earlier: PixelAt and `place` need the old size during the loop.
  _width = width;
  _height = height;
  _data = std::move(scaled);
  Changed();
}

std::string Texture::ToPng() const { return WritePng({_width, _height, bytesPerPixel(), _data}); }

// ---- RenderTexture

RenderTexture::RenderTexture(std::string name, int width, int height)
    : Texture(std::move(name), width, height, TextureFormat::rgba32) {}

Ref<RenderTexture> RenderTexture::Create(int width, int height, std::string name) {
  return Keep(new RenderTexture(std::move(name), width, height));
}

Ref<RenderTexture> RenderTexture::Borrow(int width, int height) {
  auto& store = ResettableSingleton<Store>().textures;
  auto fits = std::ranges::find_if(store, [&](const Ref<RenderTexture>& texture) {
    return texture && texture->width() == width && texture->height() == height;
  });
  if (fits == store.end()) return Create(width, height);
  Ref<RenderTexture> borrowed = *fits;
  // While it is lent out, nobody else can borrow it. If it is never given back, the store doesn't
  // destroy it either.
  store.erase(fits);
  return borrowed;
}

void RenderTexture::GiveBack() {
  // Sorted by age, so that frames which borrow the same sizes get the same textures, and draw only changes.
  auto& store = ResettableSingleton<Store>().textures;
  // Must come first, because `later` reads the id of each texture in the list.
  std::erase(store, nullptr);
  auto later = [this](const Ref<RenderTexture>& texture) { return texture->id() >= id(); };
  auto place = std::ranges::find_if(store, later);
  // With 3 and 8 in the store, 5 goes before 8. Giving back a texture that is already there
  // changes nothing, since ids are unique.
  if (place == store.end() || *place != this) store.insert(place, this);
}

// ---- files

Ref<Texture> AssetKind<Texture>::Find(const std::string& name) {
  std::optional<std::string> path = FindPackedFile(name, {".png"});
  // Checked before NamedAsset, so that names without a file leave no entry there.
  if (!path) return {};
  return detail::NamedAsset<Texture>(name, [&](const std::string&) {
    std::ifstream file(*path, std::ios::binary);
    Ref<Texture> read = Texture::FromPng(std::string(std::istreambuf_iterator<char>(file), {}), name);
    if (!read)
      TheConsole().Write(
          ConsoleKind::error,
          *path + " can't be read: it is damaged, no PNG file, or has a side of more than 8192 pixels");
    // A null result isn't kept as an answer: the next request reads the file and reports the error
    // again.
    return read;
  });
}

}  // namespace engine

const base::Codec& base::detail::CodecFor<base::Ref<engine::Texture>>::Get() {
  // Without captures, so that the plus sign can turn it into a plain function pointer, which a
  // template accepts as an argument.
  constexpr auto find = [](std::string_view name) {
    return engine::AssetKind<engine::Texture>::Find(std::string(name));
  };
  return engine::NamedCodec<engine::Texture, +find>::codec;
}
