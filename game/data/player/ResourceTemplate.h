#pragma once

#include <string>
#include <string_view>

#include "game/data/ResourceType.h"
#include "game/data/library/LibraryEntry.h"
#include "libs/base/Records.h"

namespace data {

// The settings of one resource. The record's name must be the name of a ResourceType.
struct ResourceTemplate : LibraryEntry {
  bool limited = false;                   // whether the player can store only as much as his furniture holds
  std::string source_type, source_ident;  // "building", "dungeon" or "battle_pass", and which one
  FIELDS(limited, source_type, source_ident)

  ResourceType resourceType = ResourceType::defaultValue;
  void AfterRead();
};

// Finds a resource by its exact name. Throws an ArgumentError for other texts.
ResourceType ResourceTypeNamed(std::string_view name);

}  // namespace data
