/*
 * Ties MapItemTemplate entries to the dictionary "map_items" and adds nothing else to
 * ISimpleLibrary.
 */
#pragma once

#include <string_view>

#include "game/data/library/ISimpleLibrary.h"
#include "game/data/shop/MapItemTemplate.h"

namespace data {

class IMapItemLibrary : public ISimpleLibrary<MapItemTemplate> {
 public:
  static constexpr std::string_view dictName = "map_items";
};

}  // namespace data
