#pragma once

#include "engine/ui/Image.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Darkens its rectangle except for a hole, and draws the sprite's border around the hole. The darkened area
// has the colour of the sprite's lower left corner. With type `simple`, or if the sprite has no border, this
// is a plain image.
class QVHoleMesh final : public Image {
 public:
  // Moves the hole to this rectangle, and gives it the same size.
  void SetHolePositionAt(const Ref<RectTransform>& sourcePosition);

  bool fillCenter() const { return _fillCenter; }
  void SetFillCenter(bool fillCenter);
  // If this is below 1, only points where the sprite is at least this opaque can be touched.
  void SetEventAlphaThreshold(float threshold) { _eventAlphaThreshold = threshold; }

  bool IsRaycastLocationValid(Vector2 screenPoint, const Ref<Camera>& eventCamera) override;

 private:
  void OnPopulateMesh(UIMesh& mesh) override;

  AUTHORED(RectTransform, _holeRect);
  SETTING(Vector4, _border);  // used if the sprite's file has no border
  SETTING(bool, _fillCenter, true);
  SETTING(float, _eventAlphaThreshold, 1);
};

// Receives touches, but draws nothing.
class QVNonDrawingGraphic : public Graphic {
  void OnPopulateMesh(UIMesh&) final {}
};

// Receives touches everywhere except in its hole. Touches in the hole reach the objects below.
class QVNonDrawingGraphicWithHole final : public QVNonDrawingGraphic {
 public:
  bool IsRaycastLocationValid(Vector2 screenPoint, const Ref<Camera>& eventCamera) override;

 private:
  AUTHORED(RectTransform, _hole);
};

}  // namespace gui
