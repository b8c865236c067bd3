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
  double speed = 0;     // in an hour
  double limit = 150;   // until its counter says otherwise
  bool isFull = false;  // the player has been told when it is
};
using Resources = OrderedMap<std::string, ResourceInfo>;

// An outpost, from its first mention to the end of the program. IOutpostsManager changes it.
struct OutpostState {
  explicit OutpostState(const OutpostTemplate& template_);

  const OutpostTemplate& template_;
  const std::string name;    // names its template, its map and its scene
  std::string mainResource;  // the first that isn't hard currency; empty when there is none
  Resources resources;       // as they are shown: the highest type first
  int32_t prestige = 0;
  bool isOpened = false, isWorked = false;
  std::optional<bool> counterBlocked;  // none until it was checked
  double lastAdvertisement = 0;        // the server's time

  shop::OutpostMapData mapData;
  shop::MapItemPtr counter;  // null until a map with one has come

  // A resource that it doesn't make raises a KeyNotFoundError.
  void RefreshResourcesAmounts(const OrderedMap<std::string, double>& amounts);
};

}  // namespace outposts
