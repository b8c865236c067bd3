/*
 * Shows an item's name, ident and rarity, and turns the dialog's OK or Cancel into an event of the
 * presenter. The handlers are added before the window is shown, so no answer is missed.
 */
#include "gui/inventory/info/UpgradeItemWindow.h"

#include "engine/ui/Text.h"
#include "game/inventory/goods/InventoryItem.h"
#include "gui/controls/ButtonProxy.h"

namespace inventory_gui {

void UpgradeItemWindow::OnCreated() {
  _upgradeButton->AddClickListener(this, &GUIDialog::OkHandle);
  _cancelButton->AddClickListener(this, &GUIDialog::CancelHandle);
}

void UpgradeItemWindow::Init(const InventoryItem& item) {
  _name->SetText(item.template_().name);
  _ident->SetText(item.ident());
  _rarityText->SetText(NameOf(item.rarity()));
}

void UpgradeItemPresenter::ShowWindow(std::shared_ptr<InventoryItem> item) {
  _window = LoadWindow<UpgradeItemWindow>();
  _window->Init(*item);
  // The captured pointer keeps the item alive until the player answers, and the listener gets that
  // same item.
  _window->onOk.Add(this, [this, item] { OnUpgradeItem.Raise(item); });
  _window->onCancel.Add(this, [this] { OnCancelUpgradeItem.Raise(); });
  _window->Show();
}

void UpgradeItemPresenter::Dispose() {
  // There is no window if ShowWindow was never called.
  if (_window) _window->Close();
}

}  // namespace inventory_gui
