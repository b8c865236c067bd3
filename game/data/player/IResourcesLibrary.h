/*
 * Makes the resources' settings available by name, from dict/resources.json. Records that don't
 * name a ResourceType are missing here.
 */
#pragma once

#include <string_view>

#include "game/data/library/ISimpleLibrary.h"
#include "game/data/player/ResourceTemplate.h"

namespace data {

class IResourcesLibrary : public ISimpleLibrary<ResourceTemplate> {
 public:
  static constexpr std::string_view dictName = "resources";
};

}  // namespace data
