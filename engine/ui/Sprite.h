#pragma once

#include <string>
#include <string_view>

#include "engine/Math.h"
#include "engine/assets/AssetKind.h"
#include "libs/base/Records.h"
#include "libs/base/Ref.h"

namespace engine {

class Texture;

// A picture for the UI: a part of a texture. Sprites are told apart by identity. One whose texture is missing
// or hasn't come yet is drawn as a plain tile with a colour and a short name of its own.
class Sprite final : public Tracked {
 public:
  explicit Sprite(std::string name) : name(std::move(name)) {}

  // The sprite of this name, always the same in one run; it is made at the first call.
  static Ref<Sprite> Named(std::string_view name);

  std::string name;  // "gui/icons/coin"
  Ref<Texture> texture;
  Vector2 textureSize{100, 100};  // pixels
  Rect rect{0, 0, 100, 100};      // of the texture, in its pixels
  Vector4 border;                 // left, bottom, right, top: what is not stretched
  Vector4 padding;                // transparent edges that were cut off
  Vector2 pivot{0.5f, 0.5f};
  float pixelsPerUnit = 100;

  bool hasBorder() const;
  // As texture coordinates: all of it, and what lies inside the border.
  Rect outerUV() const;
  Rect innerUV() const;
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
