/*
 * Draws a hero's gear slots and passes taps on them upwards. The controller's Init gives each slot
 * its container, the worn item and a flag for better gear, and the widget then shows either the
 * item or its empty state. A tap goes from the button through the widget's OnClick to the
 * controller's OnClickWidget, with the widget itself as the argument, so a listener can ask it for
 * its SlotIndex.
 */
#include "gui/heroes/card/EquipController.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/craft/BlueprintTemplate.h"
#include "game/inventory/goods/InventoryItem.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/RarityHelpers.h"
#include "gui/controls/RarityImage.h"
#include "gui/controls/SetShown.h"
#include "gui/inventory/cells/InventoryItemEquipView.h"
#include "gui/localisation/Texts.h"

namespace heroes_gui {

void EquipWidget::Created() {
  _button->AddClickListener({this, [this] { OnClick.Raise(*this); }});
}

Ref<Transform> EquipWidget::Button() const { return &_button->transform(); }

void EquipWidget::Init(uint32_t slotIndex, const GearContianer& gearContainer, const ItemPtr& item,
                       bool availableBetter) {
  _slotIndex = slotIndex;
  _emptyWidget->Init(gearContainer);
  SetShown(_emptyWidget, !item);
  CanvasGroupExtension::Show(_itemCanvas, item != nullptr);
  _betterAvailable->SetActive(availableBetter);
  // An empty slot has no item to read. The texts and icons below keep what they last showed, on
  // the canvas that was hidden above.
  if (!item) return;

  const InventoryItemTemplate& kind = item->template_();
  _itemBrokenValue->SetText(LocalizationUtils::GetBreakDownValueText(item->breakdown().value()));
  _itemTierValue->SetText(std::to_string(item->tier()));
  RarityImage::SetImageRarityMaterial(_itemIcon, item->rarity(), RarityImage::OutlineWeight::thick);
  GUIConstants::LoadInventoryItemIcon(_itemIcon, kind.sprite);
  const bool isUpgradable = kind.blueprint && kind.blueprint->isUpgradable();
  _background->SetSprite(isUpgradable ? _upgradableBackground : _normalBackground);
  _levelBack->SetSprite(isUpgradable ? _upgradableLevel : _normalLevel);
  RarityHelpers::ShowBadge(_rarityIcon, item->rarity());
}

// ---- EquipController

void EquipController::Init(const std::vector<GearContianer>& gears, const Gear& inventory,
                           const Gear& better) {
  MakeAsMany(_widgets, gears.size());
  // Runs over the widgets, because there may be more of them than gears. With 4 widgets and 3
  // gears, widget 3 is hidden and gears[3] must not be read.
  for (uint32_t slot = 0; slot < _widgets.size(); ++slot) {
    SetShown(_widgets[slot], slot < gears.size());
    if (slot >= gears.size()) continue;
    // Find gives null for a slot without an entry, and the widget then gets a null item.
    const ItemPtr* worn = inventory.Find(slot);
    _widgets[slot]->Init(slot, gears[slot], worn ? *worn : nullptr, better.Contains(slot));
    _widgets[slot]->OnClick.Add(this, &EquipController::OnClick);
  }
}

EquipController::Elements EquipController::GetElements() const {
  Elements elements;
  for (size_t slot = 0; slot < _widgets.size(); ++slot)
    elements[std::to_string(slot)] = _widgets[slot]->Button();
  return elements;
}

}  // namespace heroes_gui
