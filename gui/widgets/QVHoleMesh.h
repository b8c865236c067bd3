#pragma once

#include "engine/ui/Image.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Covers its rectangle except for a hole, which the sprite's border frames. The cover has the colour of the
// texture's lower left corner. With type `simple` or without a border, this is an ordinary image.
class QVHoleMesh final : public Image {
 public:
  // Gives the hole the position and size of `sourcePosition`.
  void SetHolePositionAt(const Ref<RectTransform>& sourcePosition);

  bool fillCenter() const { return _fillCenter; }
  void SetFillCenter(bool fillCenter);
  // With a threshold below 1, touches count only where the sprite's alpha is at least `threshold`.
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
