/*
 * Keeps the player's talent trees and sells levels in them. A sync replaces the trees with the
 * server's levels, and GetTree adds a tree that isn't held yet. UpgradeNode takes the payment
 * first, then raises the level, applies the level's actions, tells the server and finally the
 * listeners, without waiting for an answer.
 */
#include "game/craft/talents/SkillTreeManager.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "core/commands/payloads/shop/CraftPayloads.h"
#include "game/buffs/IActionService.h"
#include "game/data/craft/ISkillTreeLibrary.h"
#include "game/economy/prices/IPriceService.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace craft {

void SkillTreeManager::BindHandlers(Handlers& on) { on(&SkillTreeManager::SynTrees); }

void SkillTreeManager::SynTrees(const RKSkillTreesSyncCommand& command) {
  // Pointers that callers got before the sync keep the old trees alive, but upgrades no longer
  // reach those, so callers must ask for the tree again.
  _trees.Clear();
  for (const auto& [name, tree] : command.data) {
    const SkillTreeTemplate* template_ = _library[name];
    if (!template_) continue;
    SkillTreeItem::NodeLevels levels;
    for (const auto& [nodeName, node] : tree.nodes) levels.Set(nodeName, node.level);
    _trees.Set(name, std::make_shared<SkillTreeItem>(*template_, std::move(levels)));
  }
}

ISkillTreeManager::Tree SkillTreeManager::GetTree(std::string_view name) {
  if (const Tree* held = _trees.Find(name)) return *held;
  const SkillTreeTemplate* template_ = _library[name];
  if (!template_) return nullptr;
  // The root talent is entered at level 0, so a new tree has a sum of 0 and no unlocked talents.
  return _trees[name] = std::make_shared<SkillTreeItem>(*template_,
                                                        SkillTreeItem::NodeLevels{{template_->root_node, 0}});
}

ISkillTreeManager::Tree SkillTreeManager::GetTreeByBlueprintSubType(std::string_view subType) {
  // Searches the game's data instead of _trees, so that a tree the server hasn't synced is found
  // too. The first match wins.
  for (const SkillTreeTemplate* template_ : _library.entries())
    if (template_->client.target == subType) return GetTree(template_->name);
  CustomLog::LogError(Format("Tree with subType {0} is not found", subType));
  return nullptr;
}

ISkillTreeManager::Tree SkillTreeManager::RequireHeld(std::string_view treeName) const {
  if (const Tree* held = _trees.Find(treeName)) return *held;
  CustomLog::LogError(Format("Tree with name {0} is not found", treeName));
  return nullptr;
}

std::optional<SkillTreeNodeItem> SkillTreeManager::GetNode(std::string_view treeName,
                                                           std::string_view nodeName) const {
  Tree tree = RequireHeld(treeName);
  if (!tree) return std::nullopt;
  if (const SkillTreeNodeTemplate* node = tree->template_().nodes.Find(nodeName))
    return SkillTreeNodeItem{node, std::string(nodeName), tree->GetNodeLevel(nodeName)};
  CustomLog::LogError(Format("Node with name:: {0} is not found in tree:: {1}", nodeName, treeName));
  return std::nullopt;
}

uint32_t SkillTreeManager::UpgradeNode(std::string_view treeName, std::string_view nodeName,
                                       DealType dealType) {
  CustomLog::Log(Format("Trying to upgrade node:: {0} in tree:: {1}", nodeName, treeName));
  // This copy of the pointer keeps the tree alive if a sync or reconnect clears _trees during the
  // call.
  Tree tree = RequireHeld(treeName);
  if (!tree) return 0;

  // Copies the names, because they may belong to a window that a listener closes during this call.
  RKSkillTreeLevelUp command{.ident = std::string(treeName),
                             .node = std::string(nodeName),
                             .level = tree->GetNodeLevel(nodeName) + 1,
                             .deal_type = dealType};
  // Must be read before the upgrade: with the talent at level 2, this is level 3, but afterwards
  // it would be level 4.
  const SkillTreeNodeTemplate::Level* level = tree->GetNextLevel(nodeName);
  if (!level) {
    CustomLog::LogWarning(
        Format("Unable to upgrade tree {0} node {1} to {2}", treeName, nodeName, command.level));
    return 0;
  }
  // The price below treats any type other than deal_hard as talent coins, so other types must be
  // stopped here.
  if (dealType != DealType::deal_hard && dealType != DealType::deal_bp_talent_coin) {
    CustomLog::LogError(
        Format("Unable to pay for tree {0} upgrade with deal type {1}", treeName, NameOf(dealType)));
    return 0;
  }
  PriceContainer price =
      dealType == DealType::deal_hard
          ? PriceContainer::FromResource(level->hard_value, ResourceType::hard)
          : PriceContainer::FromResource(level->bp_talent_coin_value, ResourceType::bp_talent_coin);
  if (!_prices.CanPay(price) || !_prices.Pay(price)) return 0;

  tree->UpgradeNode(command.node, command.level);
  _actions.HandleActions(tree->sourceIdents(), level->actions);
  // Nothing here undoes the payment or the level. If the server refuses, the client connects anew,
  // and OnReConnect drops the trees.
  _server.SendTransactionToServer(command, {.ifRefused = IfRefused::connectAnew});
  _dispatcher.DispatchCommand(SkillTreeChangedLevelTrigger{.tree = command.ident, .delta = 1});
  onNodeUpgraded.Shoot(command.level);
  return command.level;
}

// Counts only held trees and creates none. With two trees at sums 3 and 4, an empty name gives 7;
// a name that isn't held gives 0.
uint32_t SkillTreeManager::GetSummaryTreeLevels(std::string_view treeName) const {
  uint32_t sum = 0;
  for (const auto& [name, tree] : _trees)
    if (treeName.empty() || name == treeName) sum += tree->level().value();
  return sum;
}

// Takes the number from the game's data, so talents that aren't learnt count too.
int32_t SkillTreeManager::GetTotalTreeNodesCount(std::string_view treeName) {
  Tree tree = GetTree(treeName);
  return tree ? int32_t(tree->template_().nodes.size()) : 0;
}

// The highest level that the player has reached in the tree, not the highest he could buy: levels
// 2, 5 and 1 give 5.
uint32_t SkillTreeManager::GetMaxLevelOfTalent(std::string_view treeName) {
  uint32_t highest = 0;
  if (Tree tree = GetTree(treeName))
    for (const auto& [node, level] : tree->nodeLevels()) highest = std::max(highest, level);
  return highest;
}

// Entries at level 0, such as the root of a new tree, add nothing.
int32_t SkillTreeManager::GetUnlockedTalentsCountForTree(std::string_view treeName) {
  int32_t count = 0;
  if (Tree tree = GetTree(treeName))
    for (const auto& [node, level] : tree->nodeLevels()) count += level > 0;
  return count;
}

}  // namespace craft
