/*
 * Shows a sprite as a flat mesh of four corners, built anew whenever the sprite is set. The colour
 * and the texture travel as shader properties of this renderer, so no material has to be copied
 * for them. A sprite without a texture gets the icon of the same name, if there is one.
 */
#include "engine/render/SpriteRenderer.h"

#include "engine/ui/looks/Icons.h"

namespace engine {

SpriteRenderer::~SpriteRenderer() {
  if (_card) _card->Destroy();
}

void SpriteRenderer::Created() {
  Renderer::Created();
  // The card and the properties are derived from the settings, so both are set again here.
  SetSprite(_sprite);
  SetColor(_color);
}

void SpriteRenderer::SetColor(const Color& color) {
  _color = color;
  properties().SetColor("_Color", color);
}

void SpriteRenderer::SetSprite(const Ref<Sprite>& sprite) {
  _sprite = sprite;
  if (_card) _card->Destroy();
  // The old card is already destroyed, so without a sprite there is no mesh to show.
  if (!_sprite) return;
  const Icons::Icon* icon = _sprite->texture ? nullptr : TheIcons().Find(_sprite->name());
  properties().SetTexture("_MainTex",
                          icon ? TheIcons().TextureOf(*icon, "icon " + icon->name) : _sprite->texture);

  // A sprite of 200 by 100 pixels with 100 pixels per unit gives (1, 0.5), so the card is 2 by 1
  // units large.
  Vector2 half = _sprite->rect.size() / _sprite->pixelsPerUnit / 2;
  Rect uv = icon ? Rect{0, 0, 1, 1} : _sprite->outerUV();
  _card = Mesh::Create(_sprite->name());
  _card->SetVertices({{-half.x, -half.y}, {-half.x, half.y}, {half.x, half.y}, {half.x, -half.y}});
  _card->SetNormals(std::vector(4, -Vector3::Forward()));
  _card->SetUvs({uv.At({0, 0}), uv.At({0, 1}), uv.At({1, 1}), uv.At({1, 0})});
  _card->SetFinishes(std::vector(4, Finish{.glow = 255}));
  // The last two triangles repeat the first two in reverse order, which makes the card visible
  // from behind.
  _card->SetTriangles({0, 1, 2, 0, 2, 3, 2, 1, 0, 3, 2, 0}, 0, PartStyle::seeThrough);
}

}  // namespace engine
