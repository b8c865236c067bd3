/*
 * Shows supplies of different kinds through one path: each is first turned into a SupplyLook, and
 * Fill then writes that and the count into the same controls. Fill also resets the visible parts,
 * with the count shown and the use button hidden, so changes to these must come after it.
 */
#include "gui/inventory/info/InventoryPopupWindow.h"

#include "engine/ui/Text.h"
#include "game/data/items/MiscItemTemplate.h"
#include "game/player/resources/Resource.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/core/assets/GOUtils.h"
#include "gui/localisation/Texts.h"

namespace inventory_gui {

void InventoryPopupWindow::OnCreated() {
  // The popup passes itself along, so a listener can update or close the one that was clicked.
  _useButton->AddClickListener(this, [this] { onUse.Raise(*this); });
}

void InventoryPopupWindow::InitFromConsumable(const MiscItemTemplate& consumable, int32_t count,
                                              bool showUseButton) {
  Fill(SupplyLook::Of(consumable), count);
  // Must follow Fill, which hides the button.
  SetButtonState(showUseButton);
  // Consumables without extra data have no type to check.
  if (showUseButton && consumable.consumableExtra)
    LockWhileNobodyNeeds(*_useButton, consumable.consumableExtra->type);
}

void InventoryPopupWindow::InitFromResource(const player::Resource& resource) {
  Fill(SupplyLook::Of(resource), resource.value());
}

void InventoryPopupWindow::Fill(const SupplyLook& look, int64_t count) {
  GOUtils::LoadAddressableIcon(_icon, look.icon);
  _title->SetText(look.title);
  SetDescription(look.description);
  _count->SetText(TextValueFormatter::FormatNumerical(count));
  SetCountState(true);
  SetButtonState(false);
}

void InventoryPopupWindow::SetDescription(std::string_view text) {
  _description->SetText(TextValueFormatter::FormatNumerical(text));
}

// Switches the text's parent, so whatever else is placed under that parent disappears with the
// number.
void InventoryPopupWindow::SetCountState(bool isShown) { _count->object().parent()->SetActive(isShown); }

void InventoryPopupWindow::SetButtonState(bool isShown) { SetShown(_useButton, isShown); }

}  // namespace inventory_gui
