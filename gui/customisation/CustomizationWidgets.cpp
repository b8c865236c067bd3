/*
 * Draws the cells and tabs of the customisation window. A cell shows either an item, with its
 * price or its bought state, or an empty choice; both Init methods set everything again, so a cell
 * can be reused for the other kind. Clicks on the buttons are passed on as the widgets' own
 * events.
 */
#include "gui/customisation/CustomizationWidgets.h"

#include "core/commands/badges/NotificationHelper.h"
#include "engine/ui/Image.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/switches/SelectedTab.h"
#include "gui/customisation/CustomizationHelpers.h"
#include "gui/localisation/PriceText.h"

namespace customisation_gui {

// ---- cells

void PlayerCustomizationItemView::OnCreated() { _selector->AddClickListener(this, onSelect); }

void PlayerCustomizationItemView::Init(const CustomisationItem& item, bool isBought, bool selected) {
  // Set first, because ShowPrice and SetSelected read it.
  _isEmpty = false;
  CustomizationIconHelper::SetCustomisationItemIcon(item, _previewIcon);
  ShowPrice(!isBought);
  // Filled even for a bought item, whose price is hidden.
  _price->Init(item.price());
  GUIConstants::LoadResourceSprite(_priceIcon, item.price().item, {.isPool = true});
  SetSelected(selected);
  _notification->SetPattern(item.badgeKey());
}

void PlayerCustomizationItemView::InitAsEmpty(const std::string& icon, bool selected) {
  _isEmpty = true;
  GUIConstants::LoadCustomisationItemIcon(_previewIcon, icon, {.isPool = true});
  ShowPrice(false);
  SetSelected(selected);
  // Drops the badge pattern of an item that the cell showed earlier, then turns the mark off.
  _notification->Reset();
  _notification->SetStatus(false);
}

void PlayerCustomizationItemView::ShowPrice(bool isShown) {
  // `_payedStateRoot` is the part with the price, shown while the item isn't bought. A bought item
  // shows the other part, and an empty cell shows neither.
  _payedStateRoot->SetActive(isShown);
  _unpayedStateRoot->SetActive(!isShown && !_isEmpty);
}

void PlayerCustomizationItemView::SetSelected(bool selected) {
  // Only the empty cell's icon is tinted by selection. An item's icon keeps the colour it was
  // given in Init, which may be the very colour on offer.
  if (_isEmpty) _previewIcon->SetColor(selected ? _emptySlotSelectedColor : _emptySlotNormalColor);
  _background->SetSprite(selected ? _selectedBack : _notSelectedBack);
  _selectedCheckMark->SetActive(selected);
}

// ---- tabs

void PlayerCustomizationTypeBtnWidget::OnCreated() { _button->AddClickListener(this, onTypeSelected); }

void PlayerCustomizationTypeBtnWidget::Init(CustomisationSlot type) {
  _type = type;
  object().SetName(NameOf(type));
  CustomizationIconHelper::SetPlayerCustomizationFilter(type, _image);
  // The badge is optional for a tab. Its pattern is built from the slot's category and the slot
  // itself.
  if (_notification)
    _notification->SetPattern(
        NotificationHelper::GetNameForCustomizationItemType(NameOf(CategoryOf(type)), NameOf(type)));
}

// Each tab gets the selected index along with its own position and the number of tabs, and leaves
// the look to `_selectedTab`.
void PlayerCustomizationTypeBtnWidget::Select(int selectedIndex, int order, int maxCount) {
  _selectedTab->Select(selectedIndex, order, maxCount);
}

void PlayerCustomizationSubTabBtnWidget::OnCreated() { _button->AddClickListener(this, onSubTypeSelected); }

void PlayerCustomizationSubTabBtnWidget::Select(int selectedIndex, int order, int maxCount) {
  _selectedTab->Select(selectedIndex, order, maxCount);
}

void PlayerCustomizationSubTabBtnWidget::ShowSwatch(const Ref<Sprite>& sprite, const Color& color,
                                                    bool isInteractable) {
  _button->SetInteractive(isInteractable);
  _image->SetSprite(sprite);
  // Only the colour's red, green and blue are used. With an image alpha of 0.5, an opaque red is
  // shown half transparent.
  _image->SetColor(color.WithAlpha(_image->color().a));
}

}  // namespace customisation_gui
