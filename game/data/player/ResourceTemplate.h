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
  // "building", "dungeon" or "battle_pass", and the name of the one that gives the resource.
  std::string source_type, source_ident;
  FIELDS(limited, source_type, source_ident)

  ResourceType resourceType = ResourceType::defaultValue;
  void AfterRead();
};

// Throws an ArgumentError if no resource has exactly this name.
ResourceType ResourceTypeNamed(std::string_view name);

}  // namespace data
