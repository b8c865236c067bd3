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
  // Reads a filter from the data: "ident" or else "type", and "level", "placement", "resourceName".
  explicit MapItemsFilter(const Filters& raw);

  bool HasSecondaryFilters() const { return level || placement || resourceName; }
  bool FitsSecondaryFilters(const MapItemWrapper& item) const;

  std::vector<std::string> tags;  // the storage's tags to search; empty: everything
  std::vector<std::string> idents, types;
  std::optional<int32_t> level;
  std::optional<bool> placement;
  std::optional<std::string> resourceName;  // furniture that stores nothing always matches
};

}  // namespace shop
