#pragma once

#include "gui/dungeons/DungeonForward.h"

namespace dungeons_gui {

// The level of a dungeon, and its progress.
struct DungeonLevel {
  int32_t level = 0;
  float progress = 0;  // to the next level, from 0 to 1
  bool atMaxLevel = false;

  static DungeonLevel Of(const Dungeon& dungeon);

  // Such as "Level 3".
  static std::string Wording(int32_t level) { return Wording(std::to_string(level)); }
  static std::string Wording(const std::string& level);
  std::string maxLevelWording() const;
};

}  // namespace dungeons_gui
