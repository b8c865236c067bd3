#pragma once

#include <string>
#include <vector>

#include "libs/base/Records.h"

namespace data {

// A group of enemies in the run game (see game/rungame).
struct EncounterInfo {
  struct Enemy {
    std::string ident;
    float weight = 0;
    FIELDS(ident, weight)
  };

  std::vector<Enemy> enemies;
  uint32_t difficulty = 0;
  FIELDS(enemies, difficulty)
};

// A part of the road in the run game (see game/rungame), as the server sends it.
struct Segment {
  std::string id, region;
  float time_between_encounters = 0, time_first_battle = 0;
  std::vector<EncounterInfo> encounters;
  EncounterInfo boss;
  std::string biom;
  uint32_t encounters_passed = 0, current_encounter_pos = 0;
  uint32_t difficulty = 0;
  uint32_t boss_req = 0;  // how many encounters come before the boss
  uint32_t boss_down = 0;
  FIELDS(id, region, time_between_encounters, time_first_battle, encounters, boss, biom, encounters_passed,
         current_encounter_pos, difficulty, boss_req, boss_down)

  uint32_t GetEncounterIndex() const {
    return encounters_passed < boss_req ? current_encounter_pos : boss_req;
  }
};

}  // namespace data
