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

// A rectangle of the map.
struct AreaWrapper {
  AreaWrapper() = default;
  // Made from the first and the last tile; empty if there are fewer than two.
  AreaWrapper(std::span<const int32_t> tiles, int32_t size_x, AreaType type = AreaType::Shop,
              int32_t index = 0);

  int32_t start_tile = 0, end_tile = 0;
  AreaSpecification grid, gridInternal;  // in tiles, with its walls and without
  AreaSpecification visual;              // in the world
  AreaSpecification visualInternal;      // in tiles, between the middles of its walls
  AreaType type = AreaType::Shop;
  int32_t index = 0;      // the index of its sector
  Vector2 positionIndex;  // the sector's row and column
};

// A sector that belongs to the shop, or that the shop may expand into.
struct ExtensionRegionData : AreaWrapper {
  using AreaWrapper::AreaWrapper;

  bool currentRegion = false;       // whether the sector belongs to the shop
  bool canExpand = false;           // whether it borders on the shop, or is being built
  double expire_time = 0;           // when the work on the sector ends; 0 if there is none
  bool expandTimeComplete = false;  // whether the work has ended, and waits for the player
  bool isFirstExpand = false;

  // What the extension costs.
  int32_t time = 0;
  std::vector<PriceContainer> price, instant_price;
  std::optional<Requirement> requirement;
  // How much furniture the shop holds, now and with this sector.
  int32_t current_limit = 0, next_limit = 0;
  std::vector<int32_t> exists;  // the opened sectors
};

}  // namespace shop
