/*
 * Adds to the common item card the states of a hero's slot: empty, equipped, locked, better than
 * the present item, or an offer to craft. The setters work on the same badges, lock and quantity,
 * so the order of calls matters, and switching a state off mostly doesn't restore what switching
 * it on has hidden. The ident stored by SetAsOffer is what Enabled uses to read the favourite mark
 * again.
 */
#include "gui/inventory/cells/InventoryItemEquipView.h"

#include "core/container/LazyInjection.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Controls.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/data/heroes/CharacterTemplate.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/Grayscaler.h"

namespace inventory_gui {

void EquipEmptyWidget::Init(const GearContianer& gearContainer) {
  const std::vector<std::string>* subtypes = gearContainer.filter.Find("subtype");
  if (!subtypes) throw ArgumentError("Can not found subtype filter", "gearContainer");
  // The loop runs over the icons, not the subtypes, so that spare ones are hidden: with six icons
  // and two subtypes, 0 and 1 get pictures and 2 to 5 disappear.
  MakeAsMany(_icons, subtypes->size());
  for (size_t i = 0; i < _icons.size(); ++i) {
    SetShown(_icons[i], i < subtypes->size());
    if (i < subtypes->size()) GUIConstants::LoadFilterIcon(_icons[i], (*subtypes)[i]);
  }
}

void InventoryItemEquipView::OnCreated() {
  // The base class attaches the listeners for the lock and the selection; without this call the
  // card would report neither.
  InventoryItemView::OnCreated();
  _favoriteToggle->onValueChanged.Add(this, &InventoryItemEquipView::ToggleClick);
}

// Reads the favourite mark again, because the player may have changed it in another window.
void InventoryItemEquipView::Enabled() {
  // SetAsOffer without an ident leaves this empty, and then there is no blueprint to ask about.
  if (_blueprintItemIdent.empty()) return;
  if (auto blueprint = LazyInjection<craft::IBlueprintManager>()->GetUnlockedBlueprint(_blueprintItemIdent))
    SetFavoriteMark(blueprint->Favorite());
}

void InventoryItemEquipView::SetEmpty(bool empty, const GearContianer& gearContainer) {
  _emptyContent->SetActive(empty);
  for (const Ref<SceneObject>& content : _emptyDisabledContent) content->SetActive(!empty);
  // A filled slot stops here, so `gearContainer` needs a filter of subtypes only when `empty` is
  // true. The lines below clear the look that a previous item may have left on the card.
  if (!empty) return;
  SetUpgradableState(false);
  _lockedGrayscaler->SetGrayscaleMode(false);
  _emptyWidget->Init(gearContainer);
}

void InventoryItemEquipView::SetBreakdown(int32_t breakdown) {
  _breakdown->SetText(LocalizationUtils::GetBreakDownValueText(breakdown));
}

void InventoryItemEquipView::SetEquipped(bool equipped) {
  _equipped->SetActive(equipped);
  SetShown(_quantityText, !equipped);
  // Only hides the VIP badge. A call with false doesn't show it again, so the caller has to do
  // that.
  if (equipped) ShowVipShowCaseBadgeState(false);
}

void InventoryItemEquipView::SetAsOffer(bool isOffer, std::string blueprintItemIdent) {
  _itemIconCanvasGroup->SetAlpha(isOffer ? 0.4f : 1);
  _craftOfferIcon->SetActive(isOffer);
  _blueprintItemIdent = std::move(blueprintItemIdent);
  // Ending an offer restores just the icon's opacity and removes the craft sign. For an offer,
  // call SetEquipped earlier, since SetEquipped(false) would show the quantity again.
  if (!isOffer) return;
  _equipped->SetActive(false);
  SetShown(_quantityText, false);
  ShowLocked(false);
  ShowBetterBadge(false);
  ShowVipShowCaseBadgeState(false);
}

void InventoryItemEquipView::SetFavoriteMark(bool isFavorite) {
  _favoriteToggle->SetIsOnSilently(isFavorite);
}

void InventoryItemEquipView::ShowLocked(bool locked) {
  // The lock is only a sign here: visible when `locked` is true, but not clickable in either case.
  SetAvailableLockState(locked, false);
  SetLockState(locked, true);
  _lockedGrayscaler->SetGrayscaleMode(locked);
}

void InventoryItemEquipView::ShowBetterBadge(bool better) {
  _betterBadge->SetActive(better);
  // Hiding the badge changes nothing else; the VIP badge and the lock that were hidden for it stay
  // hidden.
  if (!better) return;
  ShowVipShowCaseBadgeState(false);
  SetAvailableLockState(false, false);
}

}  // namespace inventory_gui
