/*
 * Keeps the player's bought items and the avatar's worn ones, and supplies looks and colours from
 * the game's data. Server syncs replace both lists. An edit arrives through SetCustomisationItems,
 * which compares the wanted look with the worn one and raises an event for each difference;
 * SendCustomisationItems then stores the remaining details and sends the whole avatar. Purchases
 * are paid and entered locally without waiting for the server. Wardrobes and palettes are turned
 * into items on first use and cached, so their items are shared between callers.
 */
#include "game/customisation/CustomisationManager.h"

#include <algorithm>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/payloads/player/CustomisationPayloads.h"
#include "game/customisation/CustomisationItem.h"
#include "game/data/customisation/ICustomisationItemsLibrary.h"
#include "game/data/customisation/ICustomisationLibrary.h"
#include "game/economy/prices/IPriceService.h"
#include "game/scene/render/ReColorConstants.h"
#include "libs/base/Random.h"
#include "libs/logging/CustomLog.h"

namespace customisation {
namespace {

size_t Draw(size_t count) { return size_t(Chance().Range(0, int32_t(count))); }

}  // namespace

void CustomisationManager::BindHandlers(Handlers& on) {
  on(&CustomisationManager::SyncCustomisation);
  on(&CustomisationManager::SyncPlayerAvatar);
}

void CustomisationManager::OnReConnect() {
  // Both lists hold what the server has sent, so they are emptied until the next syncs fill them.
  // The wardrobe cache comes from the game's data and stays.
  _boughtItems.Clear();
  _avatarItems.clear();
}

CustomisationItemPtr CustomisationManager::NewItem(std::string_view ident) const {
  // Gives null for an ident that the library doesn't know, so callers must check the result or
  // remove nulls from their lists.
  const CustomisationItemTemplate* known = _customisationItemsLibrary[ident];
  return known ? std::make_shared<CustomisationItem>(known) : nullptr;
}

// ---- the player's items

void CustomisationManager::SyncCustomisation(const RKSyncCustomisation& command) {
  _colorCache.Clear();
  _boughtItems.Clear();
  // The sync replaces the whole set. Unknown idents are skipped, and the count isn't used: an item
  // is either there or not.
  for (const auto& [ident, count] : command.data)
    if (CustomisationItemPtr item = NewItem(ident)) _boughtItems.Set(ident, item);
}

CustomisationItems CustomisationManager::boughtItems() const {
  CustomisationItems all;
  for (const auto& [ident, item] : _boughtItems) all.push_back(item);
  return all;
}

void CustomisationManager::BuyCustomisationItems(const std::vector<std::string>& items) {
  RKBuyCustomisationItems command;
  CustomisationItems wanted;
  std::vector<PriceContainer> prices;
  for (const std::string& ident : items) {
    if (std::ranges::count(command.items, ident) > 0) continue;  // don't pay twice for the same item
    command.items.push_back(ident);
    if (IsItemBought(ident)) {
      CustomLog::LogError("item " + ident + " already bought");
    } else if (CustomisationItemPtr item = NewItem(ident)) {
      wanted.push_back(item);
      prices.push_back(item->price());
    }
  }
  // If the payment fails, nothing is sent and nothing is added. After it, the items count as
  // bought at once; should the server refuse, a new connection is requested, and OnReConnect
  // empties the list.
  if (!_priceService->TryPay(prices, [](const std::string& error) { CustomLog::LogError(error); })) return;
  _commandServer.SendTransactionToServer(std::move(command), {.ifRefused = IfRefused::connectAnew});
  for (const CustomisationItemPtr& item : wanted) _boughtItems.Set(std::string(item->ident()), item);
}

void CustomisationManager::AddCustomisationItemToAvailable(const std::string& itemIdent) {
  CustomisationItemPtr item = NewItem(itemIdent);
  if (!item) return CustomLog::LogErrorWithRovlogs("Unknown Customisation Item item: " + itemIdent);
  // Stops here for an item that is already there, so that it doesn't get the badge for new items
  // again.
  if (IsItemBought(itemIdent))
    return CustomLog::Log("Customisation item:" + itemIdent + " already available");
  _boughtItems.Set(itemIdent, item);
  _dispatcher.DispatchCommand(NewNotificationCommand{
      .pattern = item->badgeKey(), .checkFunc = GameNotificationCheckFunc::CustomizationItem});
}

// ---- the avatar's clothes

void CustomisationManager::SyncPlayerAvatar(const RKSyncPlayerAvatar& command) {
  // The conversion below drops unknown parts silently, so they are reported here first.
  for (const RKSyncCustomisatonPartItem& part : command.avatarItems)
    if (!_customisationItemsLibrary.HasEntry(part.item))
      CustomLog::LogError("An unknown item of the avatar is left out: " + part.item);
  _avatarItems = ConvertPartsToCustomisationItems(command.avatarItems);
  // Listeners get a list of their own, which later changes to `_avatarItems` don't touch, but the
  // items in it are shared.
  onAvatarChanged.Shoot(CustomisationItems(_avatarItems));
}

CustomisationItems CustomisationManager::ConvertPartsToCustomisationItems(
    const std::vector<RKSyncCustomisatonPartItem>& parts) const {
  CustomisationItems items;
  for (const RKSyncCustomisatonPartItem& part : parts)
    if (const CustomisationItemTemplate* known = _customisationItemsLibrary.TryGetValue(part.item))
      items.push_back(std::make_shared<CustomisationItem>(known, part.color.value_or(""), part.last_use));
  SortBySlot(items);
  return items;
}

// Takes off and recolours first, so listeners hear that the old garment is gone before the new one
// is added. Putting on stops at the first item that isn't bought; the items handled before it stay
// on.
void CustomisationManager::SetCustomisationItems(CustomisationItems items) {
  SortBySlot(items);
  TakeOffOrRecolor(items);
  for (const CustomisationItemPtr& item : items) {
    if (CustomisationItemPtr worn = FindItem(_avatarItems, item->ident())) {
      // The event carries the new values, but `worn` keeps its old ones until
      // SendCustomisationItems copies them from its argument.
      if (worn->hidden != item->hidden || worn->lastUse != item->lastUse) onItemChanged.Raise(item);
    } else if (IsItemBought(item->ident())) {
      _avatarItems.push_back(item);
      onItemAdd.Raise(item);
    } else {
      return CustomLog::LogError("item " + std::string(item->ident()) + " is not bought");
    }
  }
}

void CustomisationManager::TakeOffOrRecolor(const CustomisationItems& wanted) {
  // Loops over a copy, because the body erases from `_avatarItems`.
  for (const CustomisationItemPtr& worn : CustomisationItems(_avatarItems)) {
    CustomisationItemPtr same = FindItem(wanted, worn->ident());
    if (!same) {
      std::erase(_avatarItems, worn);
      onItemRemoved.Raise(worn);
    } else if (same->color != worn->color) {
      // Some colours of the palettes aren't items in the game's data. GetColor creates an item for them.
      const CustomisationItemTemplate* known = _customisationItemsLibrary.TryGetValue(same->color);
      // Raised before Sync, so listeners still find the old colour in `worn`. The colour they
      // receive is null if GetColor finds none.
      onItemColorChanged.Raise(worn,
                               known ? std::make_shared<CustomisationItem>(known) : GetColor(same->color));
      worn->Sync(*same);
    }
  }
}

void CustomisationManager::SendCustomisationItems(const OrderedMap<std::string, CustomisationItemPtr>& meta) {
  // New items were appended at the end, so the order by slot has to be restored before sending.
  SortBySlot(_avatarItems);
  RKUpdatePlayerAvatar command;
  for (const CustomisationItemPtr& worn : _avatarItems) {
    // Both the entry and the pointer in it may be missing; the worn item then keeps its values.
    if (const CustomisationItemPtr* newer = meta.Find(worn->ident()); newer && *newer) {
      worn->lastUse = (*newer)->lastUse;
      worn->hidden = (*newer)->hidden;
    }
    command.avatar.push_back(worn->ToPart());
  }
  _commandServer.SendTransactionToServer(std::move(command), {});
}

// ---- wardrobes

const CustomisationTemplate* CustomisationManager::WardrobeOf(CustomizationObjectType objectType) const {
  const CustomisationTemplate* wardrobe = _customisationLibrary.TryGetValue(NameOf(objectType));
  if (!wardrobe) CustomLog::LogError("customisation Items Library have no item: " + NameOf(objectType));
  return wardrobe;
}

const CustomisationItems& CustomisationManager::GetCustomizationFor(CustomizationObjectType objectType) {
  // Returned by reference for an unknown wardrobe, so it has to outlive the call.
  static const CustomisationItems none;
  const CustomisationTemplate* wardrobe = WardrobeOf(objectType);
  if (!wardrobe) return none;
  // The list is filled when the type is first asked for and follows the library's order, not the
  // wardrobe's. Later callers get the same items, so a colour set on one of them is still there
  // next time.
  auto [cached, isNew] = _cashedCustomisation.try_emplace(objectType);
  if (isNew)
    for (const CustomisationItemTemplate* known : _customisationItemsLibrary.entries())
      if (std::ranges::count(wardrobe->items, known->name) > 0)
        cached->second.push_back(std::make_shared<CustomisationItem>(known));
  return cached->second;
}

CustomisationItemPtr CustomisationManager::GetCustomizationFor(CustomizationObjectType objectType,
                                                               std::string_view ident) {
  return FindItem(GetCustomizationFor(objectType), ident);
}

// Takes one whole preset, if there are any, and then adds one choice for each slot that has
// variants. A preferred gender replaces the draw for that slot.
CustomisationItems CustomisationManager::GetRandomCustomisationFor(CustomizationObjectType objectType,
                                                                   std::string_view peferbGender) {
  CustomisationItems look;
  const CustomisationTemplate* wardrobe = WardrobeOf(objectType);
  if (!wardrobe) return look;
  if (!wardrobe->presets.empty())
    for (const std::string& ident : wardrobe->presets[Draw(wardrobe->presets.size())])
      look.push_back(NewItem(ident));
  for (const auto& [slot, choices] : wardrobe->variants)
    look.push_back(slot == CustomisationSlot::Gender && !peferbGender.empty()
                       ? NewItem(peferbGender)
                       : std::make_shared<CustomisationItem>(choices[Draw(choices.size())]));
  // Unknown idents have left null pointers, which must go before the searches below call slot() on
  // the items.
  std::erase(look, nullptr);

  auto gender = std::ranges::find(look, CustomisationSlot::Gender, &CustomisationItem::slot);
  // Checked at the end, because the gender may come from the preset as well as from the variants.
  if (gender != look.end() && (*gender)->ident() == "female")
    std::erase_if(look,
                  [](const CustomisationItemPtr& item) { return item->slot() == CustomisationSlot::Shave; });
  return look;
}

// ---- colours

CustomisationItems CustomisationManager::GetColorsForPalette(const std::string& paletteName) {
  if (const CustomisationItems* cached = _colorCache.Find(paletteName)) return *cached;
  const scene::ReColorPalette* palette = scene::ReColorConstants::GetPalette(paletteName);
  // Leave before the cache is touched, so that an unknown palette doesn't get an empty entry
  // there.
  if (!palette) return {};
  CustomisationItems& colors = _colorCache[paletteName];
  for (const scene::ReColorPaletteColor& color : palette->colors) {
    const CustomisationItemTemplate* known = _customisationItemsLibrary.TryGetValue(color.name);
    // A colour without a template still becomes an item, named after the colour and tied to this
    // palette.
    colors.push_back(known ? std::make_shared<CustomisationItem>(known)
                           : std::make_shared<CustomisationItem>(color.name, paletteName));
  }
  return colors;
}

CustomisationItemPtr CustomisationManager::GetColor(std::string_view ident) {
  // Palettes are searched in their own order and the first match wins. Each one visited on the way
  // is put into the cache.
  for (const scene::ReColorPalette& palette : scene::ReColorConstants::palettes().palette)
    if (CustomisationItemPtr color = FindItem(GetColorsForPalette(palette.name), ident)) return color;
  return nullptr;
}

const scene::ReColorPaletteColor* CustomisationManager::GetRandomColorFor(
    CustomizationObjectType objectType) {
  const CustomisationTemplate* wardrobe = WardrobeOf(objectType);
  const scene::ReColorPalette* palette =
      wardrobe ? scene::ReColorConstants::GetPalette(wardrobe->color_palette) : nullptr;
  if (!palette) return nullptr;
  // The draw has one value more than there are colours, and it stands for no colour: with 4
  // colours, 0 to 3 pick one and 4 gives null.
  size_t drawn = Draw(palette->colors.size() + 1);
  return drawn < palette->colors.size() ? &palette->colors[drawn] : nullptr;
}

}  // namespace customisation
