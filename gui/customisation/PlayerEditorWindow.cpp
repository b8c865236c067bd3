/*
 * Forwards button clicks as events and shows the state it is told, without knowing about items or
 * prices itself.
 */
#include "gui/customisation/PlayerEditorWindow.h"

#include "engine/ui/Text.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"

namespace customisation_gui {

void PlayerEditorWindow::OnCreated() {
  _lookButton->AddClickListener(this, onAppearance);
  _clothesButton->AddClickListener(this, onClothes);
  _nameButton->AddClickListener(this, onNameEdit);
  _commitButton->AddClickListener(this, onCommit);
  _cancelButton->AddClickListener(this, onCancelClick);
  _readyButton->AddClickListener(this, onReady);
}

// Ready gives way to commit and cancel while there are changes to settle. With (true, 3) the badge
// shows 3; with (true, 0) both buttons show without a badge.
void PlayerEditorWindow::ChangeState(bool isNeedToSetItems, size_t numberOfPaidItems) {
  SetShown(_readyButton, !isNeedToSetItems);
  SetShown(_commitButton, isNeedToSetItems);
  SetShown(_cancelButton, isNeedToSetItems);
  // Set before Show, so the badge doesn't appear with an old number.
  _notification->SetText(std::to_string(numberOfPaidItems));
  if (isNeedToSetItems && numberOfPaidItems > 0)
    _notification->Show();
  else
    _notification->Hide();
}

void PlayerEditorWindow::SetName(const std::string& playerName) { _nameText->SetText(playerName); }

}  // namespace customisation_gui
