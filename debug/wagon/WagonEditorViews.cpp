/*
 * Opens the rename window with the current name and hands the edited text to the caller's callback
 * on OK; Cancel just hides the window.
 */
#include "debug/wagon/WagonEditorViews.h"

namespace debug {

void WagonEditorRenameGeometryWindow::Created() {
  _cancelButton->onClick.Add(this, [this] { object().SetActive(false); });
  _okButton->onClick.Add(this, [this] {
    object().SetActive(false);
    _changed(_nameField->text());
  });
}

// A second call replaces the callback of the first.
void WagonEditorRenameGeometryWindow::Show(const std::string& name, Delegate<const std::string&> changed) {
  _changed = std::move(changed);
  object().SetActive(true);
  _nameField->SetText(name);
  _nameField->Focus();
}

}  // namespace debug
