/*
 * Holds the look that the player is trying on in four maps keyed by ident: the wardrobe, the
 * chosen items, their colours, and the colours at the start. InitItems fills them from the
 * manager, and the methods for trying on and dyeing change the maps and raise events for the
 * preview. The queries at the end compare the maps with what the manager says is bought and worn.
 * _initalChoosedItemsColors is written only by InitItems, so it stays the reference for undoing
 * and detecting colour changes.
 */
#include "game/customisation/preview/PlayerPreviewCustomizationService.h"

#include <algorithm>

#include "core/commands/time/IServerTimeModel.h"
#include "game/customisation/ICustomisationManager.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace customisation {
namespace {

// Wardrobe copies start without a use time and visible. Worn items are copied directly in
// InitItems instead, because GetNewItemsNeedToEquip compares their lastUse and hidden with the
// avatar's.
CustomisationItemPtr CopyOf(const CustomisationItem& item) {
  auto copy = std::make_shared<CustomisationItem>(item);
  copy->lastUse = 0;
  copy->hidden = false;
  return copy;
}

// The vector is new but shares the item objects. Callers can change the map while looping over it,
// and a change to an item shows in both.
CustomisationItems ValuesOf(const OrderedMap<std::string, CustomisationItemPtr>& items) {
  CustomisationItems values;
  for (const auto& [ident, item] : items) values.push_back(item);
  return values;
}

std::string_view IdentOf(const CustomisationItemPtr& color) { return color ? color->ident() : ""; }

}  // namespace

PlayerPreviewCustomizationService::PlayerPreviewCustomizationService(
    ICustomisationManager& customisationManager, IServerTimeModel& timer)
    : _customisationManager(customisationManager), _timer(timer) {
  InitItems();
}

void PlayerPreviewCustomizationService::InitItems() {
  for (const Item& item : _customisationManager.GetCustomizationFor(CustomizationObjectType::player_avatar))
    _allItems[item->ident()] = CopyOf(*item);
  for (const Item& worn : CustomisationItems(_customisationManager.avatarItems())) {
    std::string_view ident = worn->ident();
    _choosedItems[ident] = std::make_shared<CustomisationItem>(*worn);
    _choosedItemsColors[ident] = _initalChoosedItemsColors[ident] = ColorOf(*worn);
    // The wardrobe copy is a different object from the chosen one, so it needs the worn colour as
    // well.
    if (Item* listed = _allItems.Find(ident)) {
      (*listed)->color = worn->color;
      CustomLog::LogWarning(Format("{0} setted {1}", ident, worn->color));
    }
  }
}

CustomisationItems PlayerPreviewCustomizationService::allItems() const { return ValuesOf(_allItems); }
CustomisationItems PlayerPreviewCustomizationService::choosedItems() const { return ValuesOf(_choosedItems); }

PlayerPreviewCustomizationService::Item PlayerPreviewCustomizationService::ColorOf(
    const CustomisationItem& item) const {
  return item.color.empty() ? nullptr : _customisationManager.GetColor(item.color);
}

// ---- trying on

void PlayerPreviewCustomizationService::SetPreviewItem(Item item, bool changeLastUse) {
  // Comes before the check for duplicates, so choosing an item again still renews the time on the
  // object passed in.
  if (changeLastUse) item->lastUse = _timer.GetTime();
  // If the ident is already chosen, the object in the map stays and no event is raised.
  if (!_choosedItems.TryAdd(std::string(item->ident()), item)) return;
  // Takes the colour from the item itself, replacing any entry that UnSetPreviewItem left when
  // `removeColor` was false.
  _choosedItemsColors[item->ident()] = ColorOf(*item);
  onItemSelect.Raise(item);
  if (item->slot() == CustomisationSlot::Gender) RecolorAllInSelectedCustomisationItemsAfterChangeGender();
}

void PlayerPreviewCustomizationService::UnSetPreviewItem(Item item, bool removeColor) {
  if (!_choosedItems.Remove(item->ident())) return;
  if (removeColor) _choosedItemsColors.Remove(item->ident());
  onItemUnselect.Raise(item);
}

