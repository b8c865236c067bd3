/*
 * Keeps a text and runs the player's edits of it. Selecting the object begins an edit,
 * OnUpdateSelected applies the keys of each frame, and End closes the edit, whether through Enter,
 * Escape, deselection or disabling. The _focused flag makes sure that each edit ends only once.
 */
#include "engine/ui/controls/InputField.h"

#include "engine/input/EventSystem.h"
#include "engine/input/Input.h"
#include "libs/base/Text.h"

namespace engine {

// ---- the text

void InputField::SetText(std::string_view text) {
  std::string before = _text;
  SetTextSilently(text);
  if (_text != before) onValueChanged.Raise(_text);
}

void InputField::SetTextSilently(std::string_view text) {
  _text = Extended("", text);
  ShowText();
}

// A letter that the filter refuses is skipped, but the first one beyond the limit ends the loop. A
// letter above 0xFFFF counts as 2: with a limit of 5 and 4 units used, it doesn't fit, and nothing
// after it is added.
std::string InputField::Extended(std::string text, std::string_view added) const {
  auto length = int(Utf16Length(text));
  while (!added.empty()) {
    char32_t letter = TakeCharacter(added);
    if (_filter) letter = _filter(text, length, letter);
    if (!letter) continue;
    length += letter > 0xFFFF ? 2 : 1;
    if (_characterLimit > 0 && length > _characterLimit) break;
    AppendCharacter(text, letter);
  }
  return text;
}

void InputField::ShowText() {
  // The "|" is the cursor.
  if (_label) {
    _label->SetShowsEnd(_focused);
    _label->SetText(_focused ? _text + "|" : _text);
  }
  if (_placeholder) _placeholder->SetTint(Color::White().WithAlpha(_text.empty() && !_focused ? 1 : 0));
}

// ---- editing

void InputField::Focus() {
  if (Ref<EventSystem> events = EventSystem::current()) events->Select(&object());
}

void InputField::Unfocus() {
  Ref<EventSystem> events = EventSystem::current();
  if (events && events->selected() == &object()) events->Select(nullptr);
}

void InputField::OnSelect(SelectionEvent& event) {
  _focused = true;
  TheInput().SetWriting(true);
  _textBefore = _text;
  ShowText();
  onSelected.Raise();
}

void InputField::OnDeselect(SelectionEvent& event) { End(EditResult::lostFocus); }

void InputField::Disabled() {
  Selectable::Disabled();
  End(EditResult::lostFocus);
}

void InputField::OnUpdateSelected(SelectionEvent& event) {
  if (!_focused) return;
  event.used = true;  // keeps OnMove, OnSubmit and OnCancel from being called
  const Input& input = TheInput();
  if (input.WentDownWriting(Key::backspace) && !_text.empty()) {
    // Steps back over UTF-8 continuation bytes to remove a whole character: for "é", the bytes C3
    // A9, both go.
    size_t end = _text.size() - 1;
    while (end > 0 && (uint8_t(_text[end]) & 0xC0) == 0x80) --end;
    SetText(std::string(_text, 0, end));
  }
  if (!input.typed().empty()) {
    std::string before = _text;
    // Unlike SetText, this passes only the new letters through the filter, not the whole text
    // again.
    _text = Extended(_text, input.typed());
    ShowText();
    if (_text != before) onValueChanged.Raise(_text);
  }
  if (input.WentDownWriting(Key::enter)) End(EditResult::done);
  if (input.WentDownWriting(Key::escape)) {
    // Restored before End, so that onEndEdit reports the old text.
    SetText(_textBefore);
    End(EditResult::canceled);
  }
}

void InputField::End(EditResult result) {
  if (!_focused) return;
  // Cleared before anything is raised, so that a deselection during the events or in Unfocus finds
  // the edit closed and returns at once.
  _focused = false;
  TheInput().SetWriting(false);
  _editResult = result;
  ShowText();
  // A listener may destroy this field; the Ref is then empty and the remaining steps are skipped.
  // The event gets a copy of the text, which stays unchanged if a listener sets a new one.
  Ref<InputField> self = this;
  onEndEdit.Raise(std::string(_text));
  if (self) onDeselected.Raise();
  if (self) Unfocus();
}

}  // namespace engine
