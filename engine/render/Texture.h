#pragma once

#include <string>
#include <string_view>

#include "engine/render/RenderAsset.h"
#include "engine/ui/UIMesh.h"

namespace engine {

ENUM(TextureFormat, uint8_t, rgb24, rgba32)

// A picture in memory, such as a portrait or a downloaded banner. Its raw data begin with the lowest row. The
// bytes are red, green, blue and, except in rgb24, alpha.
class Texture : public RenderAsset {
 public:
  // The new texture is transparent, or black if its format has no alpha.
  static Ref<Texture> Create(int width, int height, TextureFormat format = TextureFormat::rgba32,
                             std::string name = {});
  // Returns none if `file` can't be read as a PNG, or if a side of the picture is longer than `largestSide`.
  static Ref<Texture> FromPng(std::string_view file, std::string name = {}, int largestSide = 8192);

  int width() const { return _width; }
  int height() const { return _height; }
  Vector2 size() const { return {float(_width), float(_height)}; }
  TextureFormat format() const { return _format; }
  int bytesPerPixel() const { return _format == TextureFormat::rgb24 ? 3 : 4; }

  // ---- the pixels
  const std::string& rawData() const { return _data; }
  // Returns false and changes nothing when the number of bytes is wrong.
  bool SetRawData(std::string data);
  Color32 GetPixel(int x, int y) const;
  void SetPixel(int x, int y, Color32 color);
  void Fill(Color32 color);
  // Scales the picture, blending neighbouring pixels.
  void Resize(int width, int height);
  std::string ToPng() const;

  // Grows with each change of the pixels.
  uint32_t version() const { return _version; }

 protected:
  Texture(std::string name, int width, int height, TextureFormat format);
  void Changed() { ++_version; }
  char* PixelAt(int x, int y);

  int _width, _height;
  TextureFormat _format;
  std::string _data;
  uint32_t _version = 0;
};

// A picture that cameras draw. Its pixels stay on the graphics card; FrameRenderer::Read copies them into a
// texture.
class RenderTexture final : public Texture {
 public:
  static Ref<RenderTexture> Create(int width, int height, std::string name = {});
  // Lends a picture from a pool. The picture may still have its old content. Call GiveBack when it is no
  // longer needed.
  static Ref<RenderTexture> Borrow(int width, int height);
  void GiveBack();

 private:
  RenderTexture(std::string name, int width, int height);
};

// How FindAsset finds a texture: among the program's PNG files.
template <class T>
struct AssetKind;
template <>
struct AssetKind<Texture> {
  static Ref<Texture> Find(const std::string& name);
  // Called if there is no PNG file with this name. Returns the icon with this name, or null.
  static Ref<Texture> Generate(const std::string& name);
};

}  // namespace engine

// In files a texture is given by the name of its PNG file.
template <>
struct base::detail::CodecFor<base::Ref<engine::Texture>> {
  static const Codec& Get();
};
