#pragma once

#include <vector>

#include "game/data/PriceContainer.h"
#include "game/data/Requirement.h"
#include "game/data/library/LibraryEntry.h"

namespace data {

struct SectorSize {
  int32_t w = 0, h = 0;
  FIELDS(w, h)
};

// The shop's ground is divided into this many sectors.
struct MapExtenstionGridSettings {
  int32_t count_x = 0, count_y = 0;
  FIELDS(count_x, count_y)
};

// The terms for expanding a shop. Except in `reqs`, the first entry is for the first sector, the second for
// the first expansion, …
struct MapExtensionSettings {
  std::vector<int32_t> shop_map_item_limit;
  std::vector<int32_t> upgrade_time;
  std::vector<std::vector<PriceContainer>> prices, instant_prices;
  // The first entry is for the second expansion: the first one has no requirement.
  std::vector<Requirement> reqs;
  FIELDS(shop_map_item_limit, upgrade_time, prices, instant_prices, reqs)
};

// The ground on which a shop stands, in tiles, and the rules for expanding the shop.
struct MapTemplate : LibraryEntry {
  int32_t size_x = 0, size_y = 0;
  std::vector<std::vector<int32_t>> outside_area, shop_area;
  std::vector<std::vector<int32_t>> shop_extension_area;  // the tiles of each sector
  MapExtensionSettings shop_extension_settings;
  SectorSize sector_size;
  MapExtenstionGridSettings shop_extension_grid;
  FIELDS(size_x, size_y, outside_area, shop_area, shop_extension_area, shop_extension_settings, sector_size,
         shop_extension_grid)
};

}  // namespace data
