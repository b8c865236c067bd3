#pragma once

#include <optional>
#include <span>
#include <vector>

#include "engine/Math.h"
#include "game/data/PriceContainer.h"
#include "game/data/Requirement.h"
#include "game/shop/MapEnums.h"

namespace shop {

struct AreaSpecification {
  Vector2 start, end, size, centerPosition;
};

// A rectangle of tiles on the map.
struct AreaWrapper {
  AreaWrapper() = default;
  // `tiles` are the ids of two opposite corners; with fewer than two, the area is empty. `size_x` is the
  // map's width.
  AreaWrapper(std::span<const int32_t> tiles, int32_t size_x, AreaType type = AreaType::Shop,
              int32_t index = 0);

  int32_t start_tile = 0, end_tile = 0;
  AreaSpecification grid, gridInternal;  // in tiles: with its walls, and without them
  AreaSpecification visual;              // in the world's units, with its walls
  AreaSpecification visualInternal;      // in tiles, up to the middle of each wall
  AreaType type = AreaType::Shop;
  int32_t index = 0;      // the index of the sector
  Vector2 positionIndex;  // x is the sector's row, y its column
};

// A sector that belongs to the shop, or that the shop may expand into.
struct ExtensionRegionData : AreaWrapper {
  using AreaWrapper::AreaWrapper;

  bool currentRegion = false;       // whether the sector belongs to the shop
  bool canExpand = false;           // whether the sector borders on the shop, or is being built
  double expire_time = 0;           // when the sector is finished; 0 if it isn't being built
  bool expandTimeComplete = false;  // whether the sector is built but not open yet
  bool isFirstExpand = false;

  int32_t time = 0;                                  // seconds of construction
  std::vector<PriceContainer> price, instant_price;  // `instant_price`: to build at once
  std::optional<Requirement> requirement;
  // How much furniture the shop may have now, and with one more sector.
  int32_t current_limit = 0, next_limit = 0;
  std::vector<int32_t> exists;  // the indexes of the opened sectors
};

}  // namespace shop
