/*
 * Gives the library of DungeonLevelInfoTemplate records, built on the generic ISimpleLibrary, its
 * dictionary name, "dungeon_level_info".
 */
#pragma once

#include <string_view>

#include "game/data/dungeons/DungeonLevelInfoTemplate.h"
#include "game/data/library/ISimpleLibrary.h"

namespace data {

class IDungeonLevelInfoLibrary : public ISimpleLibrary<DungeonLevelInfoTemplate> {
 public:
  static constexpr std::string_view dictName = "dungeon_level_info";
};

}  // namespace data
