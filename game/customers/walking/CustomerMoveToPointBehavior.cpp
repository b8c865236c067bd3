#include "game/customers/walking/CustomerMoveToPointBehavior.h"

#include <algorithm>

#include "game/customers/IShopItemsInfoProvider.h"
#include "game/customers/view/CustomerView.h"
#include "game/pathfinder/IPathfinderService.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemWrapper.h"
#include "libs/base/Clock.h"

namespace customers {

using fsm::FsmEvent;

void StartNavigationOnNavmesh(CustomerView& view, const ShopFloor& floor) {
  view.Journal("StartNavigationOnNavmesh");
  view.SetNavmeshControl(true);
  view.navMeshController().SetDestination(floor.AnyEntrance());
  view.navMeshController().IncPriority();
}

CustomerMoveToPointBehavior::CustomerMoveToPointBehavior(CustomerView& view, ShopFloor floor)
    : _view(view), _floor(std::move(floor)) {
  _floor.mapItems->onMoveMapItem.Add(this, &CustomerMoveToPointBehavior::OnMoveItem);
}

void CustomerMoveToPointBehavior::OnEnter(shop::MapItemOnGridPtr mapItem) {
  OnExit();
  _mapItem = std::move(mapItem);
  _isWalking = true;
  _ignoreDirection = _floor.itemsInfo->IgnoreItemDirection(_mapItem.get());
  if (!_mapItem) {
    _view.Journal("missing target");
    return Complete(false);
  }
  if (isOnStreet()) {
    StartNavigationOnNavmesh(_view, _floor);
    onFireEvent.Raise(FsmEvent::Walk);
  }
  CalculateDestination();
}

void CustomerMoveToPointBehavior::OnExit() {
  ++_walk;
  _isWalking = _checkDirection = _needRecalculate = false;
  _gridDestination = {};
  _failCount = 0;
  _strategy.reset();
}

// The player has moved what he is going to: all that he has asked for leads to its old place.
void CustomerMoveToPointBehavior::OnMoveItem(const shop::MapItemWrapperPtr& item) {
  if (!_isWalking || item->id != _mapItem->id) return;
  _view.FailPath();
  OnExit();
  _isWalking = _needRecalculate = true;
}

// Its owner may begin the next walk in there, so this is the last that any step does.
void CustomerMoveToPointBehavior::Complete(bool success) {
  OnExit();
  onCompleted.Raise(success);
}

void CustomerMoveToPointBehavior::Update() {
  if (!_isWalking) return;
  if (_mapItem->wrapper && _mapItem->wrapper->isHidden()) {
    _view.Journal("Target removed");
    _view.FailPath();
    return Complete(false);
  }
  if (_view.navMeshController().isActive() && !isOnStreet()) {
    _view.SetNavmeshControl(false);
    FindPathOnShop(false);
  }
  if (_needRecalculate) CalculateDestination();
  if (!_strategy) return;

  _strategy->Update();
  if (_strategy->state() == StrategyState::FailFindPath)
    OnFailPath();
  else if (_strategy->state() == StrategyState::FailCompletePath)
    OnFailCompletePath();
  else if (_strategy->state() == StrategyState::SuccessCompletePath)
    OnSuccessCompletePath();
}

// ---- where to stand

bool CustomerMoveToPointBehavior::CanInteractWithItem() const {
  return _mapItem && std::ranges::count(_floor.itemsInfo->GetActiveAreaPointsForSelectedRadius(*_mapItem, 1),
                                        cell(), &ShopItemActivePoint::point) > 0;
}

void CustomerMoveToPointBehavior::CalculateDestination() {
  _needRecalculate = TheClock().time() - _lastCalculate < recalculateInterval;
  if (_needRecalculate) return;
  if ((_ignoreDirection || _gridDestination.radius == 0) && CanInteractWithItem()) {
    _view.Journal("CalculateDestination: skip path, can interact");
    return Complete(true);
  }
  _view.Journal(Format("CalculateDestination: target {0} id: {1}", anchor(), _mapItem->id));
  AskForDestination(false);
}

void CustomerMoveToPointBehavior::ForceCalculateDestination(bool ignoreAgents) {
  _view.Journal(Format("target {0} force calculate", anchor()));
  AskForDestination(ignoreAgents);
}

void CustomerMoveToPointBehavior::AskForDestination(bool ignoreAgents) {
  _needRecalculate = false;
  _lastCalculate = TheClock().time();
  auto found = [this, walk = _walk, ignoreAgents](const ShopItemActivePoint& point) {
    if (walk == _walk) OnDestinationFounded(point, ignoreAgents);
  };
  auto failed = [this, walk = _walk] {
    if (walk != _walk) return;
    _view.Journal("destination not found");
    Complete(false);
  };
  _floor.pathfinder->GetNearestInternalPoint(_mapItem, {this, found}, {this, failed}, ignoreAgents);
}

void CustomerMoveToPointBehavior::OnDestinationFounded(const ShopItemActivePoint& point, bool ignoreAgents) {
  _view.Journal("OnDestinationFounded " + point.ToString());
  if (_checkDirection && IsNearestPoint(point)) {
    _view.Journal("skip destination. finish");
    return OnSuccessCompletePath();
  }
  _checkDirection = false;
  _gridDestination = point;
  if (!isOnStreet()) {
    // Otherwise he has just stepped off the street, and Update takes it from there.
    if (!_view.navMeshController().isActive()) FindPathOnShop(ignoreAgents);
  } else if (!_view.navMeshController().isActive()) {
    StartNavigationOnNavmesh(_view, _floor);
    onFireEvent.Raise(FsmEvent::Walk);
  }
}

// Whether the place that he has reached is at least as good.
bool CustomerMoveToPointBehavior::IsNearestPoint(const ShopItemActivePoint& other) const {
  return other.radius > _gridDestination.radius || _ignoreDirection ||
         _floor.itemsInfo->DirectionOrder(other.direction) >=
             _floor.itemsInfo->DirectionOrder(_gridDestination.direction);
}

// ---- getting there

void CustomerMoveToPointBehavior::FindPathOnShop(bool ignoreAgents) {
  if (_gridDestination.radius == 0) return;
  _view.Journal("FindPathOnShop");
  _strategy = std::make_unique<MoveToPointStrategy>(_gridDestination.point, _view, _floor);
  _strategy->onInitPath.Add(this, &CustomerMoveToPointBehavior::OnInitPath);
  _strategy->TryPaveTheWay(ignoreAgents);
}

void CustomerMoveToPointBehavior::OnInitPath(const pathfinder::PathPtr& path) {
  _view.Journal(Format("OnInitPath destination {0}", path->destinationPoint));
  if (path->destinationPoint != cell()) onFireEvent.Raise(FsmEvent::Walk);
}

void CustomerMoveToPointBehavior::OnSuccessCompletePath() {
  bool can = CanInteractWithItem();
  if (!_checkDirection && (!can || !_ignoreDirection)) {
    _checkDirection = true;
    ForceCalculateDestination(false);
    return onFireEvent.Raise(FsmEvent::Idle);
  }
  _view.Journal(Format("Target {0} target id: {1} destination {2} OnSuccessCompletePath", anchor(),
                       _mapItem->id, _gridDestination.ToString()));
  Complete(can);
}

void CustomerMoveToPointBehavior::OnFailPath() {
  _view.Journal(Format("Target {0} destination {1} not reachable", anchor(), _gridDestination.ToString()));
  _strategy.reset();
  if (++_failCount >= maxFailCount) {
    _view.Journal(Format("Target {0} fail limit reached", anchor()));
    return Complete(false);
  }
  onFireEvent.Raise(FsmEvent::Idle);
  _failCount < maxCountToStartIgnoreAgents ? CalculateDestination() : ForceCalculateDestination(true);
}

void CustomerMoveToPointBehavior::OnFailCompletePath() {
  _view.Journal(Format("{0} destination {1} fail complete path", _mapItem->id, _gridDestination.ToString()));
  _strategy->TryPaveTheWay(false);
}

bool CustomerMoveToPointBehavior::isOnStreet() const {
  return _floor.pathfinder->InNavMeshControlZone(_view.position());
}

Vector2Int CustomerMoveToPointBehavior::cell() const {
  return _floor.pathfinder->GetRoundGridPosition(_view.position());
}

std::string CustomerMoveToPointBehavior::anchor() const {
  return Format("{0}", Vector2Int::Truncated(_mapItem->anchor_position));
}

}  // namespace customers
