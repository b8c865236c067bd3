/*
 * Fills a dialog with texts and callbacks and makes sure that the answer is reported. A button
 * marks the window as answered, closes it if it should, and then runs its own callback, so the
 * close callback comes before the answer's. If closing counts as Cancel, an unanswered window runs
 * the cancel callback when it is closed or destroyed. The variant for items only adds pictures and
 * captions.
 */
#include "gui/core/messages/MessageDialogWindow.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/items/InventoryItemTemplate.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/RarityImage.h"

namespace gui {

void MessageDialogWindow::OnCreated() {
  _okButton->AddClickListener(this, &MessageDialogWindow::OnOkClicked);
  _cancelButton->AddClickListener(this, &MessageDialogWindow::OnCancelClicked);
}

void MessageDialogWindow::Initialize(std::string title, std::string message, std::string okButton,
                                     std::string cancelButton, Delegate<> onClose, bool closeOnAction,
                                     bool cancelOnClose) {
  _title->SetText(std::move(title));
  _message->SetText(std::move(message));
  _okButtonText->SetText(std::move(okButton));
  _cancelButtonText->SetText(std::move(cancelButton));
  _onClose = std::move(onClose);
  _closeOnAction = closeOnAction;
  _cancelOnClose = cancelOnClose;
}

void MessageDialogWindow::ShowOkButton(bool state) { _okButton->object().SetActive(state); }
void MessageDialogWindow::ShowCancelButton(bool state) { _cancelButton->object().SetActive(state); }

void MessageDialogWindow::ShowCloseButton(bool state) {
  // Unlike the OK and Cancel buttons, the close button may be absent.
  if (closeButton()) closeButton()->object().SetActive(state);
}

void MessageDialogWindow::OnOkClicked() {
  // Set before Close, which could otherwise take the window for unanswered and call `_onCancel`
  // although OK was chosen.
  _anyButtonSelected = true;
  // If the window stays open, OK can be pressed again and calls `_onOk` each time; closing it
  // later no longer counts as Cancel.
  if (_closeOnAction) Close();
  _onOk();
}

void MessageDialogWindow::OnCancelClicked() {
  // Without this mark, Close could call `_onCancel` and the last line would call it a second time.
  _anyButtonSelected = true;
  Close();
  _onCancel();
}

void MessageDialogWindow::Close() {
  GUIDialog::Close();
  // An unanswered window calls `_onCancel` first and `_onClose` after it.
  CancelUnlessAnswered();
  _onClose();
}

// Close calls this function, and so does OnDestroyed, because a reconnect closes windows without calling
// Close.
void MessageDialogWindow::CancelUnlessAnswered() {
  // The exchange marks the window as answered, so OnDestroyed after Close doesn't cancel again. It
  // also happens before the call, in case the callback closes the window itself.
  if (_cancelOnClose && !std::exchange(_anyButtonSelected, true)) _onCancel();
}

// ---- ItemMessageDialogWindow

void ItemMessageDialogWindow::SetIcon(const std::string& iconFullPath) {
  GOUtils::LoadAddressableIcon(_icon, iconFullPath);
}

void ItemMessageDialogWindow::SetInventoryItemIcon(const InventoryItemTemplate& item, Rarity rarity) {
  GUIConstants::LoadInventoryItemIcon(_icon, item.sprite);
  RarityImage::SetImageRarityMaterial(_icon, rarity, RarityImage::OutlineWeight::thick);
}

void ItemMessageDialogWindow::SetRarity(Rarity rarity) {
  _iconBack->SetEnabled(rarity != Rarity::common);
  // A common item has its background hidden above, so no sprite is requested for it. For other
  // rarities the name replaces the "{0}" in the path.
  if (rarity != Rarity::common)
    GOUtils::LoadAddressableIcon(_iconBack, GUIConstants::RARITY_SPRITE_PATH, NameOf(rarity));
}

void ItemMessageDialogWindow::SetIconTitle(std::string title) { _iconTitle->SetText(std::move(title)); }

void ItemMessageDialogWindow::SetIconSubTitle(std::string subtitle) {
  _iconSubTitle->SetText(std::move(subtitle));
}

void ItemMessageDialogWindow::SetLockedState(bool isLocked) {
  _lockedImage->SetEnabled(isLocked);
  // Both states are set explicitly, so a call with false undoes an earlier lock.
  _iconGroup->SetAlpha(isLocked ? 0.5f : 1);
}

}  // namespace gui
