/*
 * Gives the library of AchievementGroupTemplate records, built on the generic ISimpleLibrary, its
 * dictionary name, "achievement_groups".
 */
#pragma once

#include <string_view>

#include "game/data/achievements/AchievementTemplate.h"
#include "game/data/library/ISimpleLibrary.h"

namespace data {

class IAchievementGroupsLibrary : public ISimpleLibrary<AchievementGroupTemplate> {
 public:
  static constexpr std::string_view dictName = "achievement_groups";
};

}  // namespace data
