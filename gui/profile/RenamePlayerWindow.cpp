/*
 * Takes the new name from the player and passes it on once the validator accepts it. A click
 * raises onRenameCharacter and freezes the field until RenameFailed. The validator is created in
 * OnCreated, so Init must not be called earlier.
 */
#include "gui/profile/RenamePlayerWindow.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/controls/InputField.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"

namespace profile_gui {

void RenamePlayerWindow::OnCreated() {
  _inputFieldValidator.emplace(_nameField, PlayerNameValidator);
  _inputFieldValidator->SetStateListener({this, &RenamePlayerWindow::OnValidationState});
  _renameButton->AddClickListener(this, &RenamePlayerWindow::Rename);
}

void RenamePlayerWindow::OnValidationState(ValidationState state) {
  _renameButton->SetLock(ButtonLockReasons::player_name_short, state != ValidationState::IsValid);
}

void RenamePlayerWindow::Rename() {
  // Another click while an answer is awaited must not send the name twice.
  if (_awaitState) return;
  SetAwaitState(true);
  onRenameCharacter.Raise(_inputFieldValidator->GetText());
}

void RenamePlayerWindow::RenameFailed() {
  _failAnimation->Init();
  // Makes the text editable again for another try.
  SetAwaitState(false);
}

void RenamePlayerWindow::SetAwaitState(bool isAwait) {
  _awaitState = isAwait;
  _nameField->SetInteractable(!isAwait);
  _readyGroup->SetAlpha(isAwait ? 0 : 1);
  _awaitGroup->SetAlpha(isAwait ? 1 : 0);
}

}  // namespace profile_gui
