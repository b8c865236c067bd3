/*
 * Holds what a visitor does about the counter: check the way, walk there, stay a while, or come
 * close and show anger. The walking states supply a list of target cells through ChooseCells and
 * decide in OnWalked which state comes next. Success leads to the state given for it, and both
 * staying at the counter and showing anger end in leaveShopState. OutpostCounterChecker is
 * separate from these states and answers through an event.
 */
#include "game/outposts/visitors/OutpostCounterStates.h"

#include <algorithm>

#include "game/customers/IShopItemsInfoProvider.h"
#include "game/pathfinder/IPathfinderService.h"
#include "game/shop/items/IMapItemManager.h"
#include "libs/base/Random.h"
#include "libs/utils/Collections.h"

namespace outposts {
namespace {

using customers::StrategyState;
using fsm::FsmEvent;
using Cells = std::vector<Vector2Int>;

// Without a counter the list is empty, which callers treat as having nowhere to go.
Cells CellsAround(const customers::ShopFloor& floor, const shop::MapItemOnGridPtr& counter, int32_t radius) {
  Cells cells;
  if (counter)
    for (const auto& place : floor.itemsInfo->GetAllActiveAreaPoints(*counter, radius))
      cells.push_back(place.point);
  return cells;
}

Cells FreeCellsAround(const customers::ShopFloor& floor, const shop::MapItemOnGridPtr& counter,
                      int32_t radius) {
  Cells cells = CellsAround(floor, counter, radius);
  // Drops the cells that the pathfinder reports as unavailable. The checker above all wants to
  // know about the way itself, so it uses the unfiltered list.
  std::erase_if(cells, [&](Vector2Int cell) { return !floor.pathfinder->IsAvailableInternalPoint(cell); });
  return cells;
}

}  // namespace

void OutpostCounterChecker::Start() {
  // Without an entrance no cells are collected, and TryNext reports "blocked" at once.
  if (shop::MapItemOnGridPtr entrance = _floor.mapItems->GetShopEntrance()) {
    _entrance = Vector2Int::Truncated(entrance->anchor_position);
    _actionPoints = CellsAround(_floor, _floor.mapItems->GetCounter(), 1);
  }
  TryNext();
}

void OutpostCounterChecker::TryNext() {
  // No cells are left, so each one has failed. With cells A, B and C, C is tried first. If C fails
  // and B succeeds, false is raised and A is never tried.
  if (_actionPoints.empty()) return onCheckFinished.Raise(true);
  const Vector2Int cell = _actionPoints.back();
  // Removed before the search, because a failed search calls TryNext again, which must see the
  // next cell and not this one.
  _actionPoints.pop_back();
  _floor.pathfinder->GetPath(_entrance, cell,
                             {this, [this](const pathfinder::PathPtr&) { onCheckFinished.Raise(false); }},
                             {this, &OutpostCounterChecker::TryNext}, true);
}

OutpostMoveToCounterState::OutpostMoveToCounterState(customers::CustomerView& view,
                                                     customers::ShopFloor floor,
                                                     customers::NextState* succesState,
                                                     customers::NextState* failState)
    : OutpostWalkingState(view, std::move(floor)), _succesState(succesState), _failState(failState) {
  _floor.mapItems->onAddMapItem.Add(this, &OutpostMoveToCounterState::OnFurnitureChanged);
  _floor.mapItems->onMoveMapItem.Add(this, &OutpostMoveToCounterState::OnFurnitureChanged);
}

void OutpostMoveToCounterState::OnFurnitureChanged(const shop::MapItemWrapperPtr&) {
  // New or moved furniture may block the way he is on, so he sets out again. A visitor who isn't
  // on the grid yet isn't affected.
  if (isOnGrid()) SetOut();
}

Cells OutpostMoveToCounterState::ChooseCells() {
  Cells cells = FreeCellsAround(_floor, _counter, 1);
  // Gives each visitor his own random order of preference among the free cells.
  Shuffle(cells);
  return cells;
}

void OutpostMoveToCounterState::OnWalked(StrategyState end) {
  // He shows anger only if there was no way. Other unsuccessful ends lead to the fail state
  // without it.
  if (end == StrategyState::FailFindPath) Resent();
  ChangeTo(end == StrategyState::SuccessCompletePath ? _succesState : _failState);
}

void OutpostStayAtCounter::OnEnter() {
  FireEvent(FsmEvent::Idle);
  // Without a counter he just stands idle until the time is up.
  if (shop::MapItemOnGridPtr counter = _floor.mapItems->GetCounter())
    FireEvent(FsmEvent::OutpostCounterInteraction, _floor.CentralCellOf(*counter));
  // Starts the time anew on each entry, so an earlier stay doesn't count.
  _stay = {};
}

void OutpostStayAtCounter::Update() {
  if (_stay.Elapsed() > WaitDuration) ChangeTo(owner().states.leaveShopState);
}

// Lower is better. With the visitor at (0, 0), the counter at (10, 0) and randomCoeff 5, cell (9,
// 0) gets 1 + 0 = 1, and cell (10, 1) gets 1 + 5 * 0.5, about 3.5. Both are equally near the
// counter, but the one on the line wins.
float MoveCloserToResentState::DistanceToCounterDescentingComparer::ValueOf(Vector2Int cell) const {
  const Vector2 position = cell.ToVector2(), rest = position - counter;
  return Dot(rest, rest) + randomCoeff * DistToDirLine(position);
}

// Rounding can make the cosine more than 1 for cells on the straight line to the counter.
float MoveCloserToResentState::DistanceToCounterDescentingComparer::DistToDirLine(Vector2 position) const {
  const Vector2 way = position - customerGridPos;
  const float cosine = Dot(way.normalized(), (counter - customerGridPos).normalized());
  // Zero on the line towards the counter, and largest behind the visitor: 3 cells straight behind
  // him, 9 * (1 + 1) = 18.
  return Dot(way, way) * (1 - std::clamp(cosine, -1.0f, 1.0f));
}

Cells MoveCloserToResentState::ChooseCells() {
  if (!_counter) return {};
  const Vector2 start = _floor.pathfinder->GetRoundGridPosition(_view.position()).ToVector2(),
                anchor = _counter->anchor_position;
  // The radius is his own distance from the counter, cut to a whole number and kept within 1 to
  // 20: 7.8 gives 7, 0.5 gives 1, and 35 gives 20.
  Cells cells =
      FreeCellsAround(_floor, _counter, std::clamp(int32_t(Distance(start, anchor)), 1, MaxResentRadius));
  // The random weight is drawn once per sort. Drawing it for each comparison would make the order
  // inconsistent.
  std::ranges::stable_sort(cells, DistanceToCounterDescentingComparer{
                                      anchor, start, Chance().Range(MinDirLineEffect, MaxDirLineEffect)});
  return cells;
}

// The result of the walk doesn't matter: he leaves in any case, and shows anger only if there is a
// counter.
void MoveCloserToResentState::OnWalked(StrategyState) {
  if (_counter) Resent();
  ChangeTo(owner().states.leaveShopState);
}

}  // namespace outposts
