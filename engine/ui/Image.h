#pragma once

#include "engine/ui/Graphic.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/Sprite.h"

namespace engine {

// How a sprite fills its rectangle: stretched, in nine slices of which the corners keep their size, side by
// side, or only a part of it.
ENUM(ImageType, uint8_t, simple, sliced, tiled, filled)
ENUM(FillMethod, uint8_t, horizontal, vertical, radial90, radial180, radial360)

// A picture: an icon, a button's face, a bar. Without a sprite it is a plain area.
class Image : public Graphic, public ILayoutElement {
 public:
  const Ref<Sprite>& sprite() const { return _sprite; }
  void SetSprite(const Ref<Sprite>& sprite);
  // Shown in place of the sprite while it is set.
  const Ref<Sprite>& overrideSprite() const { return _overrideSprite ? _overrideSprite : _sprite; }
  void SetOverrideSprite(const Ref<Sprite>& sprite);

  ImageType type() const { return _type; }
  void SetType(ImageType type);
  // How much of a filled image shows, 0 to 1.
  float fillAmount() const { return _fillAmount; }
  void SetFillAmount(float amount);
  bool preserveAspect() const { return _preserveAspect; }
  void SetPreserveAspect(bool preserve);
  float pixelsPerUnit() const;
  // Makes the rectangle as large as the sprite.
  void SetNativeSize();

  Ref<Texture> mainTexture() const override;
  float GetPreferredSize(int axis) const override;

 protected:
  void OnPopulateMesh(UIMesh& mesh) override;

 private:
  SETTING(Ref<Sprite>, _sprite);
  SETTING(ImageType, _type, ImageType::simple);
  SETTING(FillMethod, _fillMethod, FillMethod::horizontal);
  SETTING(bool, _fillFromEnd, false);  // from the right, the top, or against the clock
  SETTING(float, _fillAmount, 1);
  SETTING(bool, _fillCenter, true);
  SETTING(bool, _preserveAspect, false);
  Ref<Sprite> _overrideSprite;
};

// Shows a texture, or a part of it: what a camera sees, a portrait, a downloaded banner.
class RawImage : public Graphic {
 public:
  const Ref<Texture>& texture() const { return _texture; }
  void SetTexture(const Ref<Texture>& texture);
  const Rect& uvRect() const { return _uvRect; }
  void SetUvRect(const Rect& part);
  void SetNativeSize();

  Ref<Texture> mainTexture() const override { return _texture; }

 protected:
  void OnPopulateMesh(UIMesh& mesh) override;

 private:
  SETTING(Rect, _uvRect, 0, 0, 1, 1);
  Ref<Texture> _texture;
};

}  // namespace engine
