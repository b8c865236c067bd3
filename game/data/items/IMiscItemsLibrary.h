/*
 * Declares the library of consumables, loot boxes and their keys under the dictionary name
 * "misc_items".
 */
#pragma once

#include <string_view>

#include "game/data/items/MiscItemTemplate.h"
#include "game/data/library/ISimpleLibrary.h"

namespace data {

class IMiscItemsLibrary : public ISimpleLibrary<MiscItemTemplate> {
 public:
  static constexpr std::string_view dictName = "misc_items";
};

}  // namespace data
