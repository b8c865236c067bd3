/*
 * Shows one item's details, with a button to remove it and a switch for its lock. The window only
 * displays and raises events. Its presenter passes the lock on, and lets a removal through only if
 * the inventory has room for the item.
 */
#include "gui/inventory/info/InventoryItemInfoPopupWindow.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/inventory/IStashLimitService.h"
#include "game/inventory/goods/InventoryItem.h"
#include "game/player/IFeatureManager.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/RarityHelpers.h"
#include "gui/controls/RarityImage.h"
#include "gui/core/GUITriggers.h"
#include "gui/inventory/info/CheckBoxPopupWidget.h"
#include "gui/inventory/info/StatPanelView.h"
#include "gui/localisation/Texts.h"

namespace inventory_gui {

void InventoryItemInfoPopupWindow::OnCreated() {
  _onRemoveButton->AddClickListener(this, OnRemoveItem);
  _lockPopup->onValueChanged.Add(this, &InventoryItemInfoPopupWindow::ChangeLock);
}

void InventoryItemInfoPopupWindow::Init(const InventoryItem& item, bool isInDungeon, bool isLock,
                                        bool isLockAvailable) {
  // In a dungeon the button stays visible but is locked, with the reason given to it.
  _onRemoveButton->SetLock(ButtonLockReasons::character_unavailable, isInDungeon);
  _lockPopup->object().SetActive(isLockAvailable);
  // While the lock feature isn't available the switch is hidden and not filled, so isLock then has
  // no effect.
  if (isLockAvailable) _lockPopup->Init(isLock, ButtonLockReasons::equip_lock);

  GUIConstants::LoadInventoryItemIcon(_inventoryItemIcon, item.template_().sprite);
  RarityImage::SetImageRarityMaterial(_inventoryItemIcon, item.rarity(), RarityImage::OutlineWeight::thin);
  GUIConstants::LoadFilterIcon(_inventoryItemSubtypeIcon, item.subtype());
  RarityHelpers::ShowBadge(_inventoryItemRarityIcon, item.rarity());
  _inventoryItemTier->SetText(std::to_string(item.tier()));
  _inventoryItemName->SetText(Localized(item.template_().client.title));
  _inventoryItemName->SetColor(RarityHelpers::GetRarityColor(item.rarity()));
  // The tier goes in as an argument of the translated text.
  _inventoryItemSubtype->SetText(Localized(
      LocalizationUtils::GetShortDescriptionKey(item.type(), item.subtype(), item.rarity()), item.tier()));
  _heroPowerValue->SetText(std::to_string(item.power()));
  _breakdownChanceValue->SetText(LocalizationUtils::GetBreakDownValueText(item.breakdown().value()));
  _statPanel->SetProperty(item.ExtractStats());
}

// The listeners are added before Show, so the window can't be used without them.
void InventoryItemInfoPopupWindowPresenter::ShowWindow(const InventoryItem& item, bool isInDungeon,
                                                       bool isLock) {
  // Only the template is kept, for the check for room in TryRemoveItem. It must live as long as
  // the window can ask for a removal; the item itself isn't read again here.
  _good = &item.template_();
  _window = LoadWindow<InventoryItemInfoPopupWindow>();
  _window->Init(item, isInDungeon, isLock, _featureManager.IsFeatureUnlocked(FeatureType::item_lock));
  _window->onLock.Add(this, &InventoryItemInfoPopupWindowPresenter::SendLock);
  _window->OnRemoveItem.Add(this, &InventoryItemInfoPopupWindowPresenter::TryRemoveItem);
  _window->SetModal(true);
  _window->Show();
}

void InventoryItemInfoPopupWindowPresenter::TryRemoveItem() {
  // Removal needs a free place for one item. Without it the player gets a warning, the window
  // stays open and OnRemoveItem isn't raised.
  if (!_inventoryLimits.HasPlaceFor(*_good, 1))
    return _dispatcher.DispatchCommand(ShowWarningTrigger::Of(WarningCode::inventory_is_full));
  OnRemoveItem.Raise();
  // Checked after the event, because a listener may have closed the window already.
  if (_window) _window->Close();
}

}  // namespace inventory_gui
