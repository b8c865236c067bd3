/*
 * Ties TownDefencePresetTemplate entries, the predefined sieges, to the dictionary
 * "town_defence_presets" and adds nothing else to ISimpleLibrary.
 */
#pragma once

#include <string_view>

#include "game/data/library/ISimpleLibrary.h"
#include "game/data/town/TownDefencePresetTemplate.h"

namespace data {

class ITownDefencePresetsLibrary : public ISimpleLibrary<TownDefencePresetTemplate> {
 public:
  static constexpr std::string_view dictName = "town_defence_presets";
};

}  // namespace data
