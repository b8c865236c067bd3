#pragma once

#include <functional>
#include <string>

#include "engine/ui/Text.h"
#include "engine/ui/controls/Selectable.h"
#include "libs/base/Event.h"

namespace engine {

// How the last edit ended: with enter, with escape, or because the player touched something else.
ENUM(EditResult, uint8_t, done, canceled, lostFocus)

// A line that the player writes. It takes what he types from when he touches it until he ends the edit.
class InputField : public Selectable, public IPointerClickHandler, public IUpdateSelectedHandler {
 public:
  const std::string& text() const { return _text; }
  // Both keep to the limit and the filter. The first tells the listeners when it changes something.
  void SetText(std::string_view text);
  void SetTextSilently(std::string_view text);

  Event<const std::string&> onValueChanged;
  Event<const std::string&> onEndEdit;
  Event<> onSelected, onDeselected;

  // In UTF-16 units; 0 means none.
  void SetCharacterLimit(int limit) { _characterLimit = limit; }
  // Asked for each letter before it enters the text, with its place there in UTF-16 units. It answers with
  // the letter, with another one, or with 0 to refuse it.
  using Filter = std::function<char32_t(const std::string& text, int index, char32_t letter)>;
  void SetFilter(Filter filter) { _filter = std::move(filter); }

  // ---- editing
  bool isFocused() const { return _focused; }
  void Focus();
  void Unfocus();
  EditResult editResult() const { return _editResult; }

  void OnPointerClick(PointerEvent& event) override {}  // the press has done it
  void OnSelect(SelectionEvent& event) override;
  void OnDeselect(SelectionEvent& event) override;
  void OnUpdateSelected(SelectionEvent& event) override;

 protected:
  void Created() override { ShowText(); }
  void Disabled() override;

 private:
  // What of `added` may follow `text`, appended to it.
  std::string Extended(std::string text, std::string_view added) const;
  void End(EditResult result);
  void ShowText();

  SETTING(std::string, _text);
  SETTING(int, _characterLimit, 0);
  AUTHORED(Text, _label);
  AUTHORED(Text, _placeholder);  // shows while there is no text
  Filter _filter;
  bool _focused = false;
  std::string _textBefore;
  EditResult _editResult = EditResult::lostFocus;
};

}  // namespace engine
