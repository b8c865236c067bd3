#pragma once

#include <string>

#include "game/data/library/LibraryEntry.h"
#include "game/data/shop/MapItem.h"

namespace data {

// How fast an outpost makes one resource.
struct ResSpeedData {
  double start_value = 0, outpost_growth = 0, global_const = 0, outpost_coefficient = 0;
  FIELDS(start_value, outpost_growth, global_const, outpost_coefficient)

  double SpeedAt(double prestige) const;
};

struct OutpostClient {
  // By resource: the speed is multiplied by this when it is shown.
  OrderedMap<std::string, double> income_view;
  std::string outpost_name;
  FIELDS(income_view, outpost_name)
};

// A small shop far from the town, which earns by itself.
struct OutpostTemplate : LibraryEntry {
  OrderedMap<std::string, ResSpeedData> resources;
  OrderedMap<std::string, MapItem> wall_items;
  OutpostClient client;
  double reward_hours = 0;  // hours of income, for skipping time
  double throttling = 0;    // seconds from one ad to the next
  FIELDS(resources, wall_items, client, reward_hours, throttling)
};

}  // namespace data