// Undresses the preview, rebuilds all maps from the manager, then dresses it again in slot order.
// The old items must be reported before the maps are cleared, since afterwards their objects are
// no longer listed.
void PlayerPreviewCustomizationService::CancelAll() {
  for (const Item& item : choosedItems()) onItemUnselect.Raise(item);
  for (ByIdent* items : {&_allItems, &_choosedItems, &_choosedItemsColors, &_initalChoosedItemsColors})
    items->Clear();
  InitItems();
  CustomisationItems worn = choosedItems();
  SortBySlot(worn);
  // Raises the event directly: InitItems has already filled _choosedItems, so SetPreviewItem would
  // return early.
  for (const Item& item : worn) onItemSelect.Raise(item);
}

// ---- colours

void PlayerPreviewCustomizationService::SetCustomisationColorForItem(const Item& item, Item color) {
  item->SetColor(color);
  _choosedItemsColors[item->ident()] = ColorOf(*item);
  onCustomisationColorSelect.Raise(item->slot(), color);
}

// Applies each chosen colour again, so that the preview gets a colour event for every dyed item
// after the gender changes. Items without a colour are skipped.
void PlayerPreviewCustomizationService::RecolorAllInSelectedCustomisationItemsAfterChangeGender() {
  for (const Item& item : choosedItems())
    if (Item* color = _choosedItemsColors.Find(item->ident()); color && *color)
      SetCustomisationColorForItem(item, *color);
}

CustomisationItems PlayerPreviewCustomizationService::GetPossibleColorsForItem(
    const CustomisationItem& item) const {
  if (!item.canRecolor()) return {};
  return _customisationManager.GetColorsForPalette(item.client().color_palette);
}

void PlayerPreviewCustomizationService::RemoveColorFromAllItems(const CustomisationItem& color) {
  for (const Item& item : choosedItems()) {
    Item* chosen = _choosedItemsColors.Find(item->ident());
    if (!chosen || IdentOf(*chosen) != color.ident()) continue;
    Item* initial = _initalChoosedItemsColors.Find(item->ident());
    SetCustomisationColorForItem(item, initial ? *initial : nullptr);
    // With the entry gone, HasColorChanged returns false for the item, and its colour no longer
    // adds to the shopping list.
    _choosedItemsColors.Remove(item->ident());
  }
}

// ---- buying and wearing the chosen items

CustomisationItems PlayerPreviewCustomizationService::GetShoppingList() const {
  CustomisationItems list;
  for (const ByIdent* items : {&_choosedItems, &_choosedItemsColors})
    for (const auto& [ident, item] : *items)
      if (item && !_customisationManager.IsItemBought(item->ident()) && !FindItem(list, item->ident()))
        list.push_back(item);
  return list;
}

// Needs an entry in both maps, so an item that wasn't worn at the start gives false. A null colour
// counts as an empty ident: going from none to a colour is a change, while none to none is not.
bool PlayerPreviewCustomizationService::HasColorChanged(std::string_view ident) const {
  const Item *chosen = _choosedItemsColors.Find(ident), *initial = _initalChoosedItemsColors.Find(ident);
  return chosen && initial && IdentOf(*chosen) != IdentOf(*initial);
}

// Keeps the chosen items that the avatar doesn't wear, or wears with another colour, lastUse or
// hidden. An item with the same look but lastUse raised from 100 to 200 is therefore returned too.
CustomisationItems PlayerPreviewCustomizationService::GetNewItemsNeedToEquip() const {
  const CustomisationItems& avatar = _customisationManager.avatarItems();
  CustomisationItems changed = choosedItems();
  std::erase_if(changed, [&](const Item& item) {
    auto worn = std::ranges::find(avatar, item->ident(), &CustomisationItem::ident);
    return worn != avatar.end() && !HasColorChanged(item->ident()) && (*worn)->lastUse == item->lastUse &&
           (*worn)->hidden == item->hidden;
  });
  return changed;
}

// Covers the opposite direction to GetNewItemsNeedToEquip, which can't notice that a worn item was
// only taken off.
bool PlayerPreviewCustomizationService::HasItemsToUnset() const {
  return std::ranges::any_of(_customisationManager.avatarItems(),
                             [this](const Item& worn) { return !_choosedItems.Contains(worn->ident()); });
}

}  // namespace customisation
