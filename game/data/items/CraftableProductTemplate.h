#pragma once

#include <string>

#include "game/data/items/ItemEnums.h"
#include "game/data/library/LibraryEntry.h"
#include "libs/base/Records.h"

namespace data {

struct BlueprintTemplate;

// The common data of goods and reagents, which can be the products of blueprints.
struct CraftableProductTemplate : LibraryEntry {
  std::string type, subtype, ident;
  FIELDS(type, subtype, ident)

  CraftableTypes craftableType = CraftableTypes::Item;
  std::string sprite;  // the name of the product's picture
  // The blueprint for this product, or null. Set by IBlueprintLibrary, which must be created first.
  mutable const BlueprintTemplate* blueprint = nullptr;
};

}  // namespace data
