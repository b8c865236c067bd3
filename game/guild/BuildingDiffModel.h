#pragma once

#include "game/town/ITownBuilding.h"

namespace guild {

// A town building whose level would change if a member left the guild, or if the player joined another guild.
struct BuildingDiffModel {
  Ref<town::ITownBuilding> building;
  int32_t currentLevel = 0, newLevel = 0;

  bool isPositive() const { return currentLevel < newLevel; }
};

}  // namespace guild
