#pragma once

#include <optional>

#include "engine/motion/Tween.h"
#include "gui/core/GUIDialog.h"

namespace engine {
class CanvasGroup;
}

namespace goals_gui {

// Covers the screen during a cutscene. With two quick taps, the player skips the cutscene.
class CutsceneWindow final : public GUIDialog {
 public:
  Delegate<> onSkip;

  UIMode uiMode() const override { return UIMode::Shop; }

  // Makes the screen black, calls `onFaded`, and then fades in.
  void Fade(Delegate<> onFaded);
  // Fades to black, calls `onFaded`, fades in again, and closes.
  void AnimateAndClose(Delegate<> onFaded);

 private:
  void OnCreated() override;
  void OnSkipClick();

  AUTHORED(CanvasGroup, _controlsGroup);
  AUTHORED(CanvasGroup, _fader);
  AUTHORED(ButtonProxy, _skipButton);
  AUTHORED(CanvasGroup, _skipCanvasGroup);
  AUTHORED(GUIAnimationSetter, _textAnimation);
  SETTING(float, _fadeInOutTime, 0.5f);
  SETTING(float, _tapToSkipTime, 2);

  Sequence _fadeSequence;
  bool _closing = false;
  std::optional<double> _lastClickTime;
};

}  // namespace goals_gui
