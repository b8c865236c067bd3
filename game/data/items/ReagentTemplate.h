#pragma once

#include <string>

#include "game/data/items/CraftableProductTemplate.h"

namespace data {

// A rare ingredient for crafting.
struct ReagentTemplate : CraftableProductTemplate {
  // "building", "dungeon" or "battle_pass", and the name of the one that gives the reagent.
  std::string source_type, source_ident;
  FIELDS_AFTER(CraftableProductTemplate, source_type, source_ident)

  void AfterRead() {
    craftableType = CraftableTypes::Reagent;
    sprite = ident;
  }
};

}  // namespace data
