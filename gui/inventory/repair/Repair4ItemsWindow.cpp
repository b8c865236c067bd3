/*
 * Lists broken items and offers two ways out: the show button merely closes the dialog, while the
 * destroy button also raises OnDestroyAll, whose listener does the actual work.
 */
#include "gui/inventory/repair/Repair4ItemsWindow.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/inventory/goods/InventoryItem.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/RarityImage.h"
#include "gui/controls/SetShown.h"

namespace inventory_gui {

void BrokenItemWidget::Init(const InventoryItem& item) {
  RarityImage::SetImageRarityMaterial(_inventoryItem, item.rarity(), RarityImage::OutlineWeight::thick);
  GUIConstants::LoadInventoryItemIcon(_inventoryItem, item.template_().sprite);
  _inventoryItemTier->SetText(std::to_string(item.tier()));
}

void Repair4ItemsWindow::OnCreated() {
  _showButton->AddClickListener(this, &Repair4ItemsWindow::Close);
  _destroyButton->AddClickListener(this, &Repair4ItemsWindow::OnDestroyClick);
}

void Repair4ItemsWindow::Init(const std::vector<std::shared_ptr<InventoryItem>>& items) {
  // Goes through the widgets, not the items, so that spare ones are hidden: 2 items fill the first
  // two of four widgets and hide the rest.
  for (size_t i = 0; i < _brokenItems.size(); ++i) {
    SetShown(_brokenItems[i], i < items.size());
    if (i < items.size()) _brokenItems[i]->Init(*items[i]);
  }
}

void Repair4ItemsWindow::OnDestroyClick() {
  Close();
  OnDestroyAll.Raise();
}

}  // namespace inventory_gui
