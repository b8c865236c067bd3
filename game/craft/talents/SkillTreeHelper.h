#pragma once

#include <optional>
#include <string>

#include "libs/base/Namespaces.h"

namespace craft {

struct SkillTreeNodeItem;

struct SkillTreeHelper {
  // Whether this number of coins is enough for the next level of any talent.
  static bool CanUnlockTalent(int64_t talent_coins);
  // The value that is inserted into the talent's description, for example "5%". If the player hasn't learnt
  // the talent yet, returns the value of level 1.
  static std::optional<std::string> GetDescInject(const SkillTreeNodeItem& node);
};

}  // namespace craft
