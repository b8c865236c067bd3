#pragma once

#include "engine/scene/Component.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Plays the animations of its children one after the other, and repeats this as long as the game session
// lasts.
class GUIAnimationAutoLoader final : public Component {
 private:
  void Enabled() override;
  void Disabled() override { _ticks = {}; }
  void OnSessionTick();

  SETTING(float, _delayInit, 3);     // seconds from one round to the next
  SETTING(float, _delayPlay, 0.2f);  // seconds from one child to the next
  float _waitTime = 0;
  Subscription _ticks;
};

}  // namespace gui
