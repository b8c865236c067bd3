#pragma once

#include <string>

#include "game/data/library/LibraryEntry.h"
#include "game/data/shop/MapItem.h"

namespace data {

// How fast an outpost produces one resource.
struct ResSpeedData {
  double start_value = 0, outpost_growth = 0, global_const = 0, outpost_coefficient = 0;
  FIELDS(start_value, outpost_growth, global_const, outpost_coefficient)

  double SpeedAt(double prestige) const;
};

struct OutpostClient {
  // How each resource's production is shown: 1 for units per hour, 24 for units per day.
  OrderedMap<std::string, double> income_view;
  std::string outpost_name;
  FIELDS(income_view, outpost_name)
};

// A small shop outside the town, which produces resources by itself.
struct OutpostTemplate : LibraryEntry {
  OrderedMap<std::string, ResSpeedData> resources;
  OrderedMap<std::string, MapItem> wall_items;
  OutpostClient client;
  double reward_hours = 0;  // for an ad, the player gets what the outpost produces in this many hours
  double throttling = 0;    // minimum seconds between two ads
  FIELDS(resources, wall_items, client, reward_hours, throttling)
};

}  // namespace data
