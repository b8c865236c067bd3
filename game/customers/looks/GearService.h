/*
 * Combines three sources held by reference, which must outlive the service: classes for slots and
 * tiers, goods for candidates, settings for the active events.
 */
#pragma once

#include "game/customers/looks/IGearService.h"
#include "game/data/PriceContainer.h"

namespace data {
class IHeroClassLibrary;
class IInventoryLibrary;
class ISettingsDict;
struct InventoryItemTemplate;
}  // namespace data

namespace customers {

class GearService final : public IGearService {
 public:
  GearService(IHeroClassLibrary& classes, IInventoryLibrary& goods, ISettingsDict& settings)
      : _classes(classes), _goods(goods), _settings(settings) {}

  std::vector<CustomerGear> CreateGear(std::string_view class_, int32_t level,
                                       const ForbiddenGearFilter& forbidden) const override;

 private:
  // The pointers lead to the library's own templates. The list is empty if nothing fits the slot.
  std::vector<const InventoryItemTemplate*> CandidatesFor(const Filters& slot, int32_t tier) const;
  // Looks only at the event restriction, not at tier or type.
  bool IsPossibleToUseItem(const InventoryItemTemplate& item) const;

  IHeroClassLibrary& _classes;
  IInventoryLibrary& _goods;
  ISettingsDict& _settings;
};

}  // namespace customers
