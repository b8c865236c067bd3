#pragma once

#include <string>
#include <string_view>

namespace core {

// What has given a buff to a hero or the player: a kind of source and its ident, for example
// "skill_tree_smithing".
struct SourceIdents {
  static constexpr std::string_view TOWN_BUILDING = "town_building", BLUEPRINT = "blueprint",
                                    DUNGEON = "dungeon", CHARACTER = "heroes", WORKER = "workers",
                                    QUEST = "quest", TOWN_DEFENCE = "town_defence", SKILL_TREE = "skill_tree",
                                    PLAYER = "player";

  static std::string CombineName(std::string_view source, std::string_view ident) {
    return std::string(source).append("_").append(ident);
  }
};

}  // namespace core
