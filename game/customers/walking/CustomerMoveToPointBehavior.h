#pragma once

#include <optional>

#include "game/customers/ShopItemActivePoint.h"
#include "game/customers/walking/MoveToPointStrategy.h"
#include "game/fsm/FsmEvent.h"
#include "game/shop/MapPointers.h"
#include "libs/base/Routine.h"

namespace customers {

// Brings a customer from wherever he is, the street too, to a place from which he can use a piece of
// furniture; around others, and with many tries. A state owns one, and passes on its own entry, update and
// exit.
class CustomerMoveToPointBehavior : public Tracked {
 public:
  static constexpr double recalculateInterval = 0.5;
  static constexpr int32_t maxFailCount = 15, maxCountToStartIgnoreAgents = 10;

  explicit CustomerMoveToPointBehavior(CustomerView& view, ShopFloor floor = ShopFloor::OfShop());

  Event<fsm::FsmEvent> onFireEvent;  // Walk and Idle
  Event<bool> onCompleted;           // once for a walk, from Update: whether he can use it from where he is

  void OnEnter(shop::MapItemOnGridPtr mapItem);
  void Update();
  void OnExit();

  const MoveToPointStrategy* strategy() const { return _strategy ? &*_strategy : nullptr; }  // or null
  bool CanInteractWithItem() const;  // whether he stands right beside it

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
  std::optional<Routine> _walk;                  // none between two walks
  std::optional<MoveToPointStrategy> _strategy;  // his way across the grid
};

// Sends him along the street to the shop's door.
void StartNavigationOnNavmesh(CustomerView& view, const ShopFloor& floor);

}  // namespace customers
