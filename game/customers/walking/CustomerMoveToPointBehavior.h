#pragma once

#include <memory>

#include "game/customers/ShopItemActivePoint.h"
#include "game/customers/walking/MoveToPointStrategy.h"
#include "game/fsm/FsmEvent.h"
#include "game/shop/MapPointers.h"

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
  Event<bool> onCompleted;           // once for a walk, maybe from within OnEnter

  void OnEnter(shop::MapItemOnGridPtr mapItem);
  void Update();
  void OnExit();

  const MoveToPointStrategy* strategy() const { return _strategy.get(); }  // null unless he is on the grid
  bool CanInteractWithItem() const;                                        // he stands right beside it

 private:
  void OnMoveItem(const shop::MapItemWrapperPtr& item);
  void CalculateDestination();
  void ForceCalculateDestination(bool ignoreAgents);
  void AskForDestination(bool ignoreAgents);
  void OnDestinationFounded(const ShopItemActivePoint& point, bool ignoreAgents);
  bool IsNearestPoint(const ShopItemActivePoint& other) const;

  void FindPathOnShop(bool ignoreAgents);
  void OnInitPath(const pathfinder::PathPtr& path);
  void OnSuccessCompletePath();
  void OnFailPath();
  void OnFailCompletePath();
  void Complete(bool success);

  bool isOnStreet() const;
  Vector2Int cell() const;
  std::string anchor() const;

  CustomerView& _view;
  ShopFloor _floor;
  std::unique_ptr<MoveToPointStrategy> _strategy;
  shop::MapItemOnGridPtr _mapItem;
  ShopItemActivePoint _gridDestination;  // with a radius of 0 there is none yet
  uint32_t _walk = 0;                    // counts them: answers for an earlier one are dropped
  int32_t _failCount = 0;
  double _lastCalculate = -recalculateInterval;
  bool _isWalking = false, _ignoreDirection = false, _needRecalculate = false;
  bool _checkDirection = false;  // he has arrived, and asks whether there is a better place
};

// Sends him along the street to the shop's door.
void StartNavigationOnNavmesh(CustomerView& view, const ShopFloor& floor);

}  // namespace customers
