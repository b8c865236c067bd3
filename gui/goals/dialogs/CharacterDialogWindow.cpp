/*
 * Draws a dialog's title and message, and turns a tap into one of two things: finishing the text
 * that is being typed, or asking for the next step. Initialize must run before SetMessage, which
 * needs the height measured there. CharacterDialogWidget is a simpler box that sizes itself to its
 * text.
 */
#include "gui/goals/dialogs/CharacterDialogWindow.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"

namespace goals_gui {

void CharacterDialogWindow::Initialize() {
  _nextButton->AddClickListener(this, &CharacterDialogWindow::OnNextClick);
  // The height around the text stays fixed: a background of 200 with a message of 120 gives 80, so
  // a message that needs 150 gets a background of 230.
  _extraHeight = _background->height() - _message->rectTransform().height();
}

void CharacterDialogWindow::SetType(QuestType questType) {
  _commonBackground->SetActive(questType == QuestType::common);
  _storyBackground->SetActive(questType == QuestType::story);
  for (const Ref<SceneObject>& badge : _storyBadges) badge->SetActive(questType == QuestType::story);
  for (const Ref<Text>& title : _titles)
    title->SetMargin({questType == QuestType::story ? _badgeOffset : 0, 0, 0, 0});
}

void CharacterDialogWindow::SetTitle(const std::string& title, QuestDialogPosition position) {
  bool isLeft = position == QuestDialogPosition::Left;
  for (const Ref<Text>& label : _titles) label->SetText(title);
  _leftTitleGroup->SetAlpha(isLeft ? 1 : 0);
  _rightTitleGroup->SetAlpha(isLeft ? 0 : 1);
  _leftFrame->SetActive(isLeft);
  _rightFrame->SetActive(!isLeft);
  _startAnimation->Init();
}

void CharacterDialogWindow::SetMessage(std::string message) {
  _isTyping = true;
  _readyImage->SetActive(false);
  _message->SetText(std::move(message));
  _background->SetHeight(_message->preferredHeight() + _extraHeight);
  // EndTyping is handed over as the animation's callback; OnNextClick calls it directly when the
  // player cuts the typing short.
  _textAnimation->Init({this, &CharacterDialogWindow::EndTyping});
}

void CharacterDialogWindow::EndTyping() {
  _isTyping = false;
  _message->SetTypedPart(1);
  _readyImage->SetActive(true);
}

void CharacterDialogWindow::OnNextClick() {
  if (!IsReadyToClose() || isClosing()) return;
  if (_isTyping) {
    // Cancelled first, so that the animation doesn't go on typing over the full text that
    // EndTyping shows.
    _textAnimation->Cancel();
    return EndTyping();
  }
  _readyImage->SetActive(false);
  onNextClickEvent.Raise();
}

void CharacterDialogWidget::Set(std::string text) {
  _text->SetText(std::move(text));
  float height = _text->preferredHeight();
  _text->rectTransform().SetHeight(height);
  _resizable->SetHeight(height + topDownOffset);
  _textAnimation->Init();
}

}  // namespace goals_gui
