/*
 * Declares the automatic choice of a team and the provider of the points it compares. The manager
 * reads characters, slots, points and hazards through the references given to its constructor and
 * keeps no state between calls. The result goes back to the caller, and the pending team isn't
 * changed.
 */
#pragma once

#include "game/dungeons/team/IDungeonCharacterSelectionManager.h"

namespace data {
class IHazardLibrary;
class ISettingsDict;
}  // namespace data
namespace heroes {
class ICharacterManager;
}
namespace payloads {
struct RKDungeonRunCheck;
}

namespace dungeons {

class IPendingRunService;

class DungeonCharacterSelectionPointProvider final : public IDungeonCharacterSelectionPointProvider {
 public:
  explicit DungeonCharacterSelectionPointProvider(ISettingsDict& settings) : _settings(settings) {}

  int32_t GetPointsByCheckDifficulty(CheckDifficulty checkDifficulty) const override;
  int32_t GetPointByHazards() const override;
  int32_t GetPointForChampion() const override;

 private:
  // Read at each call instead of being copied, so the points follow the settings object. It must
  // outlive the provider.
  ISettingsDict& _settings;
};

class DungeonCharacterSelectionManager final : public IDungeonCharacterSelectionManager {
 public:
  DungeonCharacterSelectionManager(heroes::ICharacterManager& characters, IPendingRunService& pendingRun,
                                   IDungeonCharacterSelectionPointProvider& points, IHazardLibrary& hazards)
      : _characters(characters), _pendingRun(pendingRun), _points(points), _hazards(hazards) {}

  DungeonCharactersSelection GetAutoSelectedCharacters(const DungeonRoom& roomData,
                                                       const RKDungeonRun& run) const override;

 private:
  using Characters = std::vector<std::shared_ptr<heroes::Character>>;

  // The result is a new list, which the caller can shorten freely.
  Characters AvailableCharacters(int32_t minLevel) const;
  // Chooses a character for each check of the run that has none. With `reuse`, the same one can be chosen
  // several times.
  void TrySelectCharactersForRun(DungeonCharactersSelection& selection, const RKDungeonRun& run,
                                 const Characters& characters, bool reuse) const;
  // Rates one character for one check, regardless of the rest of the team. The caller then removes
  // the hazards that others counter.
  CharacterSelectionInfo Rate(std::shared_ptr<heroes::Character> character, const RKDungeonRunCheck& check,
                              const RKDungeonRun& run) const;
  // Compares each filled perk slot with the hazards of the run, so the result can be longer than
  // the list of hazards.
  std::vector<std::string> GetClosedHazardsByCharacter(const RKDungeonRun& run,
                                                       const heroes::Character& character) const;

  // This object and the three below aren't owned and must outlive the manager.
  heroes::ICharacterManager& _characters;
  IPendingRunService& _pendingRun;
  IDungeonCharacterSelectionPointProvider& _points;
  IHazardLibrary& _hazards;
};

}  // namespace dungeons
