/*
 * Switches between four grids, of which at most one is visible, and turns button taps into an
 * event for its owner.
 */
#include "gui/inventory/list/InventoryWindow.h"

#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"

namespace inventory_gui {

void InventoryWindow::OnCreated() { _subSortButton->AddClickListener(this, onSortClick); }

void InventoryWindow::ShowGrid(const Ref<ScrollRectCarouselView>& grid, bool isEmpty) {
  // The argument has to be one of these four members; a reference equal to none of them would hide
  // them all.
  for (const auto& one : {inventoryCarouselView, reagentCarouselView, miscCarouselView, lootBoxCarouselView})
    SetShown(one, one == grid);
  _emptyInventory->SetActive(isEmpty);
}

void InventoryWindow::SetInventorySizeText(std::string text) { _inventorySizeText->SetText(std::move(text)); }

void InventoryWindow::SetSortNameText(std::string text) { _sortNameText->SetText(std::move(text)); }

}  // namespace inventory_gui
