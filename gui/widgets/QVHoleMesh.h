#pragma once

#include "engine/ui/Image.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Darkens its rectangle except for a hole, around which it draws the border of its sprite. The rest has the
// colour of the sprite's lower left corner. With type `simple`, or without a border, it is a plain image.
class QVHoleMesh final : public Image {
 public:
  // The hole takes the place and size of this rectangle.
  void SetHolePositionAt(const Ref<RectTransform>& sourcePosition);

  bool fillCenter() const { return _fillCenter; }
  void SetFillCenter(bool fillCenter);
  // Below 1, touches hit only where the sprite is at least as opaque.
  void SetEventAlphaThreshold(float threshold) { _eventAlphaThreshold = threshold; }

  bool IsRaycastLocationValid(Vector2 screenPoint, const Ref<Camera>& eventCamera) override;

 private:
  void OnPopulateMesh(UIMesh& mesh) override;

  AUTHORED(RectTransform, _holeRect);
  SETTING(Vector4, _border);  // for a sprite whose file says none
  SETTING(bool, _fillCenter, true);
  SETTING(float, _eventAlphaThreshold, 1);
};

// Takes touches without drawing anything.
class QVNonDrawingGraphic : public Graphic {
  void OnPopulateMesh(UIMesh&) final {}
};

// The same with a hole, so that only what lies in the hole can be touched.
class QVNonDrawingGraphicWithHole final : public QVNonDrawingGraphic {
 public:
  bool IsRaycastLocationValid(Vector2 screenPoint, const Ref<Camera>& eventCamera) override;

 private:
  AUTHORED(RectTransform, _hole);
};

}  // namespace gui
