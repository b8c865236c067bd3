#pragma once

#include "game/data/town/TownDefenceEnums.h"
#include "game/towndefence/SiegeForward.h"

namespace towndefence {

// The functions by which the enemies' abilities can change the battle.
class ITownDefenceGameControls {
 public:
  virtual void ExtractHero(uint32_t heroId, TownDefenderCharacterType heroType, TownDefenceTower& tower,
                           bool byPlayer) = 0;

 protected:
  ~ITownDefenceGameControls() = default;
};

}  // namespace towndefence
