#pragma once

#include <string>

#include "gui/core/GUIDialog.h"
#include "gui/wagon/WagonSceneWindow.h"

namespace engine {
class CanvasGroup;
class Image;
class RichText;
class Text;
}  // namespace engine
namespace gui {
class ButtonProxy;
class GUIAnimationSetter;
}  // namespace gui

namespace wagon_gui {

// Shows how long the round is, and the button that leads to the wagon.
class WagonGameStartWindow final : public GUIDialog {
 public:
  Event<> onStartClick;

  void Init(bool hasExtraTime, float duration);

 private:
  void OnCreated() override;

  AUTHORED(ButtonProxy, _start);
  AUTHORED(Text, _buttonTitle);
  AUTHORED(Text, _timer);
  AUTHORED(Image, _timerSubIcon);
  SETTING(Color, _normalColor);
  SETTING(Color, _positiveColor, 0.58f, 1, 0.33f, 1);
};

// Explains the wagon's kitchen before the first round.
class WagonTutorialWindow final : public GUIDialog {
 public:
  Event<> onContinueClicked;

  void SetContinueActive(bool isBtnActive);

  SETTING(float, continueTimeDelay, 2);

 private:
  void OnCreated() override;

  AUTHORED(ButtonProxy, _continue);
  AUTHORED(GUIAnimationSetter, _buttonAnim);
  AUTHORED(CanvasGroup, _btnGroup);
};

// The countdown before a round in the wagon's kitchen.
class WagonPreviewWindow final : public WagonSceneWindow {
 public:
  // `onComplete` is called after the animation. Without an animation it isn't called.
  void SetText(const std::string& text, bool withAnimation, bool isNumber = false,
               Delegate<> onComplete = {});
  void WaitAndTriggerAction(Delegate<> onWaitEnded);

 private:
  AUTHORED(GUIAnimationSetter, _textChangeAnimation);
  AUTHORED(RichText, _text);
  SETTING(float, _waitTime, 0.5f);
};

}  // namespace wagon_gui
