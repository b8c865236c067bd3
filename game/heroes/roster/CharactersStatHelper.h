#pragma once

#include "core/statistics/IStatSources.h"

namespace heroes {

class ICharacterManager;

// Sums the roster up for the statistics. What these call a median is the mean, without its fraction.
class CharactersStatHelper final : public IStatHeroes {
 public:
  explicit CharactersStatHelper(ICharacterManager& characters) : _characters(characters) {}
  HeroFigures Refresh() override;

 private:
  void AddHeroes(HeroFigures& figures) const;
  void AddGear(HeroFigures& figures) const;
  void AddChampions(HeroFigures& figures) const;

  ICharacterManager& _characters;
};

}  // namespace heroes
