#pragma once

#include <optional>
#include <string>

#include "libs/base/Namespaces.h"

namespace craft {

struct SkillTreeNodeItem;

struct SkillTreeHelper {
  // Whether this many coins would buy the next level of some talent.
  static bool CanUnlockTalent(int64_t talent_coins);
  // The number in the talent's description: that of its level, or of the first while it has none.
  static std::optional<std::string> GetDescInject(const SkillTreeNodeItem& node);
};

}  // namespace craft
