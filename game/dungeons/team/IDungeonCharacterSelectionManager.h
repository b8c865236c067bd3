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

// A candidate for one check, with the points that rate him.
struct CharacterSelectionInfo {
  std::shared_ptr<heroes::Character> character;
  int32_t pointsByCheck = 0;               // includes the bonus for champions
  std::vector<std::string> closedHazards;  // if two of his perks counter a hazard, it is in the list twice
  int32_t pointsPerClosedHazard = 0;
  bool isChampion = false;

  int32_t pointsByClosedHazards() const { return int32_t(closedHazards.size()) * pointsPerClosedHazard; }
  int32_t totalPoints() const { return pointsByCheck + pointsByClosedHazards(); }
  // Removes one entry for each of `hazards`, which other characters already counter.
  void TryRemoveClosedHazards(std::span<const std::string> hazards) {
    for (const std::string& hazard : hazards)
      if (auto own = std::ranges::find(closedHazards, hazard); own != closedHazards.end())
        closedHazards.erase(own);
  }
};

struct DungeonCharactersSelection {
  std::vector<std::optional<CharacterSelectionInfo>> charactersSelection;  // one entry for each check
};

// The points for rating candidates.
class IDungeonCharacterSelectionPointProvider {
 public:
  virtual ~IDungeonCharacterSelectionPointProvider() = default;
  virtual int32_t GetPointsByCheckDifficulty(CheckDifficulty checkDifficulty) const = 0;
  virtual int32_t GetPointByHazards() const = 0;
  virtual int32_t GetPointForChampion() const = 0;
};

// Chooses a team automatically: for each check the best available character, with at most one champion. If
// there are too few characters, some are used for several checks.
class IDungeonCharacterSelectionManager {
 public:
  virtual ~IDungeonCharacterSelectionManager() = default;
  // All entries are empty if no character is available.
  virtual DungeonCharactersSelection GetAutoSelectedCharacters(const DungeonRoom& roomData,
                                                               const RKDungeonRun& run) const = 0;
};

}  // namespace dungeons
