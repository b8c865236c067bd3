#pragma once

#include "engine/scene/Component.h"
#include "libs/base/Event.h"

namespace engine {

// Tells when the renderer beside it comes into the sight of a camera, and when it leaves it.
class VisibilityStateComponent final : public Component {
 public:
  bool isVisible() const { return _isVisible; }
  Event<bool> onChangeState;

  void ChangeVisibilityState(bool newState);

 private:
  void LateFrame() override;
  void Disabled() override { SetInSight(false); }
  void SetInSight(bool inSight);

  bool _isVisible = false, _isInSight = false;
};

}  // namespace engine
