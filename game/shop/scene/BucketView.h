#pragma once

#include "engine/render/Renderer.h"
#include "game/data/ResourceType.h"

namespace shop {

// Furniture that stores a resource, and shows whether it is empty, partly filled, or full.
class BucketView final : public Component {
 public:
  ResourceType type = ResourceType::defaultValue;

  void Init(int64_t current, int64_t max) {
    _stateHalf->SetEnabled(!_isTrial && current > 0);
    _stateFull->SetEnabled(!_isTrial && current >= max);
  }
  // For a piece that isn't in the shop yet: it always looks empty.
  void TrialInit() {
    _isTrial = true;
    Init(0, 0);
  }

 private:
  AUTHORED(MeshRenderer, _stateHalf);
  AUTHORED(MeshRenderer, _stateFull);
  bool _isTrial = false;
};

}  // namespace shop
