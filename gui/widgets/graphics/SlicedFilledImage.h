#pragma once

#include "engine/ui/Image.h"
#include "gui/widgets/graphics/SpriteMesh.h"

namespace gui {

// The fill of a progress bar: a nine-sliced sprite that is visible up to `fillAmount`. A sprite without a
// border is simply cut off. The image's `type` and `fillMethod` are ignored.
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
  // Above 0, touches count only in the filled part, where the sprite's alpha is at least this threshold.
  float alphaHitTestMinimumThreshold() const { return _alphaHitTestMinimumThreshold; }
  void SetAlphaHitTestMinimumThreshold(float threshold) { _alphaHitTestMinimumThreshold = threshold; }

  float GetPreferredSize(int axis) const override;
  bool IsRaycastLocationValid(Vector2 screenPoint, const Ref<Camera>& eventCamera) override;

 protected:
  // `places` are the slices of the full bar.
  virtual void AddSlices(UIMesh& mesh, Slices places, const Slices& uvs) const = 0;
  // Returns the smallest `fillAmount` with which this point of the texture can be touched.
  virtual float FillAt(Vector2 texturePoint) const = 0;

  bool isVertical() const { return _fillDirection >= FillDirection::Up; }
  bool isBackward() const {
    return _fillDirection == FillDirection::Left || _fillDirection == FillDirection::Down;
  }
  bool Draws(size_t column, size_t row) const { return _fillCenter || column != 1 || row != 1; }
  void AddFilledQuad(UIMesh& mesh, const Rect& place, const Rect& uv, float part) const;
  // Returns the coordinate along which the bar fills.
  float& Along(Vector2& point) const { return isVertical() ? point.y : point.x; }

 private:
  void Created() override { SetFillAmount(fillAmount()); }
  void OnPopulateMesh(UIMesh& mesh) final;

  SETTING(FillDirection, _fillDirection, FillDirection::Right);
  SETTING(bool, _fillCenter, true);
  SETTING(float, _pixelsPerUnitMultiplier, 1);
  SETTING(float, _alphaHitTestMinimumThreshold, 0);
};

// Cuts the bar off where the fill ends. The rounded end is visible only if the bar is full.
class SlicedFilledImage final : public BaseSlicedFilledImage {
  void AddSlices(UIMesh& mesh, Slices places, const Slices& uvs) const override;
  float FillAt(Vector2 texturePoint) const override;
};

// Draws the filled part as a shorter bar with two rounded ends. Without room for both, each is cut in half.
class QVSlicedFilledImage final : public BaseSlicedFilledImage {
 public:
  Vector2 activeSize() const;

 private:
  void AddSlices(UIMesh& mesh, Slices places, const Slices& uvs) const override;
  float FillAt(Vector2 texturePoint) const override { return texturePoint.x; }
};

}  // namespace gui
