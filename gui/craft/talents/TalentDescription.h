#pragma once

#include <string>

namespace craft {
struct SkillTreeNodeItem;
}

namespace craft_gui {

// What a talent does at its level, in the player's language.
std::string TalentDescription(const craft::SkillTreeNodeItem& node);

}  // namespace craft_gui
