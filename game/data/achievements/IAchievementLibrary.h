/*
 * Gives the library of AchievementTemplate records, built on the generic ISimpleLibrary, its
 * dictionary name, "achievements".
 */
#pragma once

#include <string_view>

#include "game/data/achievements/AchievementTemplate.h"
#include "game/data/library/ISimpleLibrary.h"

namespace data {

class IAchievementLibrary : public ISimpleLibrary<AchievementTemplate> {
 public:
  static constexpr std::string_view dictName = "achievements";
};

}  // namespace data
