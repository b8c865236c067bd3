#pragma once

#include <memory>
#include <optional>

#include "core/events/TavrekEventWrapper.h"
#include "game/craft/talents/SkillTreeItem.h"
#include "game/data/DealType.h"

namespace craft {

// The player's talent trees. A sync replaces the tree objects.
class ISkillTreeManager {
 public:
  using Tree = std::shared_ptr<SkillTreeItem>;

  virtual ~ISkillTreeManager() = default;

  TavrekEventWrapper<uint32_t> onNodeUpgraded;  // with the talent's new level

  // Creates the tree if the player has none with this name yet. If the game's data has no such tree, logs an
  // error and returns null.
  virtual Tree GetTree(std::string_view name) = 0;
  virtual Tree GetTreeByBlueprintSubType(std::string_view subType) = 0;

  // GetNode and UpgradeNode find only trees that were synced, or requested with GetTree before.
  virtual std::optional<SkillTreeNodeItem> GetNode(std::string_view treeName,
                                                   std::string_view nodeName) const = 0;
  // Buys the talent's next level for hard currency or talent coins. Returns the new level. If the player
  // can't buy it, returns 0.
  virtual uint32_t UpgradeNode(std::string_view treeName, std::string_view nodeName, DealType dealType) = 0;

  // The sum of all levels in one tree or, without a name, in all trees.
  virtual uint32_t GetSummaryTreeLevels(std::string_view treeName = {}) const = 0;
  virtual int32_t GetTotalTreeNodesCount(std::string_view treeName) = 0;
  virtual uint32_t GetMaxLevelOfTalent(std::string_view treeName) = 0;
  virtual int32_t GetUnlockedTalentsCountForTree(std::string_view treeName) = 0;
};

}  // namespace craft
