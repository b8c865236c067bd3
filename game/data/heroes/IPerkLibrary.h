/*
 * Ties the dictionary name "perks" to PerkTemplate, the record of abilities that counter hazards.
 */
#pragma once

#include <string_view>

#include "game/data/heroes/PerkTemplate.h"
#include "game/data/library/ISimpleLibrary.h"

namespace data {

class IPerkLibrary : public ISimpleLibrary<PerkTemplate> {
 public:
  static constexpr std::string_view dictName = "perks";
};

}  // namespace data
