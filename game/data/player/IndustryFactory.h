#pragma once

#include <string>
#include <vector>

#include "game/data/Requirement.h"
#include "game/data/ResourceType.h"
#include "game/data/library/LibraryEntry.h"

namespace data {

// A factory that produces one resource.
struct IndustryFactory : LibraryEntry {
  std::vector<Requirement> reqs;
  int64_t base_speed = 0;  // milliseconds for one unit
  ResourceType resource = ResourceType::defaultValue;
  std::vector<std::string> buildings;  // the first one is where the factory stands; others are ignored
  FIELDS(reqs, base_speed, resource, buildings)
};

}  // namespace data
