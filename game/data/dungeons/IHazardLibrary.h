/*
 * Gives the library of HazardTemplate records, built on ISimpleLibrary, its dictionary name,
 * "hazards".
 */
#pragma once

#include <string_view>

#include "game/data/dungeons/HazardTemplate.h"
#include "game/data/library/ISimpleLibrary.h"

namespace data {

class IHazardLibrary : public ISimpleLibrary<HazardTemplate> {
 public:
  static constexpr std::string_view dictName = "hazards";
};

}  // namespace data
