#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/shop/MapItemTemplate.h"

namespace shop {

// A kind of furniture in the catalogue.
struct ShopItemData {
  const MapItemTemplate* mapItemTemplate = nullptr;
  int32_t level = 1;                  // the level of the best piece in storage
  int32_t count = 0, stockCount = 0;  // placed, and stored
  bool canAdd = false, canShowLocked = false;
  std::optional<Requirement> notPassedRRequirement;  // the first that isn't met
  std::vector<PriceContainer> price;
  std::vector<std::string> uniqSlotItems;  // what a showcase takes
  std::string localizedDescription;        // unused

  const std::string& name() const { return mapItemTemplate->name; }
  ShopItemType type() const { return mapItemTemplate->type; }
  int32_t minCount() const { return mapItemTemplate->limits.min; }  // unused
  int32_t maxCount() const { return mapItemTemplate->limits.max; }
  const MapItemLevel* levelData() const { return mapItemTemplate->GetByLevel(level); }
};

}  // namespace shop
