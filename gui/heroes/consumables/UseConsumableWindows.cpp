/*
 * Fills the icon and count of one consumable's dialog, and shifts the safe-zone indent of another
 * dialog.
 */
#include "gui/heroes/consumables/UseConsumableWindows.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/GUIConstants.h"

namespace heroes_gui {

void UseConsumableWindow::Init(const std::string& miscItemIdent) {
  GUIConstants::LoadMiscSprite(_itemsIcon, miscItemIdent);
}

void UseConsumableWindow::UpdateItemCount(std::string text) { _itemsCount->SetText(std::move(text)); }

void UseConsumableItemWindow::RefreshSafeZone(int indentSize) {
  // A zero indent is not passed on; 40 reaches the base class as 7.
  if (indentSize != 0) GUIDialog::RefreshSafeZone(indentSize + SafeIntend);
}

}  // namespace heroes_gui
