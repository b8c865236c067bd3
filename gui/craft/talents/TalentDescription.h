#pragma once

#include <string>

namespace craft {
struct SkillTreeNodeItem;
}

namespace craft_gui {

// Describes in the player's language what a talent does at its current level.
std::string TalentDescription(const craft::SkillTreeNodeItem& node);

}  // namespace craft_gui
