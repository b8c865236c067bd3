#pragma once

#include "engine/render/Renderer.h"
#include "game/data/ResourceType.h"

namespace shop {

// A piece of furniture that stores a resource. Its model shows whether it is empty, partly filled, or full.
class BucketView final : public Component {
 public:
  ResourceType type = ResourceType::defaultValue;

  void Init(int64_t current, int64_t max) {
    _stateHalf->SetEnabled(!_isTrial && current > 0);
    _stateFull->SetEnabled(!_isTrial && current >= max);
  }
  // For a piece that the player hasn't added to his shop yet. Such a piece always looks empty.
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
