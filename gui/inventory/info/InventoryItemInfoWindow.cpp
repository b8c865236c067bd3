/*
 * Fills the window's texts, icons and 3D preview from a stack, and passes clicks on as events
 * without changing the item itself. Init can run again while the window is open, which is how
 * another stack replaces the current one. The preview follows both routes: showing the window
 * starts it for the stored item, and a later Init restarts it. Breakdown chance and counts come
 * through separate setters, so counts can be refreshed without a new Init.
 */
#include "gui/inventory/info/InventoryItemInfoWindow.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/craft/BlueprintTemplate.h"
#include "game/inventory/goods/InventoryItem.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/RarityHelpers.h"
#include "gui/controls/SetShown.h"
#include "gui/controls/panels/InfoWidgets.h"
#include "gui/controls/panels/ResourcePanel.h"
#include "gui/inventory/info/CheckBoxPopupWidget.h"
#include "gui/inventory/info/CountTooltip.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"

namespace inventory_gui {

void InventoryItemInfoWindow::OnCreated() {
  _scrollForward->AddClickListener(this, onScrollForward);
  _scrollBack->AddClickListener(this, onScrollBack);
  _removeItemButton->AddClickListener(this, onRemove);
  _toggle->onValueChanged.Add(this, &InventoryItemInfoWindow::OnToggle);
  ExplainCount(_quantityButton, QuantityTooltipLocKey);
  ExplainCount(_showcaseQuantityButton, ShowcaseQuantityTooltipLocKey);
  onShow.Add(this, &InventoryItemInfoWindow::Setup3DPreview);
  onHide.Add(this, &InventoryItemInfoWindow::Hide3DPreview);
}

void InventoryItemInfoWindow::Init(const InventoryStack& stack, bool lockAvailable) {
  // Stored because the preview may be set up later, when onShow is raised.
  _item = stack.item;
  const InventoryItemTemplate& good = _item->template_();
  _name->SetText(Localized(good.client.title));
  _name->SetColor(RarityHelpers::GetRarityColor(_item->rarity()));
  _tier->SetText(std::to_string(good.tier));
  _costProperty->SetPropertyValue(std::to_string(_item->softPrice()));
  // The text's key depends on type, subtype and rarity; the tier is passed as the argument to put
  // into that text.
  _shortDescription->SetText(Localized(
      LocalizationUtils::GetShortDescriptionKey(good.type, good.subtype, _item->rarity()), good.tier));
  _description->SetText(Localized(good.client.description));
  GUIConstants::LoadFilterIcon(_itemTypeIcon, good.subtype);
  // Goods without a blueprint get the normal background, as do those whose blueprint can't be
  // upgraded.
  _tierBackground->SetSprite(good.blueprint && good.blueprint->isUpgradable() ? _upgradableTierBack
                                                                              : _normalTierBack);
  SetShown(_toggle, lockAvailable);
  if (lockAvailable) SetLock(_item->isLocked());
  // onShow has already been raised if the window is open, so the preview of the new item has to be
  // started here. Before the first show this is skipped and the onShow handler does it.
  if (isShowed()) Setup3DPreview();
}

void InventoryItemInfoWindow::Setup3DPreview() {
  // There is no item if the window is shown before Init.
  if (_item) _previewPresenter.Show(*_item);
}

void InventoryItemInfoWindow::SetBreakdown(int32_t chance) {
  // A chance of 0 hides the whole panel, and its old text stays unseen until a nonzero chance
  // replaces it.
  SetShown(_breakdownPanel, chance != 0);
  if (chance == 0) return;
  _breakdownPanel->SetProperty(
      "broken_armor", LocalizationUtils::GetBreakDownValueText(chance),
      {this, [this] { TooltipLibrary::ShowBreakdownChanceTooltip(&_breakdownPanel->object()); }});
}

void InventoryItemInfoWindow::SetCounts(int32_t count, int32_t stockCount) {
  _quantity->SetText(std::to_string(count));
  _showcaseQuantity->SetText(std::to_string(stockCount));
}

void InventoryItemInfoWindow::SetLock(bool isLocked) {
  _toggle->Init(isLocked, ButtonLockReasons::feature_lock);
}

}  // namespace inventory_gui
