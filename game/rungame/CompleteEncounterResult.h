#pragma once

#include <cstdint>
#include <vector>

namespace rungame {

// How a battle has ended, for the server.
struct CompleteEncounterResult {
  bool isVictory = false;
  std::vector<uint32_t> killedEnemies;  // their positions in the encounter's list
  bool inFastTravelMode = false;        // the encounter was settled without a fight
  uint32_t diedHeroes = 0;
};

}  // namespace rungame
