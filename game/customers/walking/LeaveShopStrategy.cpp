/*
 * Takes a customer out of the shop: Leave searches for grid paths until he is on the street, and
 * then hands him to the navmesh for the rest. A grid path reports its end through `_arrival`,
 * which Update reads before it steps the routine. Start begins afresh, Stop drops the walk without
 * raising movingCompleted, and Update must be called regularly in between.
 */
#include "game/customers/walking/LeaveShopStrategy.h"

#include "core/loop/Instructions.h"
#include "game/customers/view/CustomerView.h"
#include "game/pathfinder/IPathfinderService.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"

namespace customers {

using pathfinder::PathPtr;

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

void LeaveShopStrategy::Start() {
  Stop();
  _view->Journal("Try leave shop");
  _way = Leave();
}

void LeaveShopStrategy::Stop() {
  _way.reset();
  _completion.End();
  _isWalking = false;
  _arrival.reset();
}

void LeaveShopStrategy::Update() {
  if (!_way || !_view) return;
  // The path broke off. The routine stays alive and will search again, so this `false` isn't the
  // end of the attempt.
  if (_arrival == false) {
    _arrival.reset();
    _isWalking = false;
    return movingCompleted.Raise(false);
  }
  if (!_arrival && !_way->ended() && (!_way->wait().over() || _way->Step())) return;
  // Read before Stop clears it. It is empty if the routine gave up.
  const bool hasArrived = _arrival.has_value();
  Stop();
  movingCompleted.Raise(hasArrived);
}

// The whole walk, from the first search for a path to the arrival.
Routine LeaveShopStrategy::Leave() {
  // If the customer was still on his way into the shop, end that walk.
  if (!isOnStreet() && _view->navMeshController().isActive()) _view->SetNavmeshControl(false);

  // Failed searches in a row: for a path around the furniture, and for one through it.
  int32_t failed = 0, failedThrough = 0;
  while (!isOnStreet()) {
    // A customer who is already walking through the furniture keeps looking for a path around it.
    const bool ignoreDecor = failed > _tryCount && !_isWalking;
    // With `_tryCount` 3 and `_ignoreDecorTryCount` 2, four failed searches around the furniture
    // are followed by three through it, and then he gives up.
    if (ignoreDecor && failedThrough > _ignoreDecorTryCount) co_return;
    std::shared_ptr<Future<PathPtr>> path = Search(ignoreDecor);
    co_yield path;
    if (path->error()) {
      ++(ignoreDecor ? failedThrough : failed);
    } else {
      failedThrough = 0;
      if (!ignoreDecor) failed = 0;
      SetOut(path->result());
    }
    _view->Journal(Format("Path out of the shop{0} found: {1}", ignoreDecor ? " through the furniture" : "",
                          !path->error()));
    pathFounded.Raise(!path->error());

    const double nextSearch = TheClock().time() + RetryPause;
    // A path around the furniture is followed without further searches. On a path through it
    // `failed` is still above the limit, so a way around is sought again after each pause.
    while (!isOnStreet() && (TheClock().time() <= nextSearch || (_isWalking && failed == 0)))
      co_yield NextFrame;
  }

  TakeStreet();
  // He may have started on the street, without a search that could have reported a way.
  if (!_isWalking) pathFounded.Raise(true);
  while (Distance(_view->position(), _target) >= NearEnough) co_yield NextFrame;
  _arrival = true;
}

// ---- walking inside the shop

std::shared_ptr<Future<PathPtr>> LeaveShopStrategy::Search(bool ignoreDecor) {
  auto path = std::make_shared<Future<PathPtr>>();
  pathfinder::IPathfinderService::OnPath found(this, [path](const PathPtr& way) { path->done(way); });
  Delegate<> failed(this, [path] { path->doneWithError(); });
  Vector2Int from = _pathfinder->GetRoundGridPosition(_view->position());
  Vector2Int to = _pathfinder->GetRoundGridPosition(_target);
  if (ignoreDecor)
    _pathfinder->GetPathIgnoreInterior(from, to, found, failed);
  else
    _pathfinder->GetPath(from, to, found, failed);
  return path;
}

void LeaveShopStrategy::SetOut(const PathPtr& path) {
  _isWalking = true;
  _completion = path->completeMovement().Add([this](bool success) { _arrival = success; });
  _view->MoveBy(path);
}

// ---- on the street

bool LeaveShopStrategy::isOnStreet() const {
  // Without the navmesh this is false everywhere, so the walk can only succeed by the end of a
  // grid path.
  return _useNavmesh && _pathfinder->InNavMeshControlZone(_view->position());
}

void LeaveShopStrategy::TakeStreet() {
  // End the subscription before stopping the path, or the stop could be taken for an arrival.
  _completion.End();
  if (PathPtr path = _view->path()) path->Stop(true);
  _view->SetNavmeshControl(true);
  _view->navMeshController().SetDestination(_target);
  _view->navMeshController().CheckPriority();
}

}  // namespace customers
