/*
 * Gives the library of DungeonTemplate records, built on ISimpleLibrary, its dictionary name,
 * "dungeons".
 */
#pragma once

#include <string_view>

#include "game/data/dungeons/DungeonTemplate.h"
#include "game/data/library/ISimpleLibrary.h"

namespace data {

class IDungeonLibrary : public ISimpleLibrary<DungeonTemplate> {
 public:
  static constexpr std::string_view dictName = "dungeons";
};

}  // namespace data
