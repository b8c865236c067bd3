/*
 * Ties SurfaceKitTemplate entries to the dictionary "surface_kits" and adds nothing else to
 * ISimpleLibrary.
 */
#pragma once

#include <string_view>

#include "game/data/library/ISimpleLibrary.h"
#include "game/data/shop/SurfaceKitTemplate.h"

namespace data {

class ISurfaceKitsLibrary : public ISimpleLibrary<SurfaceKitTemplate> {
 public:
  static constexpr std::string_view dictName = "surface_kits";
};

}  // namespace data
