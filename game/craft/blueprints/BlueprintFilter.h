#pragma once

#include "game/craft/blueprints/BlueprintItem.h"
#include "game/inventory/KindFilter.h"

namespace craft {

// Selects blueprints for a buff, a customer's wish or an offer to craft. A look-up by `tags` covers all
// filters except the tier, which is the secondary filter.
struct BlueprintFilter : inventory::KindFilter {
  using KindFilter::KindFilter;

  bool FitsAllFilters(const BlueprintItem& item) const {
    return FitsKind(item.ident(), item.subtype(), item.type()) && FitsSecondaryFilters(item);
  }
  bool FitsSecondaryFilters(const BlueprintItem& item) const { return Allows(tier, item.tier()); }
  bool HasSecondaryFilters() const { return tier.has_value(); }
};

}  // namespace craft
