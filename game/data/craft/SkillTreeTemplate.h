#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/MilestoneData.h"
#include "game/data/library/LibraryEntry.h"

namespace data {

// Whether a talent requires none, one (OR) or all (AND) of its parents.
ENUM(NodeUnlockRule, int32_t, None = 0, OR, AND)

// One talent.
struct SkillTreeNodeTemplate {
  struct Parent {
    NodeUnlockRule type = NodeUnlockRule::None;
    std::vector<std::string> nodes;
    FIELDS(type, nodes)
  };

  struct Level {
    struct LevelClientData {
      std::string node_tier_desc;
      FIELDS(node_tier_desc)
    };

    int32_t hard_value = 0, bp_talent_coin_value = 0;  // the player pays one of these two prices
    Actions actions;
    std::optional<LevelClientData> client;
    FIELDS(hard_value, bp_talent_coin_value, actions, client)
  };

  struct NodeClientData {
    std::string icon, name, description;
    int32_t row = 0, column = 0;
    std::string node_tier_desc;
    FIELDS(icon, name, description, row, column, node_tier_desc)
  };

  Parent parents;
  OrderedMap<int32_t, Level> levels;
  NodeClientData client;
  FIELDS(parents, levels, client)
};

// The talents for one subtype of goods.
struct SkillTreeTemplate : LibraryEntry {
  struct TreeClientData {
    std::string target;  // the subtype of goods for these talents
    FIELDS(target)
  };

  std::string root_node;
  OrderedMap<std::string, SkillTreeNodeTemplate> nodes;
  TreeClientData client;
  FIELDS(root_node, nodes, client)
};

}  // namespace data
