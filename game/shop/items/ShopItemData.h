#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/shop/MapItemTemplate.h"

namespace shop {

// A kind of furniture in the catalogue.
struct ShopItemData {
  const MapItemTemplate* mapItemTemplate = nullptr;
  int32_t level = 1;                  // the highest level in storage
  int32_t count = 0, stockCount = 0;  // pieces that are placed, and that are in storage
  bool canAdd = false, canShowLocked = false;
  std::optional<Requirement> notPassedRRequirement;  // the first that the player doesn't meet
  std::vector<PriceContainer> price;
  std::vector<std::string> uniqSlotItems;  // what a showcase can display
  std::string localizedDescription;

  const std::string& name() const { return mapItemTemplate->name; }
  ShopItemType type() const { return mapItemTemplate->type; }
  int32_t minCount() const { return mapItemTemplate->limits.min; }
  int32_t maxCount() const { return mapItemTemplate->limits.max; }
  const MapItemLevel* levelData() const { return mapItemTemplate->GetByLevel(level); }
};

}  // namespace shop
