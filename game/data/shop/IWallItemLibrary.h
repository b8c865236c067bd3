/*
 * Ties WallItemTemplate entries to the dictionary "wall_items" and adds nothing else to
 * ISimpleLibrary.
 */
#pragma once

#include <string_view>

#include "game/data/library/ISimpleLibrary.h"
#include "game/data/shop/WallItemTemplate.h"

namespace data {

class IWallItemLibrary : public ISimpleLibrary<WallItemTemplate> {
 public:
  static constexpr std::string_view dictName = "wall_items";
};

}  // namespace data
