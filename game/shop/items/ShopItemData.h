#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/shop/MapItemTemplate.h"

namespace shop {

// A kind of furniture in the catalogue.
struct ShopItemData {
  const MapItemTemplate* mapItemTemplate = nullptr;
  int32_t level = 1;                  // the highest level of the stored pieces, or 1 if there are none
  int32_t count = 0, stockCount = 0;  // how many pieces are placed, and how many are in storage
  bool canAdd = false, canShowLocked = false;
  std::optional<Requirement> notPassedRRequirement;  // the first requirement that the player doesn't meet
  std::vector<PriceContainer> price;
  std::vector<std::string> uniqSlotItems;  // the kinds of goods that a showcase can display
  std::string localizedDescription;

  const std::string& name() const { return mapItemTemplate->name; }
  ShopItemType type() const { return mapItemTemplate->type; }
  int32_t minCount() const { return mapItemTemplate->limits.min; }
  int32_t maxCount() const { return mapItemTemplate->limits.max; }
  const MapItemLevel* levelData() const { return mapItemTemplate->GetByLevel(level); }
};

}  // namespace shop
