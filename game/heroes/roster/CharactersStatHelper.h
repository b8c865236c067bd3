#pragma once

#include "core/statistics/IStatSources.h"

namespace heroes {

class ICharacterManager;

// Summarises the roster for the statistics. The values called "median" are really averages, rounded down.
class CharactersStatHelper final : public IStatHeroes {
 public:
  explicit CharactersStatHelper(ICharacterManager& characters) : _characters(characters) {}
  HeroStatistics Refresh() override;

 private:
  void AddHeroes(HeroStatistics& figures) const;
  void AddGear(HeroStatistics& figures) const;
  void AddChampions(HeroStatistics& figures) const;

  ICharacterManager& _characters;
};

}  // namespace heroes
