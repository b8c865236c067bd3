#pragma once

#include "game/town/ITownBuilding.h"

namespace guild {

// A building whose level would change with the guild's members.
struct BuildingDiffModel {
  Ref<town::ITownBuilding> building;
  int32_t currentLevel = 0, newLevel = 0;

  bool isPositive() const { return currentLevel < newLevel; }
};

}  // namespace guild
