#pragma once

#include <optional>

#include "game/customers/ShopItemActivePoint.h"
#include "game/customers/walking/MoveToPointStrategy.h"
#include "game/fsm/FsmEvent.h"
#include "game/shop/MapPointers.h"
#include "libs/base/Routine.h"

namespace customers {

// Moves a customer, who may still be on the street, to a place from which he can use a piece of furniture.
// After several tries he ignores customers who block the way. The state that owns this object must call its
// OnEnter, Update and OnExit.
class CustomerMoveToPointBehavior : public Tracked {
 public:
  static constexpr double recalculateInterval = 0.5;
  static constexpr int32_t maxFailCount = 15, maxCountToStartIgnoreAgents = 10;

  explicit CustomerMoveToPointBehavior(CustomerView& view, ShopFloor floor = ShopFloor::OfShop());

  Event<fsm::FsmEvent> onFireEvent;  // raised with Walk or Idle
  Event<bool> onCompleted;           // raised after a walk: whether the customer can use the furniture

  void OnEnter(shop::MapItemOnGridPtr mapItem);
  void Update();
  void OnExit();

  const MoveToPointStrategy* strategy() const { return _strategy ? &*_strategy : nullptr; }
  bool CanInteractWithItem() const;  // whether the customer stands right beside the furniture

 private:
  Routine Walk();
  void OnInitPath(const pathfinder::PathPtr& path);
  void OnMoveItem(const shop::MapItemWrapperPtr& item);
  bool IsBetter(const ShopItemActivePoint& place, const ShopItemActivePoint& than) const;
  bool isOnStreet() const;
  Vector2Int cell() const;

  CustomerView& _view;
  ShopFloor _floor;
  shop::MapItemOnGridPtr _mapItem;
  std::optional<Routine> _walk;                  // nullopt between two walks
  std::optional<MoveToPointStrategy> _strategy;  // the current path on the grid
};

// Makes the customer walk along the street to the shop's door.
void StartNavigationOnNavmesh(CustomerView& view, const ShopFloor& floor);

}  // namespace customers
