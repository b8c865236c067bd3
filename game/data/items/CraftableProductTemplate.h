#pragma once

#include <string>

#include "game/data/items/ItemEnums.h"
#include "game/data/library/LibraryEntry.h"
#include "libs/base/Records.h"

namespace data {

struct BlueprintTemplate;

// What goods and reagents have in common: a blueprint may make them.
struct CraftableProductTemplate : LibraryEntry {
  std::string type, subtype, ident;
  FIELDS(type, subtype, ident)

  CraftableTypes craftableType = CraftableTypes::Item;
  std::string sprite;  // the name of its picture
  // Null when none makes it. The library of blueprints sets it, so ask for that one first.
  mutable const BlueprintTemplate* blueprint = nullptr;
};

}  // namespace data
