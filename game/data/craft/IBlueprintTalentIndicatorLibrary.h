/*
 * Gives the library of BlueprintTalentIndicatorTemplate records, built on the generic
 * ISimpleLibrary, its dictionary name, "bp_talent_indicators".
 */
#pragma once

#include <string_view>

#include "game/data/craft/BlueprintTalentIndicatorTemplate.h"
#include "game/data/library/ISimpleLibrary.h"

namespace data {

class IBlueprintTalentIndicatorLibrary : public ISimpleLibrary<BlueprintTalentIndicatorTemplate> {
 public:
  static constexpr std::string_view dictName = "bp_talent_indicators";
};

}  // namespace data
