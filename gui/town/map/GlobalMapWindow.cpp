/*
 * Draws the state of the global map and passes clicks on as events. InitWaypoints binds way points
 * to the views and has to run before RefreshWayPoints, which updates them up to the first closed
 * outpost. The roads depend on those views: ShowMapPaths asks their end points whether they are
 * open, and RefreshMapPath finds a road by the outpost at its end, fills it and puts the pin on
 * it. Lookups by outpost go through FindWayPoint and do nothing, or return an empty list, for an
 * unknown id.
 */
#include "gui/town/map/GlobalMapWindow.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/town/map/GlobalMapPathView.h"
#include "gui/town/map/MapOverlays.h"
#include "libs/logging/CustomLog.h"

namespace town_gui {

TopBarMode GlobalMapWindow::uiTopBarMode() const {
  return TopBarMode::hard | TopBarMode::soft | TopBarMode::allowNavigation | TopBarMode::playerLevel;
}

void GlobalMapWindow::OnCreated() {
  _pinView->onClickAction.Add(this, [this] { onPinClicked.Raise(); });
  _accelerationButton->AddClickListener(this, onAccelerationClicked);
  _bankButton->AddClickListener(this, onBankClicked);
}

void GlobalMapWindow::Close() {
  GUIDialog::Close();
  // Hiding the pin also kills its endless swing.
  _pinView->Hide();
}

// The map also covers the area behind the notch.
void GlobalMapWindow::ApplySafeAreaAnchors(Vector2 anchorMin, Vector2 anchorMax) {
  // Mirrors the top anchor around 1. With anchorMax.y = 0.95 it becomes 1.05, so the container
  // reaches as far above its parent as the safe area ends below the top; with 1 nothing changes.
  _mapContainer->SetAnchors(anchorMin, {anchorMax.x, 2 - anchorMax.y});
}

void GlobalMapWindow::SetAccelerationBtnActive(bool isAnyOutpostOpened) {
  _accelerationButton->object().SetActive(isAnyOutpostOpened);
}

Sequence GlobalMapWindow::PlayOpenAnimation(size_t cloudsState, Delegate<> onComplete) {
  Sequence all(this);
  // Each pack starts at time 0, so they all move together. A pack that returns an empty sequence
  // is left out.
  for (const Ref<CloudsPackView>& pack : _cloudsViews)
    if (Sequence moves = pack->MoveCloudsAnim(cloudsState)) all.Insert(0, moves);
  return all.OnComplete(std::move(onComplete));
}

// ---- the shop and the outposts

void GlobalMapWindow::InitWaypoints(std::span<const WayPoint> wayPoints) {
  MakeAsMany(_wayPointViews, wayPoints.size());
  for (size_t i = 0; i < wayPoints.size(); ++i) {
    _wayPointViews[i]->object().SetActive(true);
    _wayPointViews[i]->Init(wayPoints[i]);
  }
}

void GlobalMapWindow::RefreshWayPoints(std::span<const WayPoint> wayPoints) {
  // With the shop and outpost 1 open and outposts 2 and 3 closed, outpost 2 is still refreshed,
  // but 3 stays as it is. The loop runs on even so, because views without a way point must be
  // hidden.
  bool isInReach = true;
  for (size_t i = 0; i < _wayPointViews.size(); ++i) {
    WayPointView& view = *_wayPointViews[i];
    if (i >= wayPoints.size()) {
      view.Hide();
    } else if (isInReach) {
      if (view.isShowed())
        view.Refresh(wayPoints[i]);
      else
        view.ShowAndRefresh(wayPoints[i]);
      // Reads the outpost state that Init stored in the view, not the one in `wayPoints`.
      isInReach = view.isOpened();
    }
  }
}

Ref<WayPointView> GlobalMapWindow::FindWayPoint(const std::string& outpostId) const {
  for (const Ref<WayPointView>& view : _wayPointViews)
    if (view->outpostId() == outpostId) return view;
  return {};
}

void GlobalMapWindow::RefreshOutpostResources(const std::string& outpostId,
                                              const outposts::Resources& resInfo) {
  if (Ref<WayPointView> view = FindWayPoint(outpostId)) view->RefreshResources(resInfo);
}

std::vector<Vector3> GlobalMapWindow::GetOutpostRewardPositions(const std::string& outpostName) const {
  Ref<WayPointView> view = FindWayPoint(outpostName);
  return view ? view->rewardPositions() : std::vector<Vector3>();
}

// ---- roads

void GlobalMapWindow::ShowMapPaths(bool forceUpdate) {
  for (const Ref<GlobalMapPathView>& path : _mapPathViews) {
    if (path->isShown() && !forceUpdate) continue;
    // A road needs a start and, unless it is endless, an end. One bad road doesn't keep the others
    // from being shown.
    if (!path->from() || (!path->to() && !path->isEndlessPath())) {
      CustomLog::LogError("Can't get outpost with id: " + path->object().name());
      continue;
    }
    if (!path->from()->isOpened()) continue;
    // A road between two open places counts as fully travelled. Towards a closed outpost, the
    // progress set by RefreshMapPath is kept.
    if (!path->isEndlessPath() && path->to()->isOpened()) path->SetProgress(1);
    path->Show();
  }
}

void GlobalMapWindow::RefreshMapPath(const std::string& outpostName, int64_t finishedSegments,
                                     int64_t totalSegments) {
  if (_mapPathViews.empty()) return CustomLog::LogError("Can't get _mapPathViews on GlobalMapWindow");
  auto path = std::ranges::find_if(_mapPathViews, [&](const Ref<GlobalMapPathView>& it) {
    return it->to() && it->to()->outpostId() == outpostName;
  });
  // The empty name needs its own test: a view without an outpost has an empty id too, so the
  // search above could match it.
  const bool isEndless = outpostName.empty() || path == _mapPathViews.end();
  if (isEndless) path = std::ranges::find_if(_mapPathViews, &GlobalMapPathView::isEndlessPath);
  if (path == _mapPathViews.end()) return CustomLog::LogError("Can't get endless path");

  // A total of 0 counts as no progress, which avoids a division by zero. 3 of 4 segments give
  // 0.75, and 5 of 4 are clamped to 1.
  float progress = totalSegments > 0 ? Clamp01(float(finishedSegments) / float(totalSegments)) : 0;
  (*path)->SetProgress(isEndless ? EndlessPathFinishedSegments / EndlessPathTotalSegments : progress);
  // On the endless road the segment arguments have no effect: the road is filled to 27 / 100 =
  // 0.27, while the pin stands at 5 / 100 = 0.05.
  Vector3 pin = (*path)->GetPinPosition(isEndless ? EndlessPathFinishedPinSegments / EndlessPathTotalSegments
                                                  : progress);
  _pinView->Show();
  _pinView->SetPosition({pin.x, pin.y, PinOffsetZ});
}

void GlobalMapWindow::SetPinAnimationActive(bool isAnimActive) { _pinView->SetAnimationActive(isAnimActive); }

}  // namespace town_gui
