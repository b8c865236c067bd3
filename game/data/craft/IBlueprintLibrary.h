/*
 * Gives the library of BlueprintTemplate records, built on ISimpleLibrary, its dictionary name,
 * "blueprints".
 */
#pragma once

#include <string_view>

#include "game/data/craft/BlueprintTemplate.h"
#include "game/data/library/ISimpleLibrary.h"

namespace data {

class IBlueprintLibrary : public ISimpleLibrary<BlueprintTemplate> {
 public:
  static constexpr std::string_view dictName = "blueprints";
};

}  // namespace data
