/*
 * Makes the purchasable slots available by kind. SimpleLibrary reads them from dict/slots.json,
 * according to `dictName`.
 */
#pragma once

#include <string_view>

#include "game/data/library/ISimpleLibrary.h"
#include "game/data/player/SlotTemplate.h"

namespace data {

class ISlotLibrary : public ISimpleLibrary<SlotTemplate> {
 public:
  static constexpr std::string_view dictName = "slots";
};

}  // namespace data
