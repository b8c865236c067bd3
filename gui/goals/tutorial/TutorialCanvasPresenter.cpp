/*
 * Runs one marker from search to end. ShowMarker starts a search, which TickTack repeats until the
 * targets are found. After that, TickTack watches them for an interrupt, a rollback or a changed
 * lock. Taps come back from the view through OnClickMarker. Completion and rollback both go
 * through EndMarker, which raises the matching event. An empty `_view` means disposed, and then
 * TickTack and EndMarker do nothing.
 */
#include "gui/goals/tutorial/TutorialCanvasPresenter.h"

#include <algorithm>

#include "gui/core/IGUIManager.h"
#include "gui/goals/ScriptNames.h"
#include "gui/goals/tutorial/TutorialCanvasView.h"
#include "gui/goals/tutorial/TutorialInteractiveElement.h"
#include "gui/shop/furniture/FurniturePanels.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace goals_gui {

TutorialCanvasPresenter::TutorialCanvasPresenter(ITickTackManager& ticks)
    : _view(TutorialCanvasView::Create()) {
  _view->onClickMarker.Add(this, &TutorialCanvasPresenter::OnClickMarker);
  ticks.Register(this);
}

void TutorialCanvasPresenter::ShowMarker(MarkerConfig config, Interrupt interrupt) {
  _view->ResetUi();
  _targets.clear();
  _config = std::move(config);
  _interrupt = std::move(interrupt);
  // All three times start at now, so the first tick already searches.
  _startTime = _nextSearch = _missingSince = TheClock().unscaledTime();
  _isSearching = true;
}

void TutorialCanvasPresenter::Stop() {
  if (!_view) return;
  // The fader has raised the canvas of an object outside this view, so hiding the view alone
  // wouldn't put it back.
  _view->ClearFader();
  _view->object().SetActive(false);
}

void TutorialCanvasPresenter::Continue() {
  if (!_view) return;
  _view->object().SetActive(true);
  _view->ReinitMarkers();
}

void TutorialCanvasPresenter::Dispose() {
  // `_view` is emptied before the object is destroyed, so a second call does nothing.
  if (Ref<TutorialCanvasView> view = std::exchange(_view, {})) view->object().Destroy();
}

void TutorialCanvasPresenter::TickTack() {
  if (NotAlive()) return;
  // At most one branch runs per tick, because ending a marker may destroy this object.
  if (_interrupt && _interrupt())
    CompleteMarker();
  else if (_isSearching)
    WaitConditions();
  else if (!_targets.empty() && MustRollBack())
    EndMarker(OnRollBackMarker);
  else if (!_targets.empty() && AcceptClicks() != _acceptClicks)
    PointAtTargets();
}

void TutorialCanvasPresenter::WaitConditions() {
  double now = TheClock().unscaledTime();
  if (now < _nextSearch) return;
  _nextSearch = now + SearchPause;
  if (MarkerPositionHelper::IsMarkerOnPosition(_config, _targets)) {
    _isSearching = false;
    return PointAtTargets();
  }
  // If the target doesn't appear within SearchTime, the previous marker is shown again. If the open window
  // has no such target at all, the marker is skipped, unless its `interruptType` can end it without a tap.
  if (_config.interruptType != InterruptType::none || !MarkerPositionHelper::IsTargetUnknown(_config)) {
    // Restarts the count for skipping, which therefore needs 5 seconds without a break. With a
    // start at 10, a target unknown from the beginning is skipped after 15, but if a search last
    // came through here at 12, after 17. A rollback is possible from the first search after 12.5.
    _missingSince = now;
    if (now > _startTime + SearchTime) EndMarker(OnRollBackMarker);
  } else if (now > _missingSince + 2 * SearchTime) {
    CustomLog::LogWarning(Format("Marker {0} is left out: {1} has no {2}", _config.ident,
                                 _config.conditionsId, _config.targetId));
    CompleteMarker();
  }
}

// If the targets are locked, for example because their feature is switched off, the rest of the screen stays
// free. Otherwise the player could do nothing at all.
void TutorialCanvasPresenter::PointAtTargets() {
  // Changes a copy, so that `_config` keeps its lock and fading for when the targets accept clicks
  // again.
  MarkerConfig config = _config;
  _acceptClicks = AcceptClicks();
  if (!_acceptClicks) config.uiLock = config.uiFading = false;
  _view->InitMarkers(_targets, std::move(config));
}

bool TutorialCanvasPresenter::AcceptClicks() const {
  return std::ranges::any_of(_targets, [](const MarkerTargetData& target) {
    return target.targetInteractiveElement->acceptsClicks();
  });
}

bool TutorialCanvasPresenter::MustRollBack() const {
  auto placing = _guiManager->currentWindow().As<shop_gui::ShopItemBuilderWindow>();
  if (!_config.context.empty() && placing && placing->Ident() != _config.context) {
    CustomLog::LogError("OnRollBackMarker");
    return true;
  }
  if (!std::ranges::all_of(_targets, IsShown, &MarkerTargetData::targetButton)) return true;
  if (_config.conditionsType != ConditionType::windowOpen || !_guiManager->isShowingMessage()) return false;
  CustomLog::LogWarning(Format("Rollback marker:{0} with condition:{1} while showing message", _config.ident,
                               _config.conditionsType));
  return true;
}

void TutorialCanvasPresenter::OnClickMarker(const MarkerTargetData& data) {
  CustomLog::Log(
      Format("try complete marker button:: {0} data: {1}", data.targetButton->name(), _config.ident));
  data.targetInteractiveElement->Interact({this, &TutorialCanvasPresenter::CompleteMarker});
}

void TutorialCanvasPresenter::EndMarker(const Event<>& outcome) {
  if (NotAlive()) return;
  // The state is reset before the event, because a listener may start the next marker or destroy
  // this object.
  _view->ResetUi();
  _targets.clear();
  _interrupt = {};
  _isSearching = false;
  outcome.Raise();
}

}  // namespace goals_gui
