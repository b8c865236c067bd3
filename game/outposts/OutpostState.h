#pragma once

#include <optional>
#include <string>

#include "game/data/ResourceType.h"
#include "game/data/town/OutpostTemplate.h"
#include "game/shop/layout/MapData.h"

namespace outposts {

// One resource that an outpost gathers.
struct ResourceInfo {
  ResourceType type = ResourceType::defaultValue;
  double amount = 0;    // gathered and not yet claimed
  double speed = 0;     // per hour
  double limit = 150;   // how much can be stored; the level of the shop counter may change this
  bool isFull = false;  // the player gets a badge when this becomes true
};
using Resources = OrderedMap<std::string, ResourceInfo>;

// The state of an outpost. IOutpostsManager owns it, and never removes it.
struct OutpostState {
  explicit OutpostState(const OutpostTemplate& template_);

  const OutpostTemplate& template_;
  const std::string name;    // also the name of its template, its map and its scene
  std::string mainResource;  // the first resource that isn't hard currency; empty if there is none
  Resources resources;       // sorted by ResourceInfo::type, the highest first
  int32_t prestige = 0;
  bool isOpened = false, isWorked = false;
  std::optional<bool> counterBlocked;  // whether visitors can't reach the counter; empty: not checked yet
  double lastAdvertisement = 0;        // when the player last watched an ad for this outpost, in server time

  shop::OutpostMapData mapData;
  shop::MapItemPtr counter;  // null if the map has none

  // Raises a KeyNotFoundError if the outpost doesn't gather one of these resources.
  void RefreshResourcesAmounts(const OrderedMap<std::string, double>& amounts);
};

}  // namespace outposts
