#pragma once

#include "gui/controls/input/TextValidators.h"
#include "libs/base/Delegate.h"

namespace engine {
class InputField;
}

namespace gui {

// Makes a text field accept only the characters that a BaseTextValidator allows, as long as this object
// exists. Reports whether the text is long enough.
//
//   _validator.emplace(_name, PlayerNameValidator);
//   _validator->SetStateListener({this, &RenameWindow::OnNameState});
//   _validator->Init(oldName);
class InputFieldValidator final : public Tracked {
 public:
  InputFieldValidator(const Ref<InputField>& inputField, const BaseTextValidator& textValidator);
  ~InputFieldValidator();

  // A new listener replaces the old one. Init and changes of validationState() call the state's listener.
  void SetStateListener(Delegate<ValidationState> listener) { _stateChangedEvent = std::move(listener); }
  void SetValueListener(Delegate<const std::string&> listener) { _valueChangedEvent = std::move(listener); }
  void SetEndEditListener(Delegate<const std::string&> listener) { _endEditEvent = std::move(listener); }

  // Blanks at the beginning and end of the text are ignored.
  ValidationState validationState() const { return _validationState; }
  void Init(const std::string& initValue);
  // SetText and GetText remove the blanks at both ends of the text. The value's listener isn't called.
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
