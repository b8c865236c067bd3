#include "game/outposts/visitors/OutpostWalkingState.h"

#include "game/customers/view/FsmEventsVisualizer.h"
#include "game/customers/walking/CustomerMoveToPointBehavior.h"
#include "game/outposts/OutpostVisualHelper.h"
#include "game/pathfinder/IPathfinderService.h"
#include "game/pathfinder/PathfinderHelpers.h"
#include "game/shop/items/IMapItemManager.h"

namespace outposts {

using fsm::FsmEvent;
using pathfinder::PathPtr;
using Self = OutpostWalkingState;

Self::OutpostWalkingState(customers::CustomerView& view, customers::ShopFloor floor, Furniture furniture)
    : CustomerState(view), _floor(std::move(floor)) {
  if (furniture == Furniture::ignored) return;
  _floor.mapItems->onAddMapItem.Add(this, &Self::OnFurnitureChanged);
  _floor.mapItems->onMoveMapItem.Add(this, &Self::OnFurnitureChanged);
}

void Self::OnEnter() {
  _needRecalculate = false;
  Begin();
}

void Self::OnFurnitureChanged(const shop::MapItemWrapperPtr&) {
  _needRecalculate = true;
  ++_walk;
}

// ---- on the grid

void Self::AskPath(Vector2Int destination, bool ignoreAgents, std::function<void(const PathPtr&)> onFound,
                   std::function<void()> onFail) {
  auto found = [=, this, walk = _walk](const PathPtr& path) {
    if (walk == _walk) onFound(path);
  };
  auto failed = [=, this, walk = _walk] {
    if (walk == _walk) onFail();
  };
  _floor.pathfinder->GetPath(cell(), destination, {this, found}, {this, failed}, ignoreAgents);
}

// Without the event his feet would still wait for the end of his last gesture.
void Self::Walk(const PathPtr& path, std::function<void(bool)> onDone) {
  path->completeMovement().Add(this, [=, this, walk = _walk](bool success) {
    if (walk == _walk) onDone(success);
  });
  FireEvent(FsmEvent::Walk);
  _view.MoveBy(path);
}

void Self::Abandon() {
  ++_walk;
  _needRecalculate = false;
  _view.StopPath();
}

Vector2Int Self::cell() const { return _floor.pathfinder->GetRoundGridPosition(_view.position()); }

void Self::Resent(const shop::MapItemOnGrid& counter) {
  const Vector3 place = pathfinder::PathfinderHelpers::GetWorldPosition(
      counter.anchor_position, _floor.pathfinder->gridStartPosition());
  FireEvent(FsmEvent::PathNotFound,
            customers::MapItemInfo{ShopItemType::counter, place, OutpostVisualHelper::currentSceneType()});
}

// ---- on the street

bool Self::isOnStreet() const { return _floor.pathfinder->InNavMeshControlZone(_view.position()); }

void Self::HeadForEntrance() {
  customers::StartNavigationOnNavmesh(_view, _floor);
  FireEvent(FsmEvent::Walk);
}

bool Self::StepOffStreet() {
  if (!_view.navMeshController().isActive() || isOnStreet()) return false;
  _view.SetNavmeshControl(false);
  return true;
}

}  // namespace outposts
