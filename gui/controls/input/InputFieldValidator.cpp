/*
 * Ties a text field to a copy of a validator's rules. The filter checks each typed letter,
 * OnValueChanged then updates the state and passes on the text as typed, and OnEndEdit passes on
 * the cropped text. The state is judged by the cropped text throughout.
 */
#include "gui/controls/input/InputFieldValidator.h"

#include "engine/ui/controls/InputField.h"

namespace gui {

InputFieldValidator::InputFieldValidator(const Ref<InputField>& inputField,
                                         const BaseTextValidator& textValidator)
    : _inputField(inputField), _validator(textValidator) {
  _inputField->SetCharacterLimit(_validator.maxCharacters);
  _inputField->SetFilter([rules = _validator](const std::string&, int index, char32_t letter) {
    return rules.ValidateInput(index, letter);
  });
  _inputField->onValueChanged.Add(this, &InputFieldValidator::OnValueChanged);
  _inputField->onEndEdit.Add(this, &InputFieldValidator::OnEndEdit);
}

InputFieldValidator::~InputFieldValidator() {
  // The filter holds its own copy of the rules and would go on applying them. The field may
  // already be gone.
  if (_inputField) _inputField->SetFilter({});
}

void InputFieldValidator::Init(const std::string& initValue) {
  // Set before the field's text, so that an onValueChanged raised by SetText finds the same state
  // and doesn't report it twice.
  _validationState = StateOf(initValue);
  _stateChangedEvent(_validationState);
  _inputField->SetText(initValue);
}

void InputFieldValidator::SetText(std::string_view text) {
  _inputField->SetTextSilently(BaseTextValidator::CropInput(text));
  // The silent change doesn't reach OnValueChanged, so the state is updated here.
  UpdateState();
}

std::string InputFieldValidator::GetText() {
  SetText(_inputField->text());
  return _inputField->text();
}

void InputFieldValidator::OnValueChanged(const std::string& text) {
  UpdateState();
  _valueChangedEvent(text);
}

void InputFieldValidator::OnEndEdit(const std::string&) { _endEditEvent(GetText()); }

ValidationState InputFieldValidator::StateOf(std::string_view text) const {
  return _validator.GetValidationState(BaseTextValidator::CropInput(text));
}

void InputFieldValidator::UpdateState() {
  ValidationState state = StateOf(_inputField->text());
  if (std::exchange(_validationState, state) != state) _stateChangedEvent(state);
}

}  // namespace gui
