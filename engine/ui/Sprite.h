#pragma once

#include <string>
#include <string_view>

#include "engine/assets/AssetKind.h"
#include "engine/render/Texture.h"

namespace engine {

// A picture for the UI: a part of a texture. If it has no texture, a stand-in is drawn, which depends on the
// sprite's name (looks/StandIn.h).
class Sprite final : public RenderAsset {
 public:
  // Finds the sprite of this name, or creates it. The sprite shows the PNG file of the same name, if there is
  // one.
  static Ref<Sprite> Named(std::string_view name);
  // A sprite that shows all of a texture. The caller destroys it when it is no longer needed.
  static Ref<Sprite> Create(const Ref<Texture>& texture, std::string name = {});

  Ref<Texture> texture;
  Vector2 textureSize{100, 100};  // in pixels
  Rect rect{0, 0, 100, 100};      // the visible part of the texture, in pixels
  Vector4 border;                 // edges that aren't stretched: left, bottom, right, top
  Vector4 padding;                // transparent edges that were cut off, in the same order
  float pixelsPerUnit = 100;

  bool hasBorder() const;
  // In texture coordinates: outerUV is the whole sprite, innerUV the sprite without its border.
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

// Files refer to a sprite by its name.
template <>
struct base::detail::CodecFor<base::Ref<engine::Sprite>> {
  static const Codec& Get();
};
