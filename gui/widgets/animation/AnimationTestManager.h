#pragma once

#include "engine/ui/controls/Controls.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"

namespace gui {

// For developers: a button that starts an animation.
class AnimationTestManager final : public Component {
 private:
  void Created() override {
    _play->onClick.Clear();
    _play->onClick.Add(this, &AnimationTestManager::Play);
  }
  void Play() { _setter->Init(); }

  AUTHORED(Button, _play);
  AUTHORED(GUIAnimationSetter, _setter);
};

}  // namespace gui
