/*
 * Turns raw filter data into criteria and checks goods against them. The checks for items add
 * rarity, enchantment and socket, then hand the tier criteria to the overload for templates, so
 * both kinds of goods share one tier rule. An absent minimum rejects nothing.
 */
#include "game/inventory/goods/InventoryFilter.h"

#include "core/utils/StringExtensions.h"
#include "game/inventory/goods/InventoryItem.h"

namespace inventory {

InventoryFilter::InventoryFilter(std::vector<std::string> wanted) { idents = tags = std::move(wanted); }

InventoryFilter::InventoryFilter(const Filters& rawFilter) : KindFilter(rawFilter) {
  // A `rarity` entry with an empty list still leaves `rarities` set, so HasSecondaryFilters
  // reports true for it.
  if (const auto* given = rawFilter.Find("rarity")) {
    rarities.emplace();
    for (const std::string& name : *given) rarities->push_back(tryParseEnum<Rarity>(name));
  }
  // Only the first name counts here, and an empty list sets no minimum.
  if (const auto* given = rawFilter.Find("min_rarity"); given && !given->empty())
    minRarity = tryParseEnum<Rarity>(given->front());
  if (const auto* given = rawFilter.Find("min_tier"); given && !given->empty())
    minTier = ParseTier(given->front());
  if (const auto* given = rawFilter.Find("socket")) socket = *given;
  if (const auto* given = rawFilter.Find("enchant")) enchant = *given;
}

bool InventoryFilter::FitsAllFilters(const InventoryItem& item) const {
  return FitsKind(item.ident(), item.subtype(), item.type()) && FitsSecondaryFilters(item);
}

bool InventoryFilter::FitsSecondaryFilters(const InventoryItem& item) const {
  return Allows(rarities, item.rarity()) && Allows(enchant, item.enchant()) &&
         Allows(socket, item.socket()) && (!minRarity || item.rarity() >= *minRarity) &&
         FitsSecondaryFilters(item.template_());
}

bool InventoryFilter::FitsAllFilters(const InventoryItemTemplate& item) const {
  return FitsKind(item.ident, item.subtype, item.type) && FitsSecondaryFilters(item);
}

bool InventoryFilter::FitsSecondaryFilters(const InventoryItemTemplate& item) const {
  // The minimum is inclusive: with `minTier` 3, tier 3 passes this test and tier 2 doesn't.
  return (!minTier || item.tier >= *minTier) && Allows(tier, item.tier);
}

}  // namespace inventory
