#pragma once

#include "engine/ui/Image.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Draws parts of its sprite as triangles, for a piece of a broken item. The vertices go from 0 to 1, across
// both the rectangle and the sprite.
class ManualDrawnImage final : public Image {
 public:
  const std::vector<Vector2>& vertices() const { return _vertices; }
  // If this is below 1, only points where the sprite is at least this opaque can be touched.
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
