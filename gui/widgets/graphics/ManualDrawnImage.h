#pragma once

#include "engine/ui/Image.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Draws a part of its sprite, for example one piece of a broken item: the triangles `_tris` with the corners
// `_vertices`, whose coordinates go from 0 to 1 across the sprite.
class ManualDrawnImage final : public Image {
 public:
  const std::vector<Vector2>& vertices() const { return _vertices; }
  // Below 1, touches count only where the sprite's alpha is at least this threshold.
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
