#pragma once

#include "game/craft/blueprints/BlueprintItem.h"
#include "game/inventory/KindFilter.h"

namespace craft {

// Selects blueprints by ident, subtype, type and tier, for example for a buff or a customer's wish. The tier
// is the only "secondary filter" of blueprints.
struct BlueprintFilter : inventory::KindFilter {
  using KindFilter::KindFilter;

  bool FitsAllFilters(const BlueprintItem& item) const {
    return FitsKind(item.ident(), item.subtype(), item.type()) && FitsSecondaryFilters(item);
  }
  bool FitsSecondaryFilters(const BlueprintItem& item) const { return Allows(tier, item.tier()); }
  bool HasSecondaryFilters() const { return tier.has_value(); }
};

}  // namespace craft
