/*
 * Fills the common card of an inventory item and handles its lock, price and badges. Init takes
 * everything from the item and calls SetUpgradableState, SetPrice and, if the card shows stats,
 * SpawnStats; the other setters then adjust single parts. Cards are reused, so the setters
 * overwrite both outcomes of a choice. The ident marks a card as filled, and ElementsBelow uses it
 * to give the tutorial the cards' buttons.
 */
#include "gui/inventory/cells/InventoryItemView.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/craft/BlueprintTemplate.h"
#include "game/inventory/goods/InventoryItem.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/RarityHelpers.h"
#include "gui/controls/RarityImage.h"
#include "gui/controls/switches/RKToggle.h"
#include "gui/localisation/Texts.h"
#include "libs/logging/CustomLog.h"

namespace inventory_gui {

void InventoryItemView::OnCreated() {
  _lock->onToggle.Add(this, &InventoryItemView::OnLock);
  _selector->onClick.Add(this, &InventoryItemView::OnSelected);
}

// Clearing the ident makes ElementsBelow pass over the card until Init fills it again.
void InventoryItemView::OnDispose() {
  _ident.clear();
  BaseScrollElement::OnDispose();
}

void InventoryItemView::Init(const InventoryItem& item, std::string itemNameLocalized, int32_t quantity,
                             int64_t cost, Stats mainStat, bool showPriceValueAsVip) {
  _ident = item.ident();
  _rarity = item.rarity();
  // The rarity gives only the colour; the pattern keeps its own transparency.
  _pattern->SetColor(RarityHelpers::GetRarityColor(_rarity).WithAlpha(_pattern->alpha()));
  _name->SetText(std::move(itemNameLocalized));
  RarityImage::SetImageRarityMaterial(_preview, _rarity, RarityImage::OutlineWeight::thick);
  GUIConstants::LoadInventoryItemIcon(_preview, item.template_().sprite, {.isPool = true});
  GUIConstants::LoadFilterIcon(_filters, item.subtype(), false, {.isPool = true});
  _rarityController->SetRarity(_rarity);
  _quantityText->SetText(Format("x{0}", quantity));
  _tier->SetText(std::to_string(item.tier()));
  // An item without a blueprint counts as not upgradable; the first test also keeps a null
  // blueprint from being read.
  SetUpgradableState(item.template_().blueprint && item.template_().blueprint->isUpgradable());
  SetPrice(cost, showPriceValueAsVip);
  if (_showStats) SpawnStats(item.ExtractStats(), mainStat);
}

void InventoryItemView::SpawnStats(const OrderedMap<Stats, int32_t>& stats, Stats mainStat) {
  // Hides every slot first, because the new item may have fewer stats than the last one.
  for (const StatBinding& slot : _statsBindings) slot.canvasGroup->SetAlpha(0);
  // Index 0 is reserved for the primary stat if there is one, wherever it stands in the map. With
  // the stats A, primary, B and four slots, A gets 1, primary 0 and B 2.
  size_t count = std::min(stats.size(), _statsBindings.size()), next = stats.Find(Stats::primary) ? 1 : 0;
  for (const auto& [stat, value] : stats) {
    size_t index = stat == Stats::primary ? 0 : next++;
    // Skips without ending the loop, since the primary stat may still follow. It also keeps `count
    // - 1` below from being computed for a count of 0, where the unsigned value would wrap round.
    if (index >= count) continue;
    const StatBinding& slot = _statsBindings[index];
    slot.canvasGroup->SetAlpha(1);
    // Centres the row on 0: with an offset of 60, three stats stand at -60, 0 and 60, and two at
    // -30 and 30.
    slot.root->SetAnchoredPosition({_statOffset * (float(index) - float(count - 1) / 2), 0});
    slot.value->SetText(std::to_string(value));
    // The primary stat has no icon of its own here; it is drawn with that of `mainStat`.
    GUIConstants::LoadStatIcon(slot.image, stat == Stats::primary ? mainStat : stat, {.isPool = true});
  }
}

void InventoryItemView::SetUpgradableState(bool isUpgradable) {
  _background->SetSprite(isUpgradable ? _upgradableBackground : _normalBackground);
  _ribbon->SetSprite(isUpgradable ? _upgradableRibbon : _normalRibbon);
  _levelBack->SetSprite(isUpgradable ? _upgradableLevel : _normalLevel);
}

void InventoryItemView::SetPrice(int64_t price, bool isVip) {
  const GUISettings& settings = GUIConstants::settings();
  if (isVip)
    GOUtils::LoadAddressableIcon(_priceIcon, settings.vipShowCaseSettings.SoftPriceIcon, {.isPool = true});
  else
    GUIConstants::LoadResourceSprite(_priceIcon, ResourceType::soft, IconSize::small, {.isPool = true});
  _priceText->SetText(TextValueFormatter::FormatNumerical(price));
  _priceText->SetColor(isVip ? settings.vipShowCaseSettings.SoftPriceColor
                             : settings.resourceIcons.SoftColor);
}

void InventoryItemView::SetEnergyPrice(int32_t price) {
  _energyPriceContainer->SetActive(true);
  _energyPrice->SetText(std::to_string(price));
}

void InventoryItemView::ShowVipShowCaseBadgeState(bool isVisible) {
  // Cards without this badge log an error even when asked to hide it, which SetEquipped(true) and
  // SetAsOffer(true) of the subclass do.
  if (!_vipBadgeRoot) return CustomLog::LogError(object().name() + " has no badge for VIP showcases");
  _vipBadgeRoot->SetActive(isVisible);
}

// The lock is hidden by transparency and its object stays active, so clicks have to be switched
// off separately. With raycasts off, an unclickable lock doesn't catch clicks meant for what lies
// beneath it.
void InventoryItemView::SetAvailableLockState(bool isVisible, bool interactable) {
  Ref<CanvasGroup> group = _lock->object().GetOrAdd<CanvasGroup>();
  group->SetAlpha(isVisible ? 1 : 0);
  group->SetInteractable(interactable);
  group->SetBlocksRaycasts(interactable);
}

void InventoryItemView::SetLockState(bool isLocked, bool withoutAnimation) {
  _lock->SetState(isLocked, withoutAnimation);
}

bool InventoryItemView::isLockOn() const { return _lock->value(); }

Transform& InventoryItemView::ButtonTransform() const { return _selector->transform(); }

goals::ITutorialElementsWrapper::Elements InventoryItemView::ElementsBelow(const SceneObject& itemsRoot) {
  goals::ITutorialElementsWrapper::Elements elements;
  int number = 0;
  for (const Ref<InventoryItemView>& card : itemsRoot.GetAllInChildren<InventoryItemView>()) {
    // Unfilled cards get no number, so the numbers run on without gaps: of three cards with an
    // empty second one, the first is "0" and the third "1".
    if (card->Ident().empty()) continue;
    elements.TryAdd(card->Ident(), &card->ButtonTransform());
    // The number advances for each filled card, so a second card with the same ident can still be
    // reached by its number.
    elements.TryAdd(std::to_string(number++), &card->ButtonTransform());
  }
  return elements;
}

}  // namespace inventory_gui
