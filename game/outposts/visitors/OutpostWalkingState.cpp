/*
 * Walks a visitor to the counter in one coroutine, first along the street by navigation mesh, then
 * over the grid. Entering the state starts the coroutine, Update resumes it when its wait is over,
 * and leaving drops it. Derived states choose the cells and react to the result in OnWalked.
 */
#include "game/outposts/visitors/OutpostWalkingState.h"

#include <ranges>

#include "game/customers/view/FsmEventsVisualizer.h"
#include "game/customers/walking/CustomerMoveToPointBehavior.h"
#include "game/outposts/OutpostVisualHelper.h"
#include "game/pathfinder/IPathfinderService.h"
#include "game/pathfinder/PathfinderHelpers.h"
#include "game/shop/items/IMapItemManager.h"

namespace outposts {

using customers::StrategyState;
using fsm::FsmEvent;

void OutpostWalkingState::Update() {
  if (!_way.ended() && _way.wait().over()) _way.Step();
}

Routine OutpostWalkingState::Walk() {
  if (isOnStreet()) {
    customers::StartNavigationOnNavmesh(_view, _floor);
    FireEvent(FsmEvent::Walk);
    while (isOnStreet()) co_yield NextFrame;
  }
  if (_view.navMeshController().isActive()) _view.SetNavmeshControl(false);
  _view.StopPath();

  _counter = _floor.mapItems->GetCounter();
  StrategyState end = StrategyState::NotInit;
  for (Vector2Int cell : ChooseCells() | std::views::reverse) {
    _walk.emplace(cell, _view, _floor);
    _walk->onInitPath.Add(this, [this](const pathfinder::PathPtr&) { FireEvent(FsmEvent::Walk); });
    // The first cell is never tried through people, because `end` is still NotInit. With cells {a,
    // b}, b comes first, and a may be reached through people only if b had no path and
    // pushesThrough() is true.
    _walk->TryPaveTheWay(pushesThrough() && end == StrategyState::FailFindPath);
    co_yield *_walk;
    end = _walk->state();
    if (end != StrategyState::FailFindPath) break;
  }
  OnWalked(end);
}

void OutpostWalkingState::OnExit() {
  // The coroutine works with `_walk`, so it is dropped before the strategy is destroyed.
  _way = {};
  _walk.reset();
}

// Needs `_counter`, which Walk sets once the visitor has left the street.
void OutpostWalkingState::Resent() {
  const Vector3 place = pathfinder::PathfinderHelpers::GetWorldPosition(
      _counter->anchor_position, _floor.pathfinder->gridStartPosition());
  FireEvent(FsmEvent::PathNotFound,
            customers::MapItemInfo{ShopItemType::counter, place, OutpostVisualHelper::currentSceneType()});
}

bool OutpostWalkingState::isOnStreet() const {
  return _floor.pathfinder->InNavMeshControlZone(_view.position());
}

}  // namespace outposts
