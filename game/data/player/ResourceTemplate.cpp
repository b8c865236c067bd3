/*
 * Finds a resource type by comparing a name with the entries of the enum's table. For an unknown
 * name, AfterRead throws, so the library leaves the record out.
 */
#include "game/data/player/ResourceTemplate.h"

#include "libs/base/Text.h"

namespace data {

ResourceType ResourceTypeNamed(std::string_view name) {
  for (const EnumTable::Entry& entry : EnumTableFor<ResourceType>().entries())
    if (entry.name == name) return ResourceType(entry.value);
  throw ArgumentError(Format("{0} is no resource", name), "name");
}

void ResourceTemplate::AfterRead() { resourceType = ResourceTypeNamed(name); }

}  // namespace data
