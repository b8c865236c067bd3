#pragma once

#include <string>
#include <vector>

#include "game/data/Requirement.h"
#include "game/data/library/LibraryEntry.h"

namespace data {

struct WaveTemplate {
  std::vector<double> min_max_spawn_time;
  std::vector<float> min_max_hp;
  std::vector<std::string> possible_spawns;  // the places where the horde can appear
  std::string type;                          // the kind of horde
  FIELDS(min_max_spawn_time, min_max_hp, possible_spawns, type)
};

struct TownDefencePresetData {
  bool autostart = false;
  std::vector<WaveTemplate> waves;
  std::string name;
  FIELDS(autostart, waves, name)
};

// A siege with predefined waves.
struct TownDefencePresetTemplate : LibraryEntry {
  std::vector<Requirement> reqs;
  TownDefencePresetData data;
  FIELDS(reqs, data)

  void AfterRead() { data.name = name; }
};

}  // namespace data
