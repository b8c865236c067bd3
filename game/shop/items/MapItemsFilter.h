#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/PriceContainer.h"
#include "game/shop/MapPointers.h"

namespace shop {

// Selects furniture, for goals, cutscenes and buffs.
struct MapItemsFilter {
  MapItemsFilter() = default;
  explicit MapItemsFilter(std::vector<std::string> idents) : tags(idents), idents(std::move(idents)) {}
  // Reads "ident", "type", "level", "placement" and "resourceName". If there is an "ident", ignores "type".
  explicit MapItemsFilter(const Filters& raw);

  bool HasSecondaryFilters() const { return level || placement || resourceName; }
  bool FitsSecondaryFilters(const MapItemWrapper& item) const;

  std::vector<std::string> tags;  // items with one of these tags; empty: all items
  std::vector<std::string> idents, types;
  std::optional<int32_t> level;
  std::optional<bool> placement;            // true: placed, false: stored
  std::optional<std::string> resourceName;  // furniture without a resource always matches
};

}  // namespace shop
