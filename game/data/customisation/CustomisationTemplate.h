#pragma once

#include <string>
#include <vector>

#include "game/data/PriceContainer.h"
#include "game/data/items/ClientData.h"
#include "game/data/library/LibraryEntry.h"

namespace data {

// A haircut, a garment, a colour: one choice for one slot of a figure.
struct CustomisationItemTemplate : LibraryEntry {
  std::vector<PriceContainer> price;
  ClientData client;
  int32_t avatar_sort_order = 0;
  std::string avatar_alias;  // items with the same alias are variants of one choice
  FIELDS(price, client, avatar_sort_order, avatar_alias)
};

// The wardrobe for one kind of character.
struct CustomisationTemplate : LibraryEntry {
  using Variants = OrderedMap<CustomisationSlot, std::vector<const CustomisationItemTemplate*>>;

  std::vector<std::vector<std::string>> presets;  // complete looks, each a list of items
  std::vector<std::string> items;
  OrderedMap<std::string, std::vector<std::string>> names;  // "male" and "female": keys of texts
  std::string color_palette;
  FIELDS(presets, items, names, color_palette)

  Variants variants;        // `items` by their slots
  Variants alias_variants;  // the first variant of each alias
};

}  // namespace data
