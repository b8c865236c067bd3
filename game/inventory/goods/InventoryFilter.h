#pragma once

#include "game/data/Rarity.h"
#include "game/inventory/ItemStack.h"
#include "game/inventory/KindFilter.h"

namespace data {
struct InventoryItemTemplate;
}

namespace inventory {

// Selects goods for a hero's slot, a showcase, a quest or a buff. "Secondary filters" are all criteria except
// idents, subtypes and types.
struct InventoryFilter : KindFilter {
  InventoryFilter() = default;
  explicit InventoryFilter(std::vector<std::string> idents);
  explicit InventoryFilter(const Filters& rawFilter);

  std::optional<std::vector<Rarity>> rarities;
  std::optional<Rarity> minRarity;
  std::optional<int32_t> minTier;
  Names socket, enchant;

  bool FitsAllFilters(const InventoryItem& item) const;
  bool FitsSecondaryFilters(const InventoryItem& item) const;
  bool FitsSecondaryFilters(const InventoryStack& stack) const { return FitsSecondaryFilters(*stack.item); }
  // Ignores the filters for rarity, socket and enchantment, which a template doesn't have.
  bool FitsAllFilters(const InventoryItemTemplate& item) const;
  bool FitsSecondaryFilters(const InventoryItemTemplate& item) const;

  bool HasSecondaryFilters() const { return socket || rarities || enchant || minRarity || minTier || tier; }
};

}  // namespace inventory
