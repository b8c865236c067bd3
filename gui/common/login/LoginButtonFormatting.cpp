/*
 * Measures a caption at the normal font size whenever its text has changed, and then breaks and
 * shrinks it if it is too wide.
 */
#include "gui/common/login/LoginButtonFormatting.h"

#include "libs/base/Text.h"

namespace gui {

void LoginButtonFormatting::Frame() {
  if (_controlText->text() == _lastSaveText) return;
  // With best fit, preferredWidth() would use the largest possible font and not `_defaultFont`.
  _controlText->SetBestFit(false);
  _controlText->SetFontSize(float(_defaultFont));
  bool fits = _controlText->preferredWidth() < float(_maxRectControl);
  _contentSizeFitter->SetEnabled(fits);
  if (!fits) {
    // Old breaks are removed first. "Log in with mail" has its second space at 6, so the break
    // goes in at 7, before "with". With fewer than two spaces, the text is only shrunk.
    std::string text = ReplaceAll(_controlText->text(), "\n", "");
    size_t first = text.find(' '), second = first == text.npos ? first : text.find(' ', first + 1);
    if (second != text.npos) {
      _controlText->SetText(text.insert(second + 1, "\n"));
      _controlText->SetAlignment(Alignment::center);
    }
    _controlText->rectTransform().SetWidth(float(_maxRectControl));
    _controlText->SetBestFit(true);
  }
  // Saved with the new break, or the next frame would take it for a changed text.
  _lastSaveText = _controlText->text();
  RebuildLayout(_controlText);
}

}  // namespace gui
