#pragma once

#include <optional>
#include <string>

#include "libs/base/Namespaces.h"

namespace craft {

struct SkillTreeNodeItem;

struct SkillTreeHelper {
  // Whether this number of coins is enough for the next level of any talent.
  static bool CanUnlockTalent(int64_t talent_coins);
  // The number for the talent's description: that of its current level, or of level 1 if it has none yet.
  static std::optional<std::string> GetDescInject(const SkillTreeNodeItem& node);
};

}  // namespace craft
