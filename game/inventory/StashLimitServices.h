/*
 * Provides the limits for goods and for reagents, both built on FurnitureCapacity. That class
 * listens to the shop's furniture, sums up one capacity field and reports changes through an event
 * that it borrows from the service owning it. The services differ in the field they sum and in
 * what they count against the limit.
 */
#pragma once

#include "game/data/shop/MapItemTemplate.h"
#include "game/inventory/IStashLimitService.h"
#include "game/shop/MapPointers.h"

namespace shop {
class IMapItemManager;
}

namespace inventory {

class IInventoryManager;
class IReagentManager;

// Adds up how many goods, or how many pieces of each reagent, the furniture in the shop can hold.
class FurnitureCapacity final : public Tracked {
 public:
  // `capacity` selects the field of a furniture level to add up. `onChanged` is kept by reference
  // and must outlive this object.
  FurnitureCapacity(shop::IMapItemManager& mapItems, int32_t MapItemLevel::* capacity,
                    Event<int32_t>& onChanged);

  int32_t value() const { return _value; }
  // Sets the capacity that the player has without any furniture.
  void SetPlayerLimit(int32_t playerLimit) {
    // The limit is added to the furniture's sum: 20 for the player and two pieces with 10 and 15
    // make 45.
    _playerLimit = playerLimit;
    RecalculateLimits();
  }

 private:
  void OnInit(const std::vector<shop::MapItemWrapperPtr>&) { RecalculateLimits(); }
  void OnChange(const shop::MapItemWrapperPtr&) { RecalculateLimits(); }
  void RecalculateLimits();

  shop::IMapItemManager& _mapItems;
  int32_t MapItemLevel::* _capacity;
  Event<int32_t>& _onChanged;
  // `_value` is the last sum, kept so that only real changes are reported.
  int32_t _playerLimit = 0, _value = 0;
};

// Limits all goods together, so the template passed to HasPlaceFor() makes no difference.
class InventoryItemLimitService final : public IStashLimitService<InventoryItemTemplate> {
 public:
  InventoryItemLimitService(IInventoryManager& inventory, shop::IMapItemManager& mapItems)
      : _inventory(inventory), _capacity(mapItems, &MapItemLevel::item_capacity, onLimitChanged) {}

  int32_t overallLimit() const override { return _capacity.value(); }
  void SetPlayerLimit(int32_t playerLimit) { _capacity.SetPlayerLimit(playerLimit); }
  bool HasPlaceFor(const InventoryItemTemplate& template_, int32_t count) const override;

 private:
  IInventoryManager& _inventory;
  // Borrows onLimitChanged from the base class, which is constructed before this member and
  // destroyed after it.
  FurnitureCapacity _capacity;
};

// Applies the same limit to each reagent separately: a full stock of one leaves the room for
// others untouched.
class ReagentLimitService final : public IStashLimitService<ReagentTemplate> {
 public:
  ReagentLimitService(IReagentManager& reagents, shop::IMapItemManager& mapItems)
      : _reagents(reagents), _capacity(mapItems, &MapItemLevel::reagent_capacity, onLimitChanged) {}

  int32_t overallLimit() const override { return _capacity.value(); }
  void SetPlayerLimit(int32_t playerLimit) { _capacity.SetPlayerLimit(playerLimit); }
  bool HasPlaceFor(const ReagentTemplate& template_, int32_t count) const override;

 private:
  IReagentManager& _reagents;
  FurnitureCapacity _capacity;
};

}  // namespace inventory
