/*
 * Ties MapTemplate entries to the dictionary "maps" and adds nothing else to ISimpleLibrary.
 */
#pragma once

#include <string_view>

#include "game/data/library/ISimpleLibrary.h"
#include "game/data/shop/MapTemplate.h"

namespace data {

class IMapLibrary : public ISimpleLibrary<MapTemplate> {
 public:
  static constexpr std::string_view dictName = "maps";
};

}  // namespace data
