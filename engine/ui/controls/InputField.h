#pragma once

#include <functional>
#include <string>

#include "engine/ui/Text.h"
#include "engine/ui/controls/Selectable.h"
#include "libs/base/Event.h"

namespace engine {

// How the player's last edit ended: with Enter, with Escape, or because the field was deselected or disabled.
ENUM(EditResult, uint8_t, done, canceled, lostFocus)

// A line of text that the player can edit. While the field is focused, it receives all letters that the
// player types.
class InputField : public Selectable, public IPointerClickHandler, public IUpdateSelectedHandler {
 public:
  const std::string& text() const { return _text; }
  // Both apply the character limit and the filter. Only SetText raises onValueChanged, if the text changes.
  void SetText(std::string_view text);
  void SetTextSilently(std::string_view text);

  Event<const std::string&> onValueChanged;
  Event<const std::string&> onEndEdit;
  Event<> onSelected, onDeselected;

  // The limit is in UTF-16 units; 0 means no limit.
  void SetCharacterLimit(int limit) { _characterLimit = limit; }
  // Called for each letter before it is added to the text. `index` is the letter's future place in the text,
  // in UTF-16 units. Returns the letter that is really added, or 0 to add none.
  using Filter = std::function<char32_t(const std::string& text, int index, char32_t letter)>;
  void SetFilter(Filter filter) { _filter = std::move(filter); }

  // ---- editing
  bool isFocused() const { return _focused; }
  void Focus();
  void Unfocus();
  EditResult editResult() const { return _editResult; }

  void OnPointerClick(PointerEvent& event) override {}  // OnPointerDown has already focused the field
  void OnSelect(SelectionEvent& event) override;
  void OnDeselect(SelectionEvent& event) override;
  void OnUpdateSelected(SelectionEvent& event) override;

 protected:
  void Created() override { ShowText(); }
  void Disabled() override;

 private:
  // Returns `text` with those letters of `added` that the limit and the filter allow.
  std::string Extended(std::string text, std::string_view added) const;
  void End(EditResult result);
  void ShowText();

  SETTING(std::string, _text);
  SETTING(int, _characterLimit, 0);
  AUTHORED(Text, _label);
  AUTHORED(Text, _placeholder);  // visible while the field is empty and unfocused
  Filter _filter;
  bool _focused = false;
  std::string _textBefore;
  EditResult _editResult = EditResult::lostFocus;
};

}  // namespace engine
