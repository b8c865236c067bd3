/*
 * Holds the player's levels in one tree and decides which level may come next. GetNextLevel and
 * UpgradeNode both rely on CanSetLevel, and the sum of the levels is cached until UpgradeNode
 * marks it dirty.
 */
#include "game/craft/talents/SkillTreeItem.h"

namespace craft {

// The callback for the cached sum captures this, so a copied tree would recalculate from the old
// object.
SkillTreeItem::SkillTreeItem(const SkillTreeTemplate& template_, NodeLevels nodeLevels)
    : _template(template_),
      _nodeLevels(std::move(nodeLevels)),
      _level([this] { _level.SetValue(GetSumValue()); }, 0) {}

uint32_t SkillTreeItem::GetNodeLevel(std::string_view node) const {
  const uint32_t* level = _nodeLevels.Find(node);
  return level ? *level : 0;
}

uint32_t SkillTreeItem::GetSumValue() const {
  uint32_t sum = 0;
  for (const auto& [node, level] : _nodeLevels) sum += level;
  return sum;
}

// Doesn't compare with the current level; GetNextLevel does that by passing the current level plus
// 1. With parents at levels 2 and 0, AND fails and OR passes.
bool SkillTreeItem::CanSetLevel(std::string_view node, uint32_t level) const {
  const SkillTreeNodeTemplate* talent = _template.nodes.Find(node);
  if (!talent || level > talent->levels.size()) return false;

  const std::vector<std::string>& parents = talent->parents.nodes;
  auto learnt = [this](const std::string& parent) { return GetNodeLevel(parent) > 0; };
  return parents.empty() ||
         (talent->parents.type == NodeUnlockRule::AND && std::ranges::all_of(parents, learnt)) ||
         (talent->parents.type == NodeUnlockRule::OR && std::ranges::any_of(parents, learnt));
}

const SkillTreeNodeTemplate::Level* SkillTreeItem::GetNextLevel(std::string_view node) const {
  uint32_t next = GetNodeLevel(node) + 1;
  return CanSetLevel(node, next) ? _template.nodes.At(node).levels.Find(int32_t(next)) : nullptr;
}

bool SkillTreeItem::UpgradeNode(std::string_view node, uint32_t level) {
  if (!CanSetLevel(node, level)) return false;
  SetNodeLevelForced(node, level);
  // SetNodeLevelForced changes only the map, so without this, level() could keep returning the old
  // sum.
  _level.SetDirty();
  return true;
}

}  // namespace craft
