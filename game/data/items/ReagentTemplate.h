#pragma once

#include <string>

#include "game/data/items/CraftableProductTemplate.h"

namespace data {

// A rare ingredient of crafts.
struct ReagentTemplate : CraftableProductTemplate {
  std::string source_type, source_ident;  // "building", "dungeon" or "battle_pass", and which one
  FIELDS_AFTER(CraftableProductTemplate, source_type, source_ident)

  void AfterRead() {
    craftableType = CraftableTypes::Reagent;
    sprite = ident;
  }
};

}  // namespace data
