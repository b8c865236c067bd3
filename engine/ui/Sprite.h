#pragma once

#include <string>
#include <string_view>

#include "engine/assets/AssetKind.h"
#include "engine/render/Texture.h"

namespace engine {

// A picture for the UI: a part of a texture. If it has no texture, the theme's look or the icon for its name
// is drawn.
class Sprite final : public RenderAsset {
 public:
  // The sprite of this name, always the same in one run. It shows the PNG file of that name, if there is one.
  static Ref<Sprite> Named(std::string_view name);
  // A sprite that shows all of a texture. The caller destroys it when it is no longer needed.
  static Ref<Sprite> Create(const Ref<Texture>& texture, std::string name = {});

  Ref<Texture> texture;
  Vector2 textureSize{100, 100};  // pixels
  Rect rect{0, 0, 100, 100};      // of the texture, in its pixels
  Vector4 border;                 // left, bottom, right, top: what is not stretched
  Vector4 padding;                // transparent edges that were cut off
  float pixelsPerUnit = 100;

  bool hasBorder() const;
  // Parts of the texture, in texture coordinates: outerUV is the whole sprite, innerUV what lies inside its
  // border.
  Rect outerUV() const;
  Rect innerUV() const;

 private:
  explicit Sprite(std::string name) : RenderAsset(std::move(name)) {}
};

template <>
struct AssetKind<Sprite> {
  static Ref<Sprite> Find(const std::string& name);
  static Ref<Sprite> Generate(const std::string& name) { return Sprite::Named(name); }
};

}  // namespace engine

// In files a sprite is its name.
template <>
struct base::detail::CodecFor<base::Ref<engine::Sprite>> {
  static const Codec& Get();
};
