#include "engine/ui/Sprite.h"

#include <memory>
#include <string>
#include <unordered_map>

#include "engine/assets/PackedFiles.h"
#include "libs/base/PerRun.h"

namespace engine {
namespace {

struct NamedSprites {
  std::unordered_map<std::string, std::unique_ptr<Sprite>> all;
};

// As a part of the texture.
Rect Part(const Rect& pixels, Vector2 texture) {
  return {pixels.x / texture.x, pixels.y / texture.y, pixels.width / texture.x, pixels.height / texture.y};
}

void ReadSprite(const Codec&, void* value, JsonReader& in, const JsonStyle&) {
  *static_cast<Ref<Sprite>*>(value) = in.TakeNull() ? Ref<Sprite>() : Sprite::Named(in.ReadText());
}
void WriteSprite(const Codec&, const void* value, JsonWriter& out, const JsonStyle&) {
  const Ref<Sprite>& sprite = *static_cast<const Ref<Sprite>*>(value);
  sprite ? out.Text(sprite->name) : out.Null();
}
void CopySprite(const Codec&, void* to, const void* from) {
  *static_cast<Ref<Sprite>*>(to) = *static_cast<const Ref<Sprite>*>(from);
}

}  // namespace

Ref<Sprite> Sprite::Named(std::string_view name) {
  std::unique_ptr<Sprite>& sprite = PerRun<NamedSprites>().all[std::string(name)];
  if (!sprite) sprite = std::make_unique<Sprite>(std::string(name));
  return sprite.get();
}

Ref<Sprite> AssetKind<Sprite>::Find(const std::string& name) {
  return FindPackedFile(name, {".png"}) ? Sprite::Named(name) : Ref<Sprite>();
}

bool Sprite::hasBorder() const { return border.x > 0 || border.y > 0 || border.z > 0 || border.w > 0; }

Rect Sprite::outerUV() const { return Part(rect, textureSize); }

Rect Sprite::innerUV() const {
  return Part({rect.x + border.x, rect.y + border.y, rect.width - border.x - border.z,
               rect.height - border.y - border.w},
              textureSize);
}

}  // namespace engine

const base::Codec& base::detail::CodecFor<base::Ref<engine::Sprite>>::Get() {
  static constexpr Codec codec{
      .read = engine::ReadSprite, .write = engine::WriteSprite, .copy = engine::CopySprite};
  return codec;
}
