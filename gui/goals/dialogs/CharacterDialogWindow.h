#pragma once

#include "game/goals/dialogs/CharacterDialogData.h"
#include "gui/core/GUIDialog.h"

namespace engine {
class CanvasGroup;
class Text;
}  // namespace engine

namespace goals_gui {

// Shows a character, and below him his words, which appear letter by letter. A tap shows the whole text at
// once, and the next tap continues the dialog.
class CharacterDialogWindow final : public GUIDialog {
 public:
  Event<> onNextClickEvent;

  UIMode uiMode() const override { return GUIDialog::uiMode() | UIMode::Block3dInput; }

  void Initialize();
  void SetType(QuestType questType);
  void SetTitle(const std::string& title, QuestDialogPosition position);
  void SetMessage(std::string message);
  void OnNextClick();

 private:
  void EndTyping();

  AUTHORED(ButtonProxy, _nextButton);
  AUTHORED_LIST(Text, _titles, 2);  // one in each of the two title groups
  AUTHORED_LIST(SceneObject, _storyBadges, 2);
  AUTHORED(SceneObject, _leftFrame);
  AUTHORED(SceneObject, _rightFrame);
  AUTHORED(CanvasGroup, _leftTitleGroup);
  AUTHORED(CanvasGroup, _rightTitleGroup);
  AUTHORED(SceneObject, _commonBackground);
  AUTHORED(SceneObject, _storyBackground);
  AUTHORED(RectTransform, _background);
  AUTHORED(Text, _message);
  AUTHORED(GUIAnimationSetter, _textAnimation);
  AUTHORED(GUIAnimationSetter, _startAnimation);
  AUTHORED(SceneObject, _readyImage);
  // How far the title of a story quest moves to the right, to make room for a badge.
  SETTING(float, _badgeOffset, 0);

  float _extraHeight = 0;
  bool _isTyping = false;
};

// A character's words inside another window, letter by letter, on a background as high as the text.
class CharacterDialogWidget final : public Component {
 public:
  SETTING(float, topDownOffset, 0);
  void Set(std::string text);

 private:
  AUTHORED(Text, _text);
  AUTHORED(RectTransform, _resizable);
  AUTHORED(GUIAnimationSetter, _textAnimation);
};

}  // namespace goals_gui
