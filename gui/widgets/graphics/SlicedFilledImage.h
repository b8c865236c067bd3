#pragma once

#include "engine/ui/Image.h"
#include "gui/widgets/graphics/SpriteMesh.h"

namespace gui {

// The fill of a bar: a sprite in nine slices, of which `fillAmount` shows. A sprite without a border is cut
// off. It ignores an image's `type` and `fillMethod`.
class BaseSlicedFilledImage : public Image {
 public:
  MEMBER_ENUM(FillDirection, int32_t, Right = 0, Left, Up, Down)

  FillDirection fillDirection() const { return _fillDirection; }
  void SetFillDirection(FillDirection direction);
  bool fillCenter() const { return _fillCenter; }
  void SetFillCenter(bool fillCenter);
  float pixelsPerUnitMultiplier() const { return _pixelsPerUnitMultiplier; }
  void SetPixelsPerUnitMultiplier(float multiplier);
  float pixelsPerUnit() const { return Image::pixelsPerUnit() * _pixelsPerUnitMultiplier; }
  bool hasBorder() const;
  // Above 0, touches hit only what is filled and at least as opaque.
  float alphaHitTestMinimumThreshold() const { return _alphaHitTestMinimumThreshold; }
  void SetAlphaHitTestMinimumThreshold(float threshold) { _alphaHitTestMinimumThreshold = threshold; }

  float GetPreferredSize(int axis) const override;
  bool IsRaycastLocationValid(Vector2 screenPoint, const Ref<Camera>& eventCamera) override;

 protected:
  // `places` are those of the full bar.
  virtual void AddSlices(UIMesh& mesh, Slices places, const Slices& uvs) const = 0;
  // How far along the fill's direction a point of the texture lies, from 0 to 1.
  virtual float FillAt(Vector2 texturePoint) const = 0;

  bool isVertical() const { return _fillDirection >= FillDirection::Up; }
  bool isBackward() const {
    return _fillDirection == FillDirection::Left || _fillDirection == FillDirection::Down;
  }
  bool Draws(size_t column, size_t row) const { return _fillCenter || column != 1 || row != 1; }
  void AddFilledQuad(UIMesh& mesh, const Rect& place, const Rect& uv, float part) const;
  // The coordinate along which the bar fills.
  float& Along(Vector2& point) const { return isVertical() ? point.y : point.x; }

 private:
  void Created() override { SetFillAmount(fillAmount()); }
  void OnPopulateMesh(UIMesh& mesh) final;

  SETTING(FillDirection, _fillDirection, FillDirection::Right);
  SETTING(bool, _fillCenter, true);
  SETTING(float, _pixelsPerUnitMultiplier, 1);
  SETTING(float, _alphaHitTestMinimumThreshold, 0);
};

// The whole bar, cut off where the fill ends: its far cap shows only when it is full.
class SlicedFilledImage final : public BaseSlicedFilledImage {
  void AddSlices(UIMesh& mesh, Slices places, const Slices& uvs) const override;
  float FillAt(Vector2 texturePoint) const override;
};

// A bar that is drawn shorter, with both its caps. Where there is no room for them, their halves meet.
class QVSlicedFilledImage final : public BaseSlicedFilledImage {
 public:
  Vector2 activeSize() const;

 private:
  void AddSlices(UIMesh& mesh, Slices places, const Slices& uvs) const override;
  float FillAt(Vector2 texturePoint) const override { return texturePoint.x; }
};

}  // namespace gui
