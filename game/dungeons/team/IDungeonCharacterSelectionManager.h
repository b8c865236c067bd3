#pragma once

#include <algorithm>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "game/dungeons/CheckDifficulty.h"

namespace heroes {
class Character;
}
namespace payloads {
struct RKDungeonRun;
}

namespace dungeons {

class DungeonRoom;

// A candidate for one check, and how good he is for it.
struct CharacterSelectionInfo {
  std::shared_ptr<heroes::Character> character;
  int32_t pointsByCheck = 0;               // with a champion's bonus
  std::vector<std::string> closedHazards;  // a hazard that two of his perks close stands twice
  int32_t pointsPerClosedHazard = 0;
  bool isChampion = false;

  int32_t pointsByClosedHazards() const { return int32_t(closedHazards.size()) * pointsPerClosedHazard; }
  int32_t totalPoints() const { return pointsByCheck + pointsByClosedHazards(); }
  // Removes one entry for each of these hazards, because other characters close them.
  void TryRemoveClosedHazards(std::span<const std::string> hazards) {
    for (const std::string& hazard : hazards)
      if (auto own = std::ranges::find(closedHazards, hazard); own != closedHazards.end())
        closedHazards.erase(own);
  }
};

struct DungeonCharactersSelection {
  std::vector<std::optional<CharacterSelectionInfo>> charactersSelection;  // by check
};

// Rates the candidates for a team.
class IDungeonCharacterSelectionPointProvider {
 public:
  virtual ~IDungeonCharacterSelectionPointProvider() = default;
  virtual int32_t GetPointsByCheckDifficulty(CheckDifficulty checkDifficulty) const = 0;
  virtual int32_t GetPointByHazards() const = 0;
  virtual int32_t GetPointForChampion() const = 0;
};

// Chooses a team for the player: for each check the best of those who are free, and at most one champion.
// When there are too few, those who were chosen take the other checks, too.
class IDungeonCharacterSelectionManager {
 public:
  virtual ~IDungeonCharacterSelectionManager() = default;
  // The selection is empty when nobody is free.
  virtual DungeonCharactersSelection GetAutoSelectedCharacters(const DungeonRoom& roomData,
                                                               const RKDungeonRun& run) const = 0;
};

}  // namespace dungeons
