/*
 * Checks whether talent coins can buy a level anywhere in the trees, and picks the value for a
 * talent's description.
 */
#include "game/craft/talents/SkillTreeHelper.h"

#include "core/container/LazyInjection.h"
#include "game/craft/talents/ISkillTreeManager.h"
#include "game/data/craft/ISkillTreeLibrary.h"

namespace craft {

// Goes through the trees in the game's data, not just those already held, so GetTree may create
// trees here. Talents that are locked or at their last level are skipped, because GetNextLevel
// returns null for them.
bool SkillTreeHelper::CanUnlockTalent(int64_t talent_coins) {
  LazyInjection<ISkillTreeLibrary> library;
  LazyInjection<ISkillTreeManager> trees;
  for (const SkillTreeTemplate* template_ : library->entries()) {
    ISkillTreeManager::Tree tree = trees->GetTree(template_->name);
    for (const auto& [name, node] : template_->nodes)
      if (const auto* next = tree->GetNextLevel(name); next && next->bp_talent_coin_value <= talent_coins)
        return true;
  }
  return false;
}

std::optional<std::string> SkillTreeHelper::GetDescInject(const SkillTreeNodeItem& node) {
  // A talent at level 0 is read as level 1; one at level 3 stays at 3.
  const SkillTreeNodeTemplate::Level* level = node.GetByLevel(std::max(node.level, 1u));
  if (!level || !level->client) return std::nullopt;
  return level->client->node_tier_desc;
}

}  // namespace craft
