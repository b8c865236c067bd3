/*
 * Passes clicks and name edits on as events, and locks the accept button while there is nothing to
 * save or the name is invalid. OnCreated has to run before Init and the name methods, since it
 * creates the validator they use.
 */
#include "gui/heroes/card/CharacterInfoPopupWindow.h"

#include "engine/ui/Text.h"
#include "engine/ui/controls/InputField.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"

namespace heroes_gui {

void CharacterInfoPopupWindow::OnCreated() {
  _validator.emplace(_nameInput, CharacterNameValidator);
  _validator->SetStateListener({this, &CharacterInfoPopupWindow::OnValidationState});
  _validator->SetValueListener({this, [this](const std::string& name) { onNameChanged.Raise(name); }});
  _appearanceButton->AddClickListener(this, onRandomCustomisationClicked);
  _renameButton->AddClickListener(this, onChangeNameClicked);
  _randomNameButton->AddClickListener(this, onRandomNameClicked);
  _fireButton->AddClickListener(this, onDismissClicked);
  _acceptButton->AddClickListener(this, onAcceptClicked);
}

// The presenter passes cantTakeExp() as `caped`, so the warning colour marks a level that can't
// rise for now.
void CharacterInfoPopupWindow::Init(const std::string& characterName, int32_t level, bool caped) {
  _validator->Init(characterName);
  _levelText->SetText(std::to_string(level));
  if (caped) _levelText->SetColor(GUIConstants::settings().text_colors.warningText);
  SetChanged(false);
}

void CharacterInfoPopupWindow::SetChanged(bool isChanged) {
  _acceptButton->SetLock(ButtonLockReasons::no_changes, !isChanged);
}

void CharacterInfoPopupWindow::ShowNameInput() { _nameInput->Focus(); }

void CharacterInfoPopupWindow::OnValidationState(ValidationState state) {
  // An invalid name has a lock reason of its own, apart from the no_changes that SetChanged sets
  // and clears.
  _acceptButton->SetLock(ButtonLockReasons::none, state != ValidationState::IsValid);
}

}  // namespace heroes_gui
