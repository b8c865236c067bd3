#pragma once

#include "engine/ui/Image.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Draws only a part of its sprite, for example one piece of a broken item. The part consists of the triangles
// `_tris`, whose corners are in `_vertices`. The coordinates of the corners go from 0 to 1 across the sprite.
class ManualDrawnImage final : public Image {
 public:
  const std::vector<Vector2>& vertices() const { return _vertices; }
  // With a threshold of 1, touches count everywhere. With a lower threshold, they count only where the
  // sprite's alpha is at least the threshold.
  float eventAlphaThreshold() const { return _eventAlphaThreshold; }
  void SetEventAlphaThreshold(float threshold) { _eventAlphaThreshold = threshold; }

  bool IsRaycastLocationValid(Vector2 screenPoint, const Ref<Camera>& eventCamera) override;

 private:
  void OnPopulateMesh(UIMesh& mesh) override;

  SETTING(float, _eventAlphaThreshold, 1);
  SETTING(std::vector<Vector2>, _vertices);
  SETTING(std::vector<int32_t>, _tris);
};

}  // namespace gui
