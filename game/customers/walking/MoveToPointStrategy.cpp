#include "game/customers/walking/MoveToPointStrategy.h"

#include "game/customers/view/CustomerView.h"
#include "game/pathfinder/IPathfinderService.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemWrapper.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"

namespace customers {

MoveToPointStrategy::MoveToPointStrategy(shop::MapItemOnGridPtr item, Vector2Int gridPosition,
                                         CustomerView& view, const ShopFloor& floor)
    : _view(view), _floor(floor), _target(std::move(item)), _targetPosition(gridPosition) {
  floor.mapItems->onMoveMapItem.Add(this, &MoveToPointStrategy::OnMoveItem);
  floor.mapItems->onDeleteMapItem.Add(this, &MoveToPointStrategy::OnDeleteItem);
}

void MoveToPointStrategy::TryPaveTheWay(bool ignoreAgents) {
  _view.Journal("Try pave the way");
  _state = StrategyState::NotInit;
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

void MoveToPointStrategy::Update() {
  if (_state != StrategyState::NotInit || TheClock().time() <= _startFindPath + MaxTimeToFindPath) return;
  _view.Journal(
      Format("Fail find path to {0} reason:: reached MaxTimeToFindPath", _target ? _target->id : ""));
  _state = StrategyState::FailFindPath;
}

void MoveToPointStrategy::OnMoveItem(const shop::MapItemWrapperPtr& item) {
  if (!_target || _state == StrategyState::SuccessCompletePath) return;
  _view.Journal("MoveItem current item");
  _view.FailPath();
  if (item->id == _target->id) _state = StrategyState::FailCompletePath;
}

void MoveToPointStrategy::OnDeleteItem(const shop::MapItemWrapperPtr& item) {
  if (!_target || _state == StrategyState::SuccessCompletePath) return;
  if (item->id == _target->id) _target.reset();
  _view.Journal("Delete current item");
  _view.FailPath();
  _state = StrategyState::FailCompletePath;
}

std::string MoveToPointStrategy::ToString() const {
  return Format("State: {0} \n", _state) + (_target ? Format("Target: {0} \n", _target->id) : "Target: null");
}

}  // namespace customers
