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

// A candidate for one check of a run. The character with the most points is chosen.
struct CharacterSelectionInfo {
  std::shared_ptr<heroes::Character> character;
  int32_t pointsByCheck = 0;  // more points for an easier check, and for champions
  // The hazards that his perks counter. If two perks counter the same hazard, it is in the list twice.
  std::vector<std::string> closedHazards;
  int32_t pointsPerClosedHazard = 0;
  bool isChampion = false;

  int32_t pointsByClosedHazards() const { return int32_t(closedHazards.size()) * pointsPerClosedHazard; }
  int32_t totalPoints() const { return pointsByCheck + pointsByClosedHazards(); }
  // Removes `hazards`, which other characters already counter, from `closedHazards`: one entry for each.
  void TryRemoveClosedHazards(std::span<const std::string> hazards) {
    for (const std::string& hazard : hazards)
      if (auto own = std::ranges::find(closedHazards, hazard); own != closedHazards.end())
        closedHazards.erase(own);
  }
};

struct DungeonCharactersSelection {
  std::vector<std::optional<CharacterSelectionInfo>> charactersSelection;  // one entry for each check
};

// The points by which characters are compared.
class IDungeonCharacterSelectionPointProvider {
 public:
  virtual ~IDungeonCharacterSelectionPointProvider() = default;
  virtual int32_t GetPointsByCheckDifficulty(CheckDifficulty checkDifficulty) const = 0;
  virtual int32_t GetPointByHazards() const = 0;
  virtual int32_t GetPointForChampion() const = 0;
};

// Chooses a team automatically: the best available character for each check, with at most one champion. If
// there are too few characters, some must perform several checks.
class IDungeonCharacterSelectionManager {
 public:
  virtual ~IDungeonCharacterSelectionManager() = default;
  // If no character is available, all entries are empty.
  virtual DungeonCharactersSelection GetAutoSelectedCharacters(const DungeonRoom& roomData,
                                                               const RKDungeonRun& run) const = 0;
};

}  // namespace dungeons
