/*
 * Builds the cards of a picker window in one of two ways: from stacks that the caller supplies, or
 * for a hero's slot, with special cards put in front. Both ways end in Open, which loads the
 * window and gives the carousel the cards and a function to fill them. The card's kind then
 * decides its look and its tap: goods and the take-off card raise an event and close the window,
 * while a craft offer opens the crafting window and leaves this one open. Fields that the cell
 * functions read are set before Open.
 */
#include "gui/inventory/picker/CustomInventoryPresenter.h"

#include <algorithm>

#include "core/audio/AudioHelper.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/inventory/sorting/SortFunctionsVault.h"
#include "game/inventory/stock/IStockService.h"
#include "gui/craft/slots/CraftInventoryPresenter.h"
#include "gui/inventory/InventoryItemConstant.h"
#include "gui/inventory/cells/InventoryItemEquipView.h"
#include "gui/inventory/picker/CustomInventoryWindow.h"
#include "gui/localisation/Texts.h"
#include "libs/logging/CustomLog.h"

namespace inventory_gui {
namespace {

// Compares ident and rarity, not the objects, so a worn item also matches a stack of the same sort
// in the inventory.
bool AreAlike(const InventoryItem& a, const InventoryItem& b) {
  return a.ident() == b.ident() && a.rarity() == b.rarity();
}

}  // namespace

void CustomInventoryPresenter::ShowWindow(Stacks data, SubSortFunc subSortFunc, bool includeStock,
                                          bool showVipShowcaseBadge, GUISound sound) {
  _showIncludeStocks = includeStock;
  _showVipShowcaseBadge = showVipShowcaseBadge;
  _clickSound = sound;
  std::vector<Card> cards;
  for (const auto& stack : SortFactory::CreateForInventory(subSortFunc).Sort(std::move(data)))
    cards.push_back({.item = stack->item, .count = stack->count});
  Open(std::move(cards), InventoryItemConstant::LoadPathBaseCustom,
       {this, &CustomInventoryPresenter::InitInventoryItemCell});
}

void CustomInventoryPresenter::ShowEquipmentWindow(const InventoryFilter& request, int32_t maxTier,
                                                   const Worn& inventoryItems, Stacks betterEquipment,
                                                   GearContianer gear, Stats mainStat) {
  // Kept in fields because the cells are filled through a delegate, which receives nothing but the
  // view and the card.
  _betterEquipment = std::move(betterEquipment);
  _gear = std::move(gear);
  _mainStat = mainStat;
  _clickSound = GUISound::char_equip;

  std::vector<Card> cards;
  // A maxTier of 0 or less means no limit. With a maxTier of 3, items of tier 3 are listed and
  // those of tier 4 are not.
  for (const auto& stack : _inventoryManager.GetStacksFor(request))
    if (maxTier <= 0 || stack->item->tier() <= maxTier)
      cards.push_back({.item = stack->item, .count = stack->count});
  for (const auto& [slot, worn] : inventoryItems) {
    // A slot may hold a null item, which AreAlike would dereference.
    if (!worn) continue;
    bool isListed = false;
    for (Card& card : cards)
      if (AreAlike(*card.item, *worn)) card.isWorn = isListed = true;
    // A worn item without a matching card gets its own, whatever its tier, but only if its subtype
    // is among the requested tags. This keeps out what the hero wears elsewhere. Its count stays
    // 0.
    if (!isListed && std::ranges::count(request.tags, worn->subtype()))
      cards.push_back({.item = worn, .isWorn = true});
  }
  // Puts the highest primary value first and keeps the added order among equals. It has to run
  // before the take-off card is inserted, because that card has no item to read a value from.
  std::ranges::stable_sort(cards, std::greater(),
                           [](const Card& card) { return card.item->primary().value(); });

  // Also needs the list without the take-off card, since it reads the item of the cards it is
  // given.
  Item offer = GetCraftOffer(maxTier, request, cards);
  // Searches from the end of the falling order, so of two worn cards it finds the one with the
  // lower value.
  auto worn = std::find_if(cards.rbegin(), cards.rend(), [](const Card& card) { return card.isWorn; });
  bool wearsOne = worn != cards.rend();
  // base() points one past the found card, so this moves the card to the front and shifts those
  // before it back by one: A, B, worn C, D becomes C, A, B, D.
  if (wearsOne) std::rotate(cards.begin(), worn.base() - 1, worn.base());
  // Each insertion goes to the very front, so the final order is take-off, offer, worn item, then
  // the rest. An insertion can invalidate the iterator above, and wearsOne stays usable after it.
  if (offer) cards.insert(cards.begin(), {.kind = Card::Kind::craftOffer, .item = offer});
  if (wearsOne) cards.insert(cards.begin(), {.kind = Card::Kind::takeOff});
  Open(std::move(cards), InventoryItemConstant::LoadPathEquipment,
       {this, &CustomInventoryPresenter::InitEquipmentItem});
}

// The best item of the highest tier that the player can craft for the hero; null if `list` has one as good.
auto CustomInventoryPresenter::GetCraftOffer(int32_t maxHeroTier, const InventoryFilter& request,
                                             const std::vector<Card>& list) const -> Item {
  if (!request.subtypes) return {};
  craft::BlueprintFilter filter(Filters{{"subtype", *request.subtypes}});
  Item best;
  std::pair<int32_t, int32_t> bestRank;
  for (const auto& blueprint : _blueprintManager.GetUnlockedBlueprints(filter)) {
    const InventoryItemTemplate* product = blueprint->template_().productItem();
    if (!product || blueprint->tier() > maxHeroTier || blueprint->status() != BluePrintStatus::Purchased)
      continue;
    Item preview = _inventoryManager.CreateItemPreview(*product, Rarity::common);
    std::pair rank(blueprint->tier(), preview->primary().value());
    // Pairs compare by tier first and by value second: (3, 10) beats (2, 50), and (3, 12) beats
    // (3, 10). On a tie the earlier blueprint stays. Testing best first lets the first candidate
    // in whatever its rank.
    if (best && rank <= bestRank) continue;
    best = preview;
    bestRank = rank;
  }
  // Tier helps to choose the offer, but value alone decides whether it is shown: an offer of 40 is
  // dropped if a listed item has 40, and kept if the best has 39. Without a candidate the result
  // is null either way.
  auto isAsGood = [&](const Card& card) { return card.item->primary().value() >= bestRank.second; };
  return std::ranges::any_of(list, isAsGood) ? nullptr : best;
}

void CustomInventoryPresenter::Open(std::vector<Card> cards, std::string_view cell,
                                    Delegate<InventoryItemView&, const Card&> fill) {
  _window = LoadWindow<CustomInventoryWindow>();
  _window->carouselView->cell = cell;
  _cards.Init(_window->carouselView, std::move(fill));
  _cards.On(&InventoryItemView::onSelectionButtonClicked, {this, &CustomInventoryPresenter::OnClick});
  _cards.On(&InventoryItemEquipView::onFavoriteClick, {this, &CustomInventoryPresenter::OnFavoriteClick});
  // Has to come before the cards are moved into the carousel.
  _window->SetEmptyState(cards.empty());
  _cards.Show(std::move(cards));
  _window->Show();
}

// False before the first Open, and again as soon as the window begins to close.
bool CustomInventoryPresenter::isOpen() const { return _window && !_window->isClosing(); }

void CustomInventoryPresenter::CloseWindow() {
  if (_window) _window->Close();
}

// ---- cards

void CustomInventoryPresenter::InitInventoryItemCell(InventoryItemView& view, const Card& card) {
  const InventoryItem& item = *card.item;
  // The count includes items in showcases: of 5 with 2 in stock, the card shows 5 or 3, depending
  // on the flag.
  int32_t quantity = card.count - (_showIncludeStocks ? 0 : _stockService.CountInStock(item));
  view.Init(item, Localized(item.template_().client.title), quantity, item.softPrice(), _mainStat);
  if (!_showVipShowcaseBadge) return;
  IStockService::Container best = _stockService.GetBestStockWithItem(item.ident(), item.rarity());
  // A coefficient of 1.2 earns the badge; exactly 1, or no stock with this item, does not.
  view.ShowVipShowCaseBadgeState(best && best->priceCoefficient() > 1);
}

void CustomInventoryPresenter::InitEquipmentItem(InventoryItemView& cell, const Card& card) {
  // Relies on Open having been given the equipment cell; the cast throws std::bad_cast for another
  // view.
  auto& view = dynamic_cast<InventoryItemEquipView&>(cell);
  view.SetEmpty(card.kind == Card::Kind::takeOff, _gear);
  // The take-off card has no item, so nothing below may run for it.
  if (card.kind == Card::Kind::takeOff) return;
  InitInventoryItemCell(view, card);
  const InventoryItem& item = *card.item;
  view.SetBreakdown(item.breakdown().value());
  if (card.kind == Card::Kind::craftOffer) {
    auto blueprint = _blueprintManager.GetUnlockedBlueprint(*item.template_().blueprint);
    view.SetAsOffer(true, item.template_().blueprint->ident);
    return view.SetFavoriteMark(blueprint && blueprint->Favorite());
  }
  view.SetAsOffer(false);
  view.SetEquipped(card.isWorn);
  // On a card that is both worn and locked, only the equipped mark appears.
  view.ShowLocked(item.isLocked() && !card.isWorn);
  view.ShowBetterBadge(
      std::ranges::any_of(_betterEquipment, [&](const auto& stack) { return AreAlike(*stack->item, item); }));
}

void CustomInventoryPresenter::OnClick(const Card& card) {
  switch (card.kind) {
    case Card::Kind::craftOffer:
      // The item of an offer is a mere preview, so it must not reach onSelectInventoryItem. The
      // tap leads to its blueprint, if that can be found.
      if (auto blueprint = _blueprintManager.GetUnlockedBlueprint(*card.item->template_().blueprint))
        NewPresenter<craft_gui::CraftInventoryPresenter>()->ShowWindow(blueprint);
      return;
    case Card::Kind::takeOff:
      onRemoveInventoryItem.Raise();
      break;
    case Card::Kind::goods:
      CustomLog::Log("Select " + card.item->ident());
      AudioHelper::PlayGUISound(_clickSound);
      onSelectInventoryItem.Raise(card.item);
  }
  CloseWindow();
}

void CustomInventoryPresenter::OnFavoriteClick(const Card& card) {
  // The mark belongs to the blueprint, not to an item, and the take-off card has no item to get
  // one from.
  if (card.kind == Card::Kind::craftOffer)
    _blueprintManager.SetFavorite(card.item->template_().blueprint->ident);
}

}  // namespace inventory_gui
