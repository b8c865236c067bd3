#pragma once

#include "gui/controls/input/TextValidators.h"
#include "libs/base/Delegate.h"

namespace engine {
class InputField;
}

namespace gui {

// Makes a text field accept only texts of one kind, as long as the validator exists.
//
//   _validator.emplace(_name, PlayerNameValidator);
//   _validator->SetStateListener({this, &RenameWindow::OnNameState});
//   _validator->Init(oldName);
class InputFieldValidator final : public Tracked {
 public:
  InputFieldValidator(const Ref<InputField>& inputField, const BaseTextValidator& textValidator);
  ~InputFieldValidator();

  // There is one listener of each kind. The state's listener is called when the state changes, and by Init.
  void SetStateListener(Delegate<ValidationState> listener) { _stateChangedEvent = std::move(listener); }
  void SetValueListener(Delegate<const std::string&> listener) { _valueChangedEvent = std::move(listener); }
  void SetEndEditListener(Delegate<const std::string&> listener) { _endEditEvent = std::move(listener); }

  // The state of the text that GetText returns.
  ValidationState validationState() const { return _validationState; }
  void Init(const std::string& initValue);
  // SetText and GetText trim the text, and don't call the value's listener.
  void SetText(std::string_view text);
  std::string GetText();

 private:
  void OnValueChanged(const std::string& text);
  void OnEndEdit(const std::string& text);
  ValidationState StateOf(std::string_view text) const;
  void UpdateState();

  Ref<InputField> _inputField;
  BaseTextValidator _validator;
  Delegate<ValidationState> _stateChangedEvent;
  Delegate<const std::string&> _valueChangedEvent, _endEditEvent;
  ValidationState _validationState = ValidationState::IsValid;
};

}  // namespace gui
