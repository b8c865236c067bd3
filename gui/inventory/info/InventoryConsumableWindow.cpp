/*
 * Shows one consumable or resource, and can be filled again while open. Both Init methods share
 * Fill for the common part and then choose between the use button and a text about use. Arrows and
 * button only raise events; the listener changes the entry or opens what comes next.
 */
#include "gui/inventory/info/InventoryConsumableWindow.h"

#include "engine/ui/Text.h"
#include "game/player/resources/Resource.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/core/assets/GOUtils.h"
#include "gui/inventory/info/CountTooltip.h"
#include "gui/localisation/Texts.h"

namespace inventory_gui {

void InventoryConsumableWindow::OnCreated() {
  _leftArrow->AddClickListener(this, [this] { onScrollClick.Raise(false); });
  _rightArrow->AddClickListener(this, [this] { onScrollClick.Raise(true); });
  _useButton->AddClickListener(this, &InventoryConsumableWindow::OnUse);
  ExplainCount(_countButton, QuantityTooltipLocKey);
}

void InventoryConsumableWindow::Init(const player::Resource& resource) {
  Fill(SupplyLook::Of(resource), SubTitleResourceKey, resource.value());
  // Hidden explicitly, since the entry shown before may have been a consumable with a button or a
  // text.
  SetShown(_useButton, false);
  SetShown(_useDescriptionGroup, false);
}

void InventoryConsumableWindow::Init(const MiscItemTemplate& consumable, int32_t count, ConsumableType type) {
  Fill(SupplyLook::Of(consumable), SubTitleConsumableKey, count);
  // Exactly one of button and text is shown. For gain_exp it is the button, for repair_gear the
  // text AfterDungeonKey, and for types not named here BeforeDungeonKey.
  bool isUsedHere = type == ConsumableType::gain_exp || type == ConsumableType::heal_character;
  SetShown(_useButton, isUsedHere);
  SetShown(_useDescriptionGroup, !isUsedHere);
  if (isUsedHere)
    LockWhileNobodyNeeds(*_useButton, type);
  else
    _useDescription->SetText(
        Localized(type == ConsumableType::repair_gear ? AfterDungeonKey : BeforeDungeonKey));
}

void InventoryConsumableWindow::Fill(const SupplyLook& look, std::string_view subTitleKey, int64_t count) {
  GOUtils::LoadAddressableIcon(_itemImage, look.icon);
  _title->SetText(look.title);
  _subTitle->SetText(Localized(subTitleKey));
  _description->SetText(look.description);
  _count->SetText(TextValueFormatter::FormatNumerical(count));
}

void InventoryConsumableWindow::SetArrows(bool areShown) {
  SetShown(_leftArrow, areShown);
  SetShown(_rightArrow, areShown);
}

// Closes first, so that a window opened by the listener comes after this one has begun to close.
void InventoryConsumableWindow::OnUse() {
  Close();
  onUse.Raise();
}

}  // namespace inventory_gui
