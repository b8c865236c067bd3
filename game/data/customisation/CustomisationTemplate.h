#pragma once

#include <string>
#include <vector>

#include "game/data/PriceContainer.h"
#include "game/data/items/ClientData.h"
#include "game/data/library/LibraryEntry.h"

namespace data {

// One choice for one slot of a character, for example a hat or a skin colour.
struct CustomisationItemTemplate : LibraryEntry {
  std::vector<PriceContainer> price;
  ClientData client;
  int32_t avatar_sort_order = 0;
  // Of several items with the same alias, CustomisationTemplate::alias_variants has only the first.
  std::string avatar_alias;
  FIELDS(price, client, avatar_sort_order, avatar_alias)
};

// The wardrobe for one kind of character.
struct CustomisationTemplate : LibraryEntry {
  using Variants = OrderedMap<CustomisationSlot, std::vector<const CustomisationItemTemplate*>>;

  std::vector<std::vector<std::string>> presets;  // complete looks, each a list of items
  std::vector<std::string> items;
  // "male" and "female": the keys of the names that a character can get.
  OrderedMap<std::string, std::vector<std::string>> names;
  std::string color_palette;
  FIELDS(presets, items, names, color_palette)

  Variants variants;  // the `items` that fit into each slot
  // The first item with each `avatar_alias`, by slot. Items without an alias are left out.
  Variants alias_variants;
};

}  // namespace data
