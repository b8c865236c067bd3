/*
 * Turns the text in the field into a rename request. The validator's state locks or unlocks the
 * rename button, and Confirm raises the text for the listeners before it closes the window.
 */
#include "gui/heroes/rename/RenameCharacterWindow.h"

#include "engine/ui/controls/InputField.h"
#include "gui/controls/ButtonProxy.h"

namespace heroes_gui {

void RenameCharacterWindow::OnCreated() {
  _inputFieldValidator.emplace(_characterName, CharacterNameValidator);
  _inputFieldValidator->SetStateListener({this, &RenameCharacterWindow::OnValidationState});
  _onRnadomizeName->AddClickListener(this, onRandomizeName);
  _cancelButton->AddClickListener({this, [this] { Close(); }});
  _characterRenameButton->AddClickListener(this, &RenameCharacterWindow::Confirm);
}

void RenameCharacterWindow::OnValidationState(ValidationState state) {
  // Every state but IsValid locks the button.
  _characterRenameButton->SetLock(ButtonLockReasons::none, state != ValidationState::IsValid);
}

void RenameCharacterWindow::Confirm() {
  onRenameCharacter.Raise(characterName());
  Close();
}

}  // namespace heroes_gui
