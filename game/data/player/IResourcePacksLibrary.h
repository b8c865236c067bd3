/*
 * Makes the resource packs available by resource name. SimpleLibrary reads them from
 * dict/resource_packs.json, according to `dictName`.
 */
#pragma once

#include <string_view>

#include "game/data/library/ISimpleLibrary.h"
#include "game/data/player/ResourcePackTemplate.h"

namespace data {

class IResourcePacksLibrary : public ISimpleLibrary<ResourcePackTemplate> {
 public:
  static constexpr std::string_view dictName = "resource_packs";
};

}  // namespace data
