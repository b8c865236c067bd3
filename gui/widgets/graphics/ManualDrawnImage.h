#pragma once

#include "engine/ui/Image.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Shows its sprite through triangles: a shard of a broken item. Their corners run from 0 to 1, across both
// its rectangle and its sprite.
class ManualDrawnImage final : public Image {
 public:
  const std::vector<Vector2>& vertices() const { return _vertices; }
  // Below 1, touches hit only where the sprite is at least as opaque.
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
