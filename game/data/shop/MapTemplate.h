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

// The number of sectors in each direction.
struct MapExtenstionGridSettings {
  int32_t count_x = 0, count_y = 0;
  FIELDS(count_x, count_y)
};

// Each list has one entry per step of expansion.
struct MapExtensionSettings {
  std::vector<int32_t> shop_map_item_limit;
  std::vector<int32_t> upgrade_time;
  std::vector<std::vector<PriceContainer>> prices, instant_prices;
  std::vector<Requirement> reqs;  // the first entry is for step 2
  FIELDS(shop_map_item_limit, upgrade_time, prices, instant_prices, reqs)
};

// The ground of a shop, in tiles, and how the shop grows on it.
struct MapTemplate : LibraryEntry {
  int32_t size_x = 0, size_y = 0;
  std::vector<std::vector<int32_t>> outside_area, shop_area;
  std::vector<std::vector<int32_t>> shop_extension_area;  // by sector
  MapExtensionSettings shop_extension_settings;
  SectorSize sector_size;
  MapExtenstionGridSettings shop_extension_grid;
  FIELDS(size_x, size_y, outside_area, shop_area, shop_extension_area, shop_extension_settings, sector_size,
         shop_extension_grid)
};

}  // namespace data
