/*
 * Ties the dictionary name "champions" to ChampionTemplate, the character record with ranks and a
 * skeleton.
 */
#pragma once

#include <string_view>

#include "game/data/heroes/CharacterTemplate.h"
#include "game/data/library/ISimpleLibrary.h"

namespace data {

class IChampionLibrary : public ISimpleLibrary<ChampionTemplate> {
 public:
  static constexpr std::string_view dictName = "champions";
};

}  // namespace data
