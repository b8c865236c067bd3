/*
 * Creates sprites from textures and computes which part of the texture they show. A sprite found
 * by name takes its texture from the asset of the same name and its border from the theme. Saved
 * references to sprites go through the codec at the end, which is built on Sprite::Named.
 */
#include "engine/ui/Sprite.h"

#include "engine/assets/PackedFiles.h"
#include "engine/render/NamedCodec.h"
#include "engine/ui/looks/Icons.h"
#include "engine/ui/looks/Theme.h"

namespace engine {
namespace {

// Converts a rectangle from pixels to texture coordinates.
Rect Part(const Rect& pixels, Vector2 texture) {
  return {pixels.x / texture.x, pixels.y / texture.y, pixels.width / texture.x, pixels.height / texture.y};
}

}  // namespace

Ref<Sprite> Sprite::Named(std::string_view name) {
  return detail::NamedAsset<Sprite>(name, [](const std::string& name) {
    Ref<Sprite> made = Create(AssetKind<Texture>::Find(name), name);
    // The theme's border is used only with a texture; a sprite without one keeps the default
    // border.
    const Look* look = made->texture ? TheTheme().LookOf(name) : nullptr;
    if (look) made->border = look->border;
    return made;
  });
}

Ref<Sprite> Sprite::Create(const Ref<Texture>& texture, std::string name) {
  Ref<Sprite> sprite = Keep(new Sprite(std::move(name)));
  // Without a texture, the sprite keeps its default size of 100 x 100.
  if (!texture) return sprite;
  sprite->texture = texture;
  sprite->textureSize = texture->size();
  sprite->rect = {0, 0, texture->size().x, texture->size().y};
  return sprite;
}

Ref<Sprite> AssetKind<Sprite>::Find(const std::string& name) {
  // Checked beforehand, because Sprite::Named would create a sprite for an unknown name as well.
  bool exists = TheIcons().table.Find(name) || TheTheme().looks.Find(name) || FindPackedFile(name, {".png"});
  return exists ? Sprite::Named(name) : Ref<Sprite>();
}

bool Sprite::hasBorder() const { return border.x > 0 || border.y > 0 || border.z > 0 || border.w > 0; }

Rect Sprite::outerUV() const { return Part(rect, textureSize); }

Rect Sprite::innerUV() const {
  // The border's x, y, z, w are left, bottom, right, top: a width of 100 with 10 left and 20 right
  // leaves 70.
  return Part({rect.x + border.x, rect.y + border.y, rect.width - border.x - border.z,
               rect.height - border.y - border.w},
              textureSize);
}

}  // namespace engine

const base::Codec& base::detail::CodecFor<base::Ref<engine::Sprite>>::Get() {
  return engine::NamedCodec<engine::Sprite, engine::Sprite::Named>::codec;
}
