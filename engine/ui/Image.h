#pragma once

#include "engine/ui/Graphic.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/Sprite.h"

namespace engine {

// How a sprite fills its rectangle: `simple` stretches it, `sliced` stretches all but its borders, and
// `filled` shows only a part of it, as in a progress bar.
ENUM(ImageType, uint8_t, simple, sliced, filled)
// Filled images grow from left to right, from bottom to top, or clockwise from the top.
ENUM(FillMethod, uint8_t, horizontal, vertical, radial)

// Shows a sprite, such as an icon or a button's face. Without a sprite, it is a plain rectangle.
class Image : public Graphic, public ILayoutElement {
 public:
  const Ref<Sprite>& sprite() const { return _sprite; }
  void SetSprite(const Ref<Sprite>& sprite);
  // The sprite that is shown: the override if one is set, otherwise sprite().
  const Ref<Sprite>& overrideSprite() const { return _overrideSprite ? _overrideSprite : _sprite; }
  void SetOverrideSprite(const Ref<Sprite>& sprite);

  ImageType type() const { return _type; }
  void SetType(ImageType type) { Set(_type, type); }
  // How much of a `filled` image is visible, from 0 to 1.
  float fillAmount() const { return _fillAmount; }
  void SetFillAmount(float amount) { Set(_fillAmount, Clamp01(amount)); }
  bool preserveAspect() const { return _preserveAspect; }
  void SetPreserveAspect(bool preserve) { Set(_preserveAspect, preserve); }
  float pixelsPerUnit() const;
  // Makes the image's rectangle as large as the sprite.
  void SetNativeSize();

  Ref<Texture> mainTexture() const override;
  Ref<Sprite> mainSprite() const override { return overrideSprite(); }
  // The sprite's width (`axis` 0) or height (1), for sliced images only that of the borders. Negative without
  // a texture, or after KeepSize.
  float GetPreferredSize(int axis) const override;
  // Makes layouts use the rectangle's size instead of the sprite's.
  void KeepSize() { _keepsSize = true; }

 protected:
  void OnPopulateMesh(UIMesh& mesh) override;
  Rect DrawnRect(const Sprite& sprite) const;

 private:
  template <class T>
  void Set(T& value, const T& to) {
    if (value == to) return;
    value = to;
    SetVerticesDirty();
  }
  void AddSlices(UIMesh& mesh, const Sprite& sprite, const Rect& place) const;
  void AddSector(UIMesh& mesh, const Rect& place, const Rect& uv) const;

  SETTING(Ref<Sprite>, _sprite);
  SETTING(ImageType, _type, ImageType::simple);
  SETTING(FillMethod, _fillMethod, FillMethod::horizontal);
  SETTING(bool, _fillFromEnd, false);  // true: fills from the right, from the top, or anticlockwise
  SETTING(float, _fillAmount, 1);
  SETTING(bool, _preserveAspect, false);
  SETTING(bool, _keepsSize, false);
  Ref<Sprite> _overrideSprite;
};

// Shows a texture, or a part of it: what a camera sees, a portrait, a downloaded banner.
class RawImage : public Graphic {
 public:
  const Ref<Texture>& texture() const { return _texture; }
  void SetTexture(const Ref<Texture>& texture);
  // The visible part of the texture. {0, 0, 1, 1} is all of it.
  const Rect& uvRect() const { return _uvRect; }
  void SetUvRect(const Rect& part);

  Ref<Texture> mainTexture() const override { return _texture; }

 protected:
  void OnPopulateMesh(UIMesh& mesh) override;

 private:
  SETTING(Rect, _uvRect, 0, 0, 1, 1);
  SETTING(Ref<Texture>, _texture);
};

}  // namespace engine
