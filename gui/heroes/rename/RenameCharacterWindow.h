/*
 * A dialog that edits a name and leaves the rest to its listeners: it raises the entered text or
 * the wish for a random name, and changes no character itself.
 */
#pragma once

#include <optional>

#include "gui/controls/input/InputFieldValidator.h"
#include "gui/core/GUIDialog.h"

namespace heroes_gui {

// A field for a character's name, and a button for a random name.
class RenameCharacterWindow final : public GUIDialog {
 public:
  Event<const std::string&> onRenameCharacter;
  Event<> onRandomizeName;

  // OnCreated must have run before this and characterName, since it creates the validator that
  // both dereference.
  void Init(const std::string& characterName) { _inputFieldValidator->Init(characterName); }
  std::string characterName() { return _inputFieldValidator->GetText(); }

 private:
  void OnCreated() override;
  void OnValidationState(ValidationState state);
  void Confirm();

  AUTHORED(InputField, _characterName);
  AUTHORED(ButtonProxy, _cancelButton);
  AUTHORED(ButtonProxy, _characterRenameButton);
  AUTHORED(ButtonProxy, _onRnadomizeName);
  std::optional<InputFieldValidator> _inputFieldValidator;
};

}  // namespace heroes_gui
