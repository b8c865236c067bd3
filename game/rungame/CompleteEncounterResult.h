#pragma once

#include <cstdint>
#include <vector>

namespace rungame {

// The result of a battle, for the server.
struct CompleteEncounterResult {
  bool isVictory = false;
  std::vector<uint32_t> killedEnemies;  // indices in EncounterInfo::enemies
  bool inFastTravelMode = false;        // the car ran over the enemies, so there was no fight
  uint32_t diedHeroes = 0;
};

}  // namespace rungame
