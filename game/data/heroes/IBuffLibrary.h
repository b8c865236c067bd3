/*
 * Declares the library of buffs, whose records are BuffTemplate, under the dictionary name
 * "buffs".
 */
#pragma once

#include <string_view>

#include "game/data/heroes/BuffTemplate.h"
#include "game/data/library/ISimpleLibrary.h"

namespace data {

class IBuffLibrary : public ISimpleLibrary<BuffTemplate> {
 public:
  static constexpr std::string_view dictName = "buffs";
};

}  // namespace data
