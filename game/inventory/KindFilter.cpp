/*
 * Turns raw filter lists into typed ones, where the list that is chosen by kind also becomes the
 * search tags.
 */
#include "game/inventory/KindFilter.h"

#include "libs/base/Text.h"

namespace inventory {

KindFilter::KindFilter(const Filters& rawFilter) {
  if (const auto* given = rawFilter.Find(IdentTag))
    idents = tags = *given;
  else if ((given = rawFilter.Find(SubtypeTag)))
    subtypes = tags = *given;
  else if ((given = rawFilter.Find(TypeTag)))
    types = tags = *given;

  if (const auto* given = rawFilter.Find("tier")) {
    // Sets the list even if no tiers are given, and then no tier is accepted.
    tier.emplace();
    for (const std::string& text : *given) tier->push_back(ParseTier(text));
  }
}

int32_t KindFilter::ParseTier(const std::string& text) {
  if (std::optional<int32_t> number = ParseNumber<int32_t>(text)) return *number;
  throw FormatError(Format("\"{0}\" is no tier", text));
}

}  // namespace inventory
