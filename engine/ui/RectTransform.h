#pragma once

#include <array>

#include "engine/Math.h"
#include "engine/scene/Component.h"

namespace engine {

// The rectangle that an object takes up on its canvas. It is tied to two anchors in the parent's rectangle:
// (0, 0) is the lower left corner there, (1, 1) the upper right one. If both anchors are the same, the
// rectangle has a fixed size; otherwise it stretches with its parent.
//
// All values are always up to date, also after changes of the parent. An object gets a RectTransform with its
// first UIElement. Moving the object's transform moves the rectangle.
class RectTransform final : public Component {
 public:
  // ---- the placement
  Vector2 anchorMin() const { return _anchorMin; }
  Vector2 anchorMax() const { return _anchorMax; }
  // The point of the rectangle that anchoredPosition refers to, from (0, 0) at the lower left to (1, 1).
  Vector2 pivot() const { return _pivot; }
  // The pivot's position relative to the point anchorMin + (anchorMax - anchorMin) * pivot.
  Vector2 anchoredPosition() const { return _anchoredPosition; }
  // How much larger the rectangle is than the area between the anchors.
  Vector2 sizeDelta() const { return _sizeDelta; }
  void SetAnchorMin(Vector2 anchor) { Set(_anchorMin, anchor); }
  void SetAnchorMax(Vector2 anchor) { Set(_anchorMax, anchor); }
  void SetAnchors(Vector2 min, Vector2 max);
  void SetPivot(Vector2 pivot) { Set(_pivot, pivot); }
  void SetAnchoredPosition(Vector2 position) { Set(_anchoredPosition, position); }
  void SetSizeDelta(Vector2 size) { Set(_sizeDelta, size); }

  // The distances of the lower left corner from anchorMin, and of the upper right one from anchorMax.
  Vector2 offsetMin() const { return _anchoredPosition - _sizeDelta * _pivot; }
  Vector2 offsetMax() const { return offsetMin() + _sizeDelta; }
  void SetOffsets(Vector2 min, Vector2 max);
  void SetOffsetMin(Vector2 offset) { SetOffsets(offset, offsetMax()); }
  void SetOffsetMax(Vector2 offset) { SetOffsets(offsetMin(), offset); }

  // ---- the resulting rectangle
  Vector2 size() const;
  float width() const { return size().x; }
  float height() const { return size().y; }
  // The rectangle relative to its pivot.
  Rect rect() const;
  Vector2 localPosition() const;  // of the pivot, relative to the parent's pivot
  // In the world: lower left, upper left, upper right, lower right.
  std::array<Vector3, 4> worldCorners() const;

  // ---- several values at once
  // Sets the size without changing the anchors.
  void SetWidth(float width) { SetSizeAlong(0, width); }
  void SetHeight(float height) { SetSizeAlong(1, height); }
  void SetSize(Vector2 size);
  void SetSizeAlong(int axis, float size);  // 0: width, 1: height
  // Sets the size along an axis, and the distance `inset` from an edge of the parent: the left or lower edge,
  // or with `fromEnd` the right or upper one.
  void SetInsetAndSize(int axis, bool fromEnd, float inset, float size);
  // Moves the pivot, while the rectangle stays where it is.
  void MovePivot(Vector2 pivot);
  void CopyPlacement(const RectTransform& from);
  // Makes the rectangle cover its parent, except for the margin.
  void Fill(float margin = 0);

  // An additional scale factor. Layouts without enough room set it to make the object smaller.
  float shrink() const { return _shrink; }
  void SetShrink(float shrink);

 private:
  friend class Transform;
  void Set(Vector2& value, Vector2 to);
  void Changed();
  void MoveTo(Vector2 localPosition);
  // The parent's rectangle; an empty one when the parent has none.
  Rect above() const;
  Vector2 anchorOfPivot() const;

  SETTING(Vector2, _anchorMin, 0.5f, 0.5f);
  SETTING(Vector2, _anchorMax, 0.5f, 0.5f);
  SETTING(Vector2, _pivot, 0.5f, 0.5f);
  SETTING(Vector2, _anchoredPosition);
  SETTING(Vector2, _sizeDelta, 100, 100);
  float _shrink = 1;
};

}  // namespace engine
