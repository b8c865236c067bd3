/*
 * Ties the dictionary name "reagents" to ReagentTemplate, the record of rare ingredients for
 * crafting.
 */
#pragma once

#include <string_view>

#include "game/data/items/ReagentTemplate.h"
#include "game/data/library/ISimpleLibrary.h"

namespace data {

class IReagentLibrary : public ISimpleLibrary<ReagentTemplate> {
 public:
  static constexpr std::string_view dictName = "reagents";
};

}  // namespace data
