#pragma once

#include <optional>
#include <string>

#include "game/data/craft/SkillTreeTemplate.h"
#include "game/economy/values/ModValue.h"

namespace craft {

// The talents for one subtype of goods, with the player's level in each talent.
class SkillTreeItem {
 public:
  using NodeLevels = OrderedMap<std::string, uint32_t>;

  SkillTreeItem(const SkillTreeTemplate& template_, NodeLevels nodeLevels);
  SkillTreeItem(const SkillTreeItem&) = delete;

  const SkillTreeTemplate& template_() const { return _template; }
  const std::string& target() const { return _template.client.target; }
  // The source of the buffs that this tree's talents give.
  std::string sourceIdents() const { return "skill_tree_" + _template.name; }

  const NodeLevels& nodeLevels() const { return _nodeLevels; }
  uint32_t GetNodeLevel(std::string_view node) const;
  // The sum of all talents' levels.
  const economy::IModValue<uint32_t>& level() const { return _level; }
  uint32_t GetSumValue() const;

  // Whether the data has this level of the talent, and the player has learnt the parents that the talent
  // needs: all of them, or at least one.
  bool CanSetLevel(std::string_view node, uint32_t level) const;
  // The level that the player can buy next, or null.
  const SkillTreeNodeTemplate::Level* GetNextLevel(std::string_view node) const;
  bool UpgradeNode(std::string_view node, uint32_t level);
  void SetNodeLevelForced(std::string_view node, uint32_t level) { _nodeLevels[node] = level; }

 private:
  const SkillTreeTemplate& _template;
  NodeLevels _nodeLevels;
  economy::LazyModValue<uint32_t> _level;
};

// A copy of a talent's state. It doesn't change when the player upgrades the talent.
struct SkillTreeNodeItem {
  const SkillTreeNodeTemplate* template_ = nullptr;
  std::string name;
  uint32_t level = 0;

  // Null if the talent has no such level.
  const SkillTreeNodeTemplate::Level* GetByLevel(uint32_t which) const {
    return template_->levels.Find(int32_t(which));
  }
  bool IsMaxLevel() const { return !template_->levels.empty() && level >= template_->levels.size(); }
  bool IsNewNode() const { return level == 0; }
};

}  // namespace craft
