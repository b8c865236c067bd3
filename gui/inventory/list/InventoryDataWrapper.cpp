/*
 * Builds the lists for the inventory tabs from the game's services and reads or writes the
 * player's tab and sort choices in the local settings. Each list is gathered, in two cases given a
 * base order, and then passed to the sorter for the chosen sort order. Tags tie the parts
 * together: they select the allowed sort orders, the setting that stores the choice and the
 * capacity text. Saved values are checked when read, so a stale one falls back to a default.
 */
#include "gui/inventory/list/InventoryDataWrapper.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "core/settings/ILocalUserSettings.h"
#include "game/data/items/IReagentLibrary.h"
#include "game/inventory/boosters/IBoosterService.h"
#include "game/inventory/consumables/IConsumableService.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/inventory/reagents/IReagentManager.h"
#include "game/inventory/sorting/SortFunctionsVault.h"
#include "game/player/resources/IResourceService.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/panels/InventoryGuiHelper.h"
#include "gui/localisation/Texts.h"

namespace inventory_gui {
namespace {

using enum ResourceType;
// The order here is the order in which materials enter the reagent list, and it decides between
// materials with equal counts in the first sort.
constexpr std::array Materials{chemical, leather, metal, plastic, steel, cloth, plant, rubber};
constexpr std::array SpecialResources{scroll,        golden_scroll, bp_talent_coin, vipcoin,      guildcoin,
                                      res_outpost_1, res_outpost_2, res_outpost_3,  res_outpost_4};

constexpr std::string_view InventoryCapacityLocaleKey = "gui/window/inventory/capacity",
                           ReagentsCapacityLocaleKey = "gui/window/inventory/stack",
                           CapacityPreset = "<color=#FFF9EE><color=#{0}>{1}</color> / {2}</color>";

const std::vector<SubSortFunc>& SortsOf(const std::string& tag) {
  // The tag must be one of the sort groups, since the result of Find is dereferenced without a
  // check; savedTag returns a known tag for this reason.
  return *SortFunctionsVault::SortGroups().Find(tag);
}

// The setting that saves the sort order of a tab; null for the loot boxes, whose sort order isn't saved.
UserLocalIntSetting* StoredSort(ILocalUserSettings& settings, const std::string& tag) {
  if (tag == InventoryDataWrapper::InventoryItemsTag) return &settings.inventorySort;
  if (tag == InventoryDataWrapper::ReagentsItemsTag) return &settings.reagentsSort;
  return tag == InventoryDataWrapper::BoostItemsTag ? &settings.miscSort : nullptr;
}

}  // namespace

std::vector<std::shared_ptr<InventoryStack>> InventoryDataWrapper::inventoryItemList(
    SubSortFunc subSort) const {
  return SortFactory::CreateForInventory(subSort).Sort(_inventoryManager.stacks());
}

std::vector<ReagentItemViewModel> InventoryDataWrapper::reagentsItemList(SubSortFunc subSort) const {
  const ResourcesToShowSettings& everHad = _localUserSettings.resourcesSettings.value();
  std::vector<ReagentItemViewModel> list;
  for (ResourceType type : Materials)
    if (_resourceService.GetResourceValue(type) > 0 || std::ranges::count(everHad.resources, type))
      list.push_back(ReagentItemViewModel::InitByResource(_resourceService.GetResource(type)));
  LazyInjection<IReagentLibrary> library;
  for (const std::string& ident : everHad.reagents)
    if (library->TryGetValue(ident))  // a reagent that was saved may no longer exist in the game
      list.push_back(
          ReagentItemViewModel::InitByReagentStack(ident, _reagentManager.GetStackFor(ident).get()));
  // Puts the lowest counts first before the chosen sort is applied. Equal counts keep the order
  // built above, materials before reagents: a material with 5, a material with 0 and a reagent
  // with 5 become 0, 5, 5, with the material's 5 ahead of the reagent's.
  std::ranges::stable_sort(list, {}, &ReagentItemViewModel::count);
  return SortFactory::CreateForReagent(subSort).Sort(std::move(list));
}

std::vector<ConsumableItemViewModel> InventoryDataWrapper::miscItemsList(SubSortFunc subSort) const {
  std::vector<ConsumableItemViewModel> list;
  // Unlike the materials, these resources disappear from their tab once the player has none.
  for (ResourceType type : SpecialResources)
    if (_resourceService.GetResourceValue(type) > 0)
      list.push_back(ConsumableItemViewModel::InitByResource(_resourceService.GetResource(type)));
  for (const IConsumableService::Stack& stack : _consumableService.GetConsumables())
    if (stack->count > 0) list.push_back(ConsumableItemViewModel::InitByConsumableStack(*stack));
  // Groups the entries by consumable type before the chosen sort. Within a type, resources stay
  // ahead of consumables because they were added first.
  std::ranges::stable_sort(list, {}, &ConsumableItemViewModel::consumableType);
  return SortFactory::CreateForMisc(subSort).Sort(std::move(list));
}

std::vector<LootboxViewModel> InventoryDataWrapper::lootBoxList(SubSortFunc subSort) const {
  return SortFactory::CreateForLootBox(subSort).Sort(_boosterService.GetAllBoosters());
}

std::string InventoryDataWrapper::LocalizedItemSizeText(const std::string& tag) const {
  // The reagent text gets just the limit, while the text for goods below combines the current
  // number with the limit. The other two tabs get an empty string.
  if (tag == ReagentsItemsTag) return Localized(ReagentsCapacityLocaleKey, reagentLimit());
  if (tag != InventoryItemsTag) return {};
  return Localized(InventoryCapacityLocaleKey,
                   InventoryGuiHelper::ConstructInventoryIndicatorText(_inventoryManager.GetItemsCount(),
                                                                       _inventoryLimitService.overallLimit(),
                                                                       CapacityPreset, Rgb(0xFFF9EE)));
}

// ---- settings saved on the device

std::string InventoryDataWrapper::savedTag() const {
  const std::string& tag = _localUserSettings.inventorySaveTab.value();
  // A tag counts as existing if it has a sort group, so a tab without one could be saved but never
  // restored.
  return SortFunctionsVault::SortGroups().Find(tag) ? tag : InventoryItemsTag;
}

void InventoryDataWrapper::SaveTag(const std::string& tag) {
  _localUserSettings.inventorySaveTab.SetValue(tag);
  // SetValue and Save are separate steps, and the tab is saved at once when it changes.
  _localUserSettings.inventorySaveTab.Save();
}

SubSortFunc InventoryDataWrapper::GetDefaultSortForTag(const std::string& tag) const {
  UserLocalIntSetting* stored = StoredSort(_localUserSettings, tag);
  SubSortFunc chosen = stored ? SubSortFunc(stored->value()) : SubSortFunc::none;
  // The stored number may not be a sort order that this tab offers, so it is looked up in the
  // tab's list first. If it isn't there, the first entry is used, which means that the list must
  // not be empty. Loot boxes have no stored value and start from none, which goes through the same
  // check.
  return std::ranges::count(SortsOf(tag), chosen) ? chosen : SortsOf(tag).front();
}

void InventoryDataWrapper::SetDefaultSortForTag(const std::string& tag, SubSortFunc subSort) {
  // For loot boxes there is no setting to change, so the choice is dropped, though the common
  // settings are still saved.
  if (UserLocalIntSetting* stored = StoredSort(_localUserSettings, tag)) stored->SetValue(int32_t(subSort));
  _localUserSettings.SaveCommonSettings();
}

SubSortFunc InventoryDataWrapper::GetNextSortForTag(const std::string& tag, SubSortFunc subSort) {
  const std::vector<SubSortFunc>& sorts = SortsOf(tag);
  auto found = std::ranges::find(sorts, subSort);
  // Goes round the list. With three sorts, the first is 3 away from the end and gives the second;
  // the last is 1 away and gives the first. A sort that isn't in the list is 0 away and also gives
  // the first, so found[1] is never read past the end.
  return sorts.end() - found > 1 ? found[1] : sorts.front();
}

}  // namespace inventory_gui
