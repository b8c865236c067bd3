/*
 * Requests a picture when a component is created, and puts it on the Image, RawImage, material or
 * renderer of the same object when it arrives. The four components share Load, which turns success
 * and failure into one callback. Those for UI graphics also use Conceal, whose returned function
 * must run in that callback, or else the graphic stays invisible. With an empty address, nothing
 * is loaded or hidden.
 */
#include "gui/core/assets/AutoLoad.h"

#include "core/assets/IResourceManager.h"
#include "engine/render/Renderer.h"
#include "engine/ui/Image.h"
#include "engine/ui/Sprite.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

// `arrive` gets an empty Ref if the picture can't be loaded.
template <class Picture>
void Load(Component& owner, const std::string& address, std::function<void(const Ref<Picture>&)> arrive) {
  IResourceManager().GetAddressableResource<Picture>(address, &owner.object(), {&owner, arrive},
                                                     {&owner, [arrive] { arrive({}); }});
}

// Makes the graphic invisible if `really` is true. The returned function makes the graphic visible again,
// and returns false if the graphic no longer exists.
std::function<bool()> Conceal(const Ref<Graphic>& graphic, bool really) {
  // Read before the alpha is set to 0, so that a graphic with an alpha of 0.8 gets 0.8 back, and
  // not 1.
  float alpha = graphic->alpha();
  if (really) graphic->SetAlpha(0);
  return [=] {
    if (!graphic) CustomLog::LogError("target object already destroyed need to unsubscribe");
    if (graphic && really) graphic->SetAlpha(alpha);
    return bool(graphic);
  };
}

}  // namespace

void AutoLoadImageComponent::Created() {
  if (_spriteReference.empty()) return;
  Ref<Image> image = object().Get<Image>();
  Load<Sprite>(*this, _spriteReference,
               [this, image, reveal = Conceal(image, !_ignoreAlphaUpdate)](auto& sprite) {
                 // Listeners run before the sprite is set, so they don't find it on the image yet.
                 onImageLoaded.Raise();
                 // reveal() comes first: it must run even without a sprite, and it guards the
                 // access to an image that is gone.
                 if (reveal() && sprite && !image->sprite()) image->SetSprite(sprite);
               });
}

void AutoLoadRawImageComponent::Created() {
  if (_textureReference.empty()) return;
  Ref<RawImage> image = object().Get<RawImage>();
  Load<Texture>(*this, _textureReference, [image, reveal = Conceal(image, true)](auto& texture) {
    if (reveal() && texture && !image->texture()) image->SetTexture(texture);
  });
}

void AutoLoadMaterialTextureComponent::Created() {
  if (_textureReference.empty()) return;
  Load<Texture>(*this, _textureReference,
                [material = object().Get<Renderer>()->sharedMaterial()](auto& texture) {
                  if (material && texture) material->SetMainTexture(texture);
                });
}

void AutoLoadSpriteRendererComponent::Created() {
  if (_spriteReference.empty()) return;
  Load<Sprite>(*this, _spriteReference, [renderer = object().Get<Renderer>()](auto& sprite) {
    // Passes on the whole texture; the sprite's rect isn't applied.
    if (renderer && sprite) renderer->properties().SetTexture("_MainTex", sprite->texture);
  });
}

}  // namespace gui
