/*
 * Walks a customer to a piece of furniture with a routine that Update steps: it searches for a
 * place, crosses the street on the navmesh if needed, and then follows a path on the grid. A
 * failure on the grid leads to a new search until the tries run out. Update raises onCompleted
 * when a walk ends by itself or its target is gone; OnExit ends it silently.
 */
#include "game/customers/walking/CustomerMoveToPointBehavior.h"

#include <algorithm>

#include "core/loop/Instructions.h"
#include "game/customers/IShopItemsInfoProvider.h"
#include "game/customers/view/CustomerView.h"
#include "game/pathfinder/IPathfinderService.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemWrapper.h"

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
  _walk = Walk();
}

void CustomerMoveToPointBehavior::OnExit() {
  _walk.reset();
  _strategy.reset();
}

// Starts the walk again, because the current path leads to the item's old place.
void CustomerMoveToPointBehavior::OnMoveItem(const shop::MapItemWrapperPtr& item) {
  if (!_walk || !_mapItem || item->id != _mapItem->id) return;
  _view.FailPath();
  OnEnter(_mapItem);
}

void CustomerMoveToPointBehavior::Update() {
  if (!_walk) return;
  // Tested before the routine is stepped, because Walk uses `_mapItem` without a null check.
  bool isThere = _mapItem && !(_mapItem->wrapper && _mapItem->wrapper->isHidden());
  if (isThere && !_walk->ended() && (!_walk->wait().over() || _walk->Step())) return;
  if (!isThere) {
    _view.Journal("Target removed");
    _view.FailPath();
  }
  // Clear the walk before raising the event, so that a handler can call OnEnter without its new
  // walk being reset here. The result depends on where the customer stands, not on how the walk
  // ended.
  OnExit();
  onCompleted.Raise(CanInteractWithItem());
}

// The whole walk. If the walk is ended during a search for a path, the result of that search is ignored.
Routine CustomerMoveToPointBehavior::Walk() {
  const bool hasFront = !_floor.itemsInfo->IgnoreItemDirection(_mapItem.get());
  // Set when the customer has arrived. He may then walk on to a better place.
  std::optional<ShopItemActivePoint> reached;
  for (int32_t failCount = 0; failCount < maxFailCount;) {
    // Skipped after an arrival; otherwise the search for a place with a better direction would
    // never happen.
    if (!reached && CanInteractWithItem()) co_return;

    // Tries 0 to 9 respect other customers, tries 10 to 14 ignore them.
    const bool ignoreAgents = failCount >= maxCountToStartIgnoreAgents;
    // The callbacks share the future, so it still exists if the search ends after the walk.
    auto place = std::make_shared<Future<ShopItemActivePoint>>();
    _floor.pathfinder->GetNearestInternalPoint(
        _mapItem, {this, [place](const ShopItemActivePoint& found) { place->done(found); }},
        {this, [place] { place->doneWithError(); }}, ignoreAgents);
    co_yield place;
    if (place->error() || (reached && !IsBetter(place->result(), *reached))) co_return;
    _view.Journal(Format("Walk to {0}: {1}", _mapItem->id, place->result().ToString()));
    reached.reset();

    if (isOnStreet()) {
      StartNavigationOnNavmesh(_view, _floor);
      onFireEvent.Raise(FsmEvent::Walk);
      while (isOnStreet()) co_yield NextFrame;
    }
    // Outside the block above, because the customer may have left the street already with the
    // navmesh still in control, such as when a walk is started again.
    if (_view.navMeshController().isActive()) _view.SetNavmeshControl(false);

    _strategy.emplace(place->result().point, _view, _floor);
    _strategy->onInitPath.Add(this, &CustomerMoveToPointBehavior::OnInitPath);
    do {  // search for a new path if something stops the customer on the way
      _strategy->TryPaveTheWay(ignoreAgents);
      co_yield *_strategy;
    } while (_strategy->state() == StrategyState::FailCompletePath);
    const bool hasArrived = _strategy->state() == StrategyState::SuccessCompletePath;
    _strategy.reset();

    if (hasArrived && !hasFront) co_return;
    onFireEvent.Raise(FsmEvent::Idle);
    // An arrival doesn't count as a failed try and leads to the next search without a pause.
    if (hasArrived) {
      reached = place->result();
    } else {
      ++failCount;
      co_yield WaitGameSeconds(recalculateInterval);
    }
  }
  _view.Journal(Format("Walk to {0}: fail limit reached", _mapItem->id));
}

void CustomerMoveToPointBehavior::OnInitPath(const pathfinder::PathPtr& path) {
  // A path to the cell where he already stands raises no Walk.
  if (path->destinationPoint != cell()) onFireEvent.Raise(FsmEvent::Walk);
}

// ---- the customer's position

bool CustomerMoveToPointBehavior::CanInteractWithItem() const {
  return _mapItem && std::ranges::count(_floor.itemsInfo->GetActiveAreaPointsForSelectedRadius(*_mapItem, 1),
                                        cell(), &ShopItemActivePoint::point) > 0;
}

bool CustomerMoveToPointBehavior::IsBetter(const ShopItemActivePoint& place,
                                           const ShopItemActivePoint& than) const {
  const IShopItemsInfoProvider& areas = *_floor.itemsInfo;
  // Compared with radius 1 and order 2, a place with radius 1 and order 0 is better, but one with
  // radius 2 and order 0 isn't. Equal orders don't count, so he doesn't wander between equally
  // good places.
  return place.radius <= than.radius &&
         areas.DirectionOrder(place.direction) < areas.DirectionOrder(than.direction);
}

bool CustomerMoveToPointBehavior::isOnStreet() const {
  return _floor.pathfinder->InNavMeshControlZone(_view.position());
}

Vector2Int CustomerMoveToPointBehavior::cell() const {
  return _floor.pathfinder->GetRoundGridPosition(_view.position());
}

}  // namespace customers
