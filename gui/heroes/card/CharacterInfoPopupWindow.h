#pragma once

#include <optional>

#include "gui/controls/input/InputFieldValidator.h"
#include "gui/core/GUIDialog.h"
#include "gui/heroes/widgets/WidgetForward.h"

namespace heroes_gui {

// Edits a hero's name and looks. A button dismisses the hero.
class CharacterInfoPopupWindow final : public GUIDialog {
 public:
  Event<const std::string&> onNameChanged;
  Event<> onChangeNameClicked, onRandomNameClicked, onRandomCustomisationClicked;
  Event<> onDismissClicked, onAcceptClicked, onCustomCloseClicked;

  void Init(const std::string& characterName, int32_t level, bool caped);
  void SetChanged(bool isChanged);
  void ShowNameInput();
  void SetName(const std::string& name) { _validator->SetText(name); }
  std::string GetValidatedName() { return _validator->GetText(); }
  bool isValidName() const { return _validator->validationState() == ValidationState::IsValid; }

  // Doesn't close the window, so that the presenter can first ask whether to save the changes.
  void Close() override { onCustomCloseClicked.Raise(); }

 private:
  void OnCreated() override;
  void OnValidationState(ValidationState state);

  AUTHORED(InputField, _nameInput);
  AUTHORED(Text, _levelText);
  AUTHORED(ButtonProxy, _appearanceButton);
  AUTHORED(ButtonProxy, _renameButton);
  AUTHORED(ButtonProxy, _randomNameButton);
  AUTHORED(ButtonProxy, _fireButton);
  AUTHORED(ButtonProxy, _acceptButton);
  std::optional<InputFieldValidator> _validator;
};

}  // namespace heroes_gui
