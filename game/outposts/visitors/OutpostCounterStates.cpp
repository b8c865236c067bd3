#include "game/outposts/visitors/OutpostCounterStates.h"

#include <algorithm>

#include "game/customers/IShopItemsInfoProvider.h"
#include "game/pathfinder/IPathfinderService.h"
#include "game/shop/items/IMapItemManager.h"
#include "libs/base/Random.h"
#include "libs/utils/Collections.h"

namespace outposts {
namespace {

using fsm::FsmEvent;
using pathfinder::PathPtr;
using Cells = std::vector<Vector2Int>;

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
  std::erase_if(cells, [&](Vector2Int cell) { return !floor.pathfinder->IsAvailableInternalPoint(cell); });
  return cells;
}

Vector2Int TakeLast(Cells& cells) {
  const Vector2Int last = cells.back();
  cells.pop_back();
  return last;
}

}  // namespace

// ---- the check

void OutpostCounterChecker::Start() {
  if (shop::MapItemOnGridPtr entrance = _floor.mapItems->GetShopEntrance()) {
    _entrance = Vector2Int::Truncated(entrance->anchor_position);
    _actionPoints = CellsAround(_floor, _floor.mapItems->GetCounter(), 1);
  }
  TryNext();
}

void OutpostCounterChecker::TryNext() {
  if (_actionPoints.empty()) return onCheckFinished.Raise(true);
  _floor.pathfinder->GetPath(_entrance, TakeLast(_actionPoints),
                             {this, [this](const PathPtr&) { onCheckFinished.Raise(false); }},
                             {this, &OutpostCounterChecker::TryNext}, true);
}

// ---- to the counter

void OutpostMoveToCounterState::Update() {
  if (StepOffStreet() || (needRecalculate() && !_view.navMeshController().isActive())) Recalculate();
}

void OutpostMoveToCounterState::Recalculate() {
  Abandon();
  _counter = _floor.mapItems->GetCounter();
  _actionPoints = FreeCellsAround(_floor, _counter, 1);
  Shuffle(_actionPoints);
  _actionPoints.empty() ? SwitchState(false) : TryNext();
}

void OutpostMoveToCounterState::TryNext() {
  if (_actionPoints.empty()) {
    Resent(*_counter);
    return SwitchState(false);
  }
  auto walk = [this](const PathPtr& path) { Walk(path, [this](bool success) { SwitchState(success); }); };
  AskPath(TakeLast(_actionPoints), false, walk, [this] { TryNext(); });
}

void OutpostStayAtCounter::OnEnter() {
  FireEvent(FsmEvent::Idle);
  if (shop::MapItemOnGridPtr counter = _floor.mapItems->GetCounter())
    FireEvent(FsmEvent::OutpostCounterInteraction, _floor.CentralCellOf(*counter));
  _stay = {};
}

void OutpostStayAtCounter::Update() {
  if (_stay.Elapsed() > WaitDuration) ChangeTo(owner().states.leaveShopState);
}

// ---- as near as he can

using Resenting = MoveCloserToResentState;

float Resenting::DistanceToCounterDescentingComparer::ValueOf(Vector2Int cell) const {
  const Vector2 position = cell.ToVector2(), rest = position - counter;
  return Dot(rest, rest) + randomCoeff * DistToDirLine(position);
}

// On the line itself rounding can make the cosine more than 1.
float Resenting::DistanceToCounterDescentingComparer::DistToDirLine(Vector2 position) const {
  const Vector2 way = position - customerGridPos;
  const float cosine = Dot(way.normalized(), (counter - customerGridPos).normalized());
  return Dot(way, way) * (1 - std::clamp(cosine, -1.0f, 1.0f));
}

void Resenting::Begin() {
  _counter = _floor.mapItems->GetCounter();
  isOnStreet() ? HeadForEntrance() : GoCloser();
}

void Resenting::Update() {
  if (StepOffStreet()) GoCloser();
}

void Resenting::GoCloser() {
  if (!_counter) return GiveUp();
  const Vector2 start = cell().ToVector2(), anchor = _counter->anchor_position;
  _actionPoints =
      FreeCellsAround(_floor, _counter, std::clamp(int32_t(Distance(start, anchor)), 1, MaxResentRadius));
  std::ranges::stable_sort(
      _actionPoints,
      DistanceToCounterDescentingComparer{anchor, start, Chance().Range(MinDirLineEffect, MaxDirLineEffect)});
  TryNext(false);
}

void Resenting::TryNext(bool ignoreAgents) {
  if (_actionPoints.empty()) return GiveUp();
  auto walk = [this](const PathPtr& path) {
    _view.SetNavmeshControl(false);
    Abandon();
    Walk(path, [this](bool) { GiveUp(); });
  };
  AskPath(TakeLast(_actionPoints), ignoreAgents, walk, [this] { TryNext(true); });
}

void Resenting::GiveUp() {
  if (_counter) Resent(*_counter);
  ChangeTo(owner().states.leaveShopState);
}

}  // namespace outposts
