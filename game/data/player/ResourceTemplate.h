#pragma once

#include <string>
#include <string_view>

#include "game/data/ResourceType.h"
#include "game/data/library/LibraryEntry.h"
#include "libs/base/Records.h"

namespace data {

// The settings of one resource. The record's name must be the name of a ResourceType.
struct ResourceTemplate : LibraryEntry {
  bool limited = false;  // whether the player can store only a limited amount
  // Where the player gets the resource: "building", "dungeon" or "battle_pass", and the name of that source.
  std::string source_type, source_ident;
  FIELDS(limited, source_type, source_ident)

  ResourceType resourceType = ResourceType::defaultValue;
  void AfterRead();
};

// Finds a resource by its exact name. Throws an ArgumentError if there is no resource with this name.
ResourceType ResourceTypeNamed(std::string_view name);

}  // namespace data
