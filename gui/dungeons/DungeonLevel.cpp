/*
 * Turns a dungeon's experience into a level with progress, and words it for the player.
 */
#include "gui/dungeons/DungeonLevel.h"

#include "game/dungeons/Dungeon.h"
#include "gui/localisation/Texts.h"

namespace dungeons_gui {

DungeonLevel DungeonLevel::Of(const Dungeon& dungeon) {
  // A goal of 0 would divide by zero, so progress is then 0. With 50 experience and a goal of 200
  // it is 0.25.
  const int32_t goal = dungeon.expToNextLevel();
  return {dungeon.level(), goal == 0 ? 0 : float(dungeon.experience()) / float(goal),
          dungeon.level() >= dungeon.maxLvl()};
}

std::string DungeonLevel::Wording(const std::string& level) {
  return Localized("gui/window/blueprint/requirement/crafter/level", level);
}

std::string DungeonLevel::maxLevelWording() const { return Localized("gui/window/dungeon/max_level", level); }

}  // namespace dungeons_gui
