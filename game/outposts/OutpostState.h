#pragma once

#include <optional>
#include <string>

#include "game/data/ResourceType.h"
#include "game/data/town/OutpostTemplate.h"
#include "game/shop/layout/MapData.h"

namespace outposts {

// One resource that an outpost makes.
struct ResourceInfo {
  ResourceType type = ResourceType::defaultValue;
  double amount = 0;    // made and not yet claimed
  double speed = 0;     // per hour
  double limit = 150;   // used until the counter's level sets another limit
  bool isFull = false;  // the player has been told that the limit is reached
};
using Resources = OrderedMap<std::string, ResourceInfo>;

// The state of an outpost. IOutpostsManager owns it, and never removes it.
struct OutpostState {
  explicit OutpostState(const OutpostTemplate& template_);

  const OutpostTemplate& template_;
  const std::string name;    // also the name of its template, its map and its scene
  std::string mainResource;  // the first resource that isn't hard currency; empty if there is none
  Resources resources;       // in the order in which they are shown: the highest type first
  int32_t prestige = 0;
  bool isOpened = false, isWorked = false;
  std::optional<bool> counterBlocked;  // empty until the way to the counter was checked
  double lastAdvertisement = 0;        // the server's time

  shop::OutpostMapData mapData;
  shop::MapItemPtr counter;  // null if the map has none

  // A resource that the outpost doesn't make raises a KeyNotFoundError.
  void RefreshResourcesAmounts(const OrderedMap<std::string, double>& amounts);
};

}  // namespace outposts
