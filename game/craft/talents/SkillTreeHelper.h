#pragma once

#include <optional>
#include <string>

#include "libs/base/Namespaces.h"

namespace craft {

struct SkillTreeNodeItem;

struct SkillTreeHelper {
  // Whether this number of coins is enough for the next level of any talent.
  static bool CanUnlockTalent(int64_t talent_coins);
  // The number in the talent's description. It belongs to the current level or, if the player hasn't learnt
  // the talent yet, to level 1.
  static std::optional<std::string> GetDescInject(const SkillTreeNodeItem& node);
};

}  // namespace craft
