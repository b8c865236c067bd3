#pragma once

#include <memory>
#include <optional>

#include "core/events/TavrekEventWrapper.h"
#include "game/craft/talents/SkillTreeItem.h"
#include "game/data/DealType.h"

namespace craft {

// The player's talent trees. A sync replaces them.
class ISkillTreeManager {
 public:
  using Tree = std::shared_ptr<SkillTreeItem>;

  virtual ~ISkillTreeManager() = default;

  TavrekEventWrapper<uint32_t> onNodeUpgraded;  // with its new level

  // A tree that the player hasn't begun is made. Null, and an error in the log, when the data has none.
  virtual Tree GetTree(std::string_view name) = 0;
  virtual Tree GetTreeByBlueprintSubType(std::string_view subType) = 0;

  // These two know only trees that were synced or asked for.
  virtual std::optional<SkillTreeNodeItem> GetNode(std::string_view treeName,
                                                   std::string_view nodeName) const = 0;
  // Buys the next level, for hard currency or talent coins, and answers with it; 0 when it can't.
  virtual uint32_t UpgradeNode(std::string_view treeName, std::string_view nodeName, DealType dealType) = 0;

  // The levels of one tree or, without a name, of all trees.
  virtual uint32_t GetSummaryTreeLevels(std::string_view treeName = {}) const = 0;
  virtual int32_t GetTotalTreeNodesCount(std::string_view treeName) = 0;
  virtual uint32_t GetMaxLevelOfTalent(std::string_view treeName) = 0;
  virtual int32_t GetUnlockedTalentsCountForTree(std::string_view treeName) = 0;
};

}  // namespace craft
