/*
 * Sets the texts and the empty state of a picker window, and gives tutorials access to the cells
 * below its carousel.
 */
#include "gui/inventory/picker/CustomInventoryWindow.h"

#include "engine/ui/Text.h"
#include "gui/controls/SetShown.h"
#include "gui/inventory/cells/InventoryItemView.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"

namespace inventory_gui {

void CustomInventoryWindow::OnCreated() { _title->SetText(Localized(MainTitle)); }

void CustomInventoryWindow::SetEmptyState(bool isEmpty) { SetShown(_emptyInventory, isEmpty); }

// Replaces the title that OnCreated sets, so it has to be called after that.
void CustomInventoryWindow::SetBoostTitle() { _title->SetText(Localized(BoostTitle)); }

auto CustomInventoryWindow::GetElements() const -> Elements {
  return InventoryItemView::ElementsBelow(*carouselView->itemsRoot());
}

}  // namespace inventory_gui
