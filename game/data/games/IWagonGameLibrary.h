/*
 * Gives the WagonGameTemplate data, held through ISingleDict, its dictionary name,
 * "wagon_game_core".
 */
#pragma once

#include <string_view>

#include "game/data/games/WagonGameTemplate.h"
#include "game/data/library/ISingleDict.h"

namespace data {

class IWagonGameLibrary : public ISingleDict<WagonGameTemplate> {
 public:
  static constexpr std::string_view dictName = "wagon_game_core";
};

}  // namespace data
