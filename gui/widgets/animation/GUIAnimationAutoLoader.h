#pragma once

#include "engine/scene/Component.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Starts the animations of its children in turn, again and again between login and disconnect.
class GUIAnimationAutoLoader final : public Component {
 private:
  void Enabled() override;
  void Disabled() override { _ticks = {}; }
  void OnSessionTick();

  SETTING(float, _delayInit, 3);     // seconds between two starts of the same animation
  SETTING(float, _delayPlay, 0.2f);  // seconds from one child to the next
  float _waitTime = 0;
  Subscription _ticks;
};

}  // namespace gui
