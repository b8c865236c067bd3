#pragma once

#include "engine/scene/Component.h"
#include "libs/base/Event.h"

namespace engine {

// Reports when a camera begins to see the renderer on the same object (true), or none does any more (false).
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
