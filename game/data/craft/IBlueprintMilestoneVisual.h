/*
 * Gives the library of BlueprintVisualTemplate records, built on the generic ISimpleLibrary, its
 * dictionary name, "bp_milestones_info".
 */
#pragma once

#include <string_view>

#include "game/data/craft/BlueprintVisualTemplate.h"
#include "game/data/library/ISimpleLibrary.h"

namespace data {

class IBlueprintMilestoneVisual : public ISimpleLibrary<BlueprintVisualTemplate> {
 public:
  static constexpr std::string_view dictName = "bp_milestones_info";
};

}  // namespace data
