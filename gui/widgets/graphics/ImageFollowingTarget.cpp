/*
 * Keeps an image over `_target` and fills it according to the clipping target, using one still
 * picture of the world. Frame repeats the attempt to take the picture while the downsampled
 * texture isn't available.
 */
#include "gui/widgets/graphics/ImageFollowingTarget.h"

#include "engine/render/FrameRenderer.h"
#include "engine/ui/Image.h"
#include "game/scene/render/effects/ImageEffects.h"
#include "gui/core/assets/GOUtils.h"

namespace gui {

void ImageFollowingTarget::Frame() {
  if (!_sprite) Initialize();
  rectTransform().SetSize(_target->size());
  transform().SetPosition(_target->transform().position());
  float y = GOUtils::CalculateAnchoredPositionToRectTransform(_clippingTarget->transform(), *_target).y;
  // For a target 400 high and a `y` of 100, the fill is 0.75.
  object().Get<Image>()->SetFillAmount(_target->height() > 0 ? 1 - y / _target->height() : 0);
}

void ImageFollowingTarget::Initialize() {
  Ref<scene::ImageEffects> effects = scene::ImageEffects::instance();
  Ref<RenderTexture> world = effects ? effects->GetDownsampleRT() : nullptr;
  if (!world) return;
  Ref<Texture> copy = Texture::Create(world->width(), world->height(), TextureFormat::rgb24);
  TheFrameRenderer().Read(world, *copy);
  _sprite = Sprite::Create(copy);
  object().Get<Image>()->SetSprite(_sprite);
}

void ImageFollowingTarget::Destroyed() {
  // The sprite and its texture were both created here, so both are destroyed here. The texture
  // goes first because it is reached through the sprite.
  if (!_sprite) return;
  _sprite->texture->Destroy();
  _sprite->Destroy();
}

}  // namespace gui
