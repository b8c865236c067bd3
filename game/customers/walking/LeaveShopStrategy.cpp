#include "game/customers/walking/LeaveShopStrategy.h"

#include "core/loop/IHomeThreadHelper.h"
#include "core/loop/Instructions.h"
#include "game/customers/view/CustomerView.h"
#include "game/pathfinder/IPathfinderService.h"
#include "libs/base/Text.h"

namespace customers {
namespace {

constexpr float NearEnough = 1;
constexpr double RetryPause = 1;

}  // namespace

LeaveShopStrategy::LeaveShopStrategy(Ref<CustomerView> view, bool useNavmesh, int32_t tryCount,
                                     int32_t ignoreDecorTryCount,
                                     Ref<pathfinder::IPathfinderService> pathfinder)
    : _view(std::move(view)),
      _pathfinder(std::move(pathfinder)),
      _useNavmesh(useNavmesh),
      _tryCount(tryCount),
      _ignoreDecorTryCount(ignoreDecorTryCount) {}

LeaveShopStrategy::~LeaveShopStrategy() = default;

void LeaveShopStrategy::Start() {
  Stop();
  _view->Journal("Try leave shop");
  _isCompleted = false;
  Clear();
  _ignoreDecorFailedCount = 0;
  if (_useNavmesh && _pathfinder->InNavMeshControlZone(_view->position())) {
    TakeStreet();
    return pathFounded.Raise(true);
  }
  // He may have been on his way in until now.
  if (_view->navMeshController().isActive()) _view->SetNavmeshControl(false);
  Search(false);
}

void LeaveShopStrategy::Stop() {
  ++_walk;
  _isCompleted = true;
  _completion.End();
  if (auto retry = std::exchange(_retry, nullptr)) retry->Cancel();
}

void LeaveShopStrategy::Clear() {
  _pathState = PathState::Finding;
  _failedCount = 0;
}

void LeaveShopStrategy::Finish(bool success) {
  Stop();
  movingCompleted.Raise(success);
}

// ---- on the grid

void LeaveShopStrategy::Search(bool ignoreDecor) {
  _view->Journal(ignoreDecor ? "Calculate path ignore decor" : "Calculate path");
  auto matters = [this, walk = _walk] { return walk == _walk && _view && _pathState != PathState::NavMesh; };
  pathfinder::IPathfinderService::OnPath found(this, [=, this](const pathfinder::PathPtr& path) {
    if (matters()) OnPath(path, ignoreDecor);
  });
  Delegate<> failed(this, [=, this] {
    if (matters()) OnNoPath(ignoreDecor);
  });
  Vector2Int from = _pathfinder->GetRoundGridPosition(_view->position());
  Vector2Int to = _pathfinder->GetRoundGridPosition(_target);
  ignoreDecor ? _pathfinder->GetPathIgnoreInterior(from, to, found, failed)
              : _pathfinder->GetPath(from, to, found, failed);
}

void LeaveShopStrategy::OnPath(const pathfinder::PathPtr& path, bool ignoreDecor) {
  _view->Journal(ignoreDecor ? "Path for leave shop ignore decor found" : "Path for leave shop found");
  _pathState = ignoreDecor ? PathState::PathIgnoreDecor : PathState::PathFound;
  _ignoreDecorFailedCount = 0;
  // On his way through the furniture he keeps looking for a proper one.
  ignoreDecor ? ScheduleRetry() : void(_failedCount = 0);
  _completion = path->completeMovement().Add([this](bool success) { OnCompleteMoving(success); });
  Ref<LeaveShopStrategy> self = this;
  _view->MoveBy(path);
  if (self && !_isCompleted) pathFounded.Raise(true);
}

void LeaveShopStrategy::OnNoPath(bool ignoreDecor) {
  _view->Journal(ignoreDecor ? Format("Failed find path ignore decor {0}", ++_ignoreDecorFailedCount)
                             : Format("Failed find path {0}", ++_failedCount));
  ScheduleRetry();
  pathFounded.Raise(false);
}

void LeaveShopStrategy::OnCompleteMoving(bool success) {
  if (!_view) return;
  _view->Journal(Format("Complete moving {0}", success));
  if (success) return Finish(true);
  _pathState = PathState::Finding;
  ScheduleRetry();
  movingCompleted.Raise(false);
}

void LeaveShopStrategy::ScheduleRetry() {
  if (_isCompleted || _retry) return;
  _view->Journal("Wait and try leave again");
  _retry = LazyInjection<IHomeThreadHelper>()->ExecuteCoroutine(Retry(this));
}

Routine LeaveShopStrategy::Retry(Ref<LeaveShopStrategy> self) {
  co_yield WaitGameSeconds(RetryPause);
  if (!self) co_return;
  self->_retry = nullptr;
  if (self->_view && !self->_isCompleted) self->Recalculate();
}

void LeaveShopStrategy::Recalculate() {
  _view->Journal(Format("Recalculate path {0}", _pathState));
  if (_pathState == PathState::Finding && _failedCount > _tryCount)
    _pathState = PathState::FindingIgnoreDecor;
  if (_pathState == PathState::Finding || _pathState == PathState::PathIgnoreDecor)
    Search(false);
  else if (_pathState == PathState::FindingIgnoreDecor)
    _ignoreDecorFailedCount <= _ignoreDecorTryCount ? Search(true) : Finish(false);
}

// ---- on the street

void LeaveShopStrategy::Update() {
  if (!_useNavmesh || _isCompleted || _pathState == PathState::Finding) return;
  if (_view->navMeshController().isActive()) {
    if (Distance(_view->position(), _target) < NearEnough) Finish(true);
  } else if (_pathfinder->InNavMeshControlZone(_view->position())) {
    TakeStreet();
  }
}

void LeaveShopStrategy::TakeStreet() {
  _pathState = PathState::NavMesh;
  _completion.End();
  if (pathfinder::PathPtr path = _view->path()) path->Stop(true);
  _view->SetNavmeshControl(true);
  _view->navMeshController().SetDestination(_target);
  _view->navMeshController().CheckPriority();
}

}  // namespace customers
