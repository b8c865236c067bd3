#pragma once

#include "game/goals/dialogs/CharacterDialogData.h"
#include "gui/core/GUIDialog.h"

namespace engine {
class CanvasGroup;
class Text;
}  // namespace engine

namespace goals_gui {

// Shows a speaker, and below him his words, which appear letter by letter. A tap shows the rest of them at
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
  SETTING(float, _badgeOffset, 0);  // how far a story's title moves to make room for its badge

  float _extraHeight = 0;
  bool _isTyping = false;
};

// A character's words inside another window. They appear letter by letter, on a background that is as high as
// the text.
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
