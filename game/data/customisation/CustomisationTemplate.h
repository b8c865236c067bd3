#pragma once

#include <string>
#include <vector>

#include "game/data/PriceContainer.h"
#include "game/data/items/ClientData.h"
#include "game/data/library/LibraryEntry.h"

namespace data {

// One choice for one slot of a character, for example a haircut, a hat or a skin colour.
struct CustomisationItemTemplate : LibraryEntry {
  std::vector<PriceContainer> price;
  ClientData client;
  int32_t avatar_sort_order = 0;
  // If several items have the same alias, only the first one is in CustomisationTemplate::alias_variants.
  std::string avatar_alias;
  FIELDS(price, client, avatar_sort_order, avatar_alias)
};

// The wardrobe for one kind of character.
struct CustomisationTemplate : LibraryEntry {
  using Variants = OrderedMap<CustomisationSlot, std::vector<const CustomisationItemTemplate*>>;

  std::vector<std::vector<std::string>> presets;  // complete looks, each a list of items
  std::vector<std::string> items;
  // For "male" and "female": the keys of the names from which a character's name is chosen.
  OrderedMap<std::string, std::vector<std::string>> names;
  std::string color_palette;
  FIELDS(presets, items, names, color_palette)

  // For each slot, the records of those `items` that fit into it.
  Variants variants;
  // For each slot, the first item with each `avatar_alias`. Items without an alias aren't in these lists.
  Variants alias_variants;
};

}  // namespace data
