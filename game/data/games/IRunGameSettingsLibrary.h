/*
 * Gives the run game's settings, a RunGameSettingsTemplate held through ISingleDict, their
 * dictionary name, "runner".
 */
#pragma once

#include <string_view>

#include "game/data/games/RunGameSettingsTemplate.h"
#include "game/data/library/ISingleDict.h"

namespace data {

class IRunGameSettingsLibrary : public ISingleDict<RunGameSettingsTemplate> {
 public:
  static constexpr std::string_view dictName = "runner";
};

}  // namespace data
