/*
 * Runs one walk to a fixed cell as a small state machine. A search is requested, its answer sets
 * the view moving, and the end of the movement settles the result. The search and the path report
 * through callbacks, while ready() is polled and also turns an overlong search into a failure.
 */
#include "game/customers/walking/MoveToPointStrategy.h"

#include "game/customers/view/CustomerView.h"
#include "game/pathfinder/IPathfinderService.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"

namespace customers {

void MoveToPointStrategy::TryPaveTheWay(bool ignoreAgents) {
  _view.Journal("Try pave the way");
  _state = StrategyState::NotInit;
  // Let go of the previous path first, so that its completion can't overwrite the state of the new
  // attempt.
  _completion.End();
  _startFindPath = TheClock().time();
  _floor.pathfinder->GetPath(_floor.pathfinder->GetRoundGridPosition(_view.position()), _targetPosition,
                             {this, &MoveToPointStrategy::OnFindPath},
                             {this, [this] { _state = StrategyState::FailFindPath; }}, ignoreAgents);
}

void MoveToPointStrategy::OnFindPath(const pathfinder::PathPtr& path) {
  _view.Journal("Find path complete");
  _state = StrategyState::InProcess;
  _completion = path->completeMovement().Add([this](bool success) { CompleteMoving(success); });
  onInitPath.Raise(path);
  _view.MoveBy(path);
}

void MoveToPointStrategy::CompleteMoving(bool success) {
  _view.Journal(Format("CompleteMoving movement {0}", success));
  _state = success ? StrategyState::SuccessCompletePath : StrategyState::FailCompletePath;
}

bool MoveToPointStrategy::ready() {
  // A search begun at 10 fails once the clock is past 12; at exactly 12 it is still waited for.
  if (_state == StrategyState::NotInit && TheClock().time() > _startFindPath + MaxTimeToFindPath) {
    _view.Journal(Format("Fail find path to {0} reason:: reached MaxTimeToFindPath", _targetPosition));
    _state = StrategyState::FailFindPath;
  }
  return _state != StrategyState::NotInit && _state != StrategyState::InProcess;
}

}  // namespace customers
