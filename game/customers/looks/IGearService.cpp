#include "game/customers/looks/IGearService.h"

#include "game/data/craft/BlueprintConstants.h"
#include "libs/base/Text.h"

namespace customers {

ForbiddenGearFilter::ForbiddenGearFilter(const Names& types, const Names& subtypes, const Names& idents)
    : ForbiddenTypes(types.begin(), types.end()),
      ForbiddenSubtypes(subtypes.begin(), subtypes.end()),
      ForbiddenIdents(idents.begin(), idents.end()) {
  // Compare the types without regard to case: BlueprintConstants has "Weapon", the data of goods has
  // "weapon".
  for (const std::string& type : types)
    for (const auto& [tab, ofType] : BlueprintConstants::Subtype())
      if (ToLower(tab) == ToLower(type)) ForbiddenSubtypes.insert(ofType.begin(), ofType.end());
}

}  // namespace customers
