/*
 * Gives the library of SkillTreeTemplate records, built on ISimpleLibrary, its dictionary name,
 * "bp_talents".
 */
#pragma once

#include <string_view>

#include "game/data/craft/SkillTreeTemplate.h"
#include "game/data/library/ISimpleLibrary.h"

namespace data {

class ISkillTreeLibrary : public ISimpleLibrary<SkillTreeTemplate> {
 public:
  static constexpr std::string_view dictName = "bp_talents";
};

}  // namespace data
