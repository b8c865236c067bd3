/*
 * Creates one marker per target and hands a tap on a marker back as that target's data.
 * InitMarkers first calls ResetUi, so the markers, blockers, fading and lock of an earlier call
 * don't pile up. It also keeps the targets and the config, from which ReinitMarkers builds the
 * same markers again. Blockers with a hole are made separately, but ResetUi removes them too.
 */
#include "gui/goals/tutorial/TutorialCanvasView.h"

#include <algorithm>

#include "engine/scene/Templates.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"
#include "gui/goals/tutorial/TutorialFadingElements.h"
#include "gui/goals/tutorial/TutorialMarker.h"
#include "gui/goals/tutorial/TutorialUiBlockerWithHole.h"

namespace goals_gui {

Ref<TutorialCanvasView> TutorialCanvasView::Create() {
  return TheTemplates().Copy<TutorialCanvasView>("GlobalCanvas/TutorialCanvasView",
                                                 GUICanvasGlobalContainer::selfCanvas());
}

// Both parameters are taken by value, because ReinitMarkers passes `_targets` itself, which
// ResetUi clears before the markers are built.
void TutorialCanvasView::InitMarkers(MarkerTargets markerTargetDatas, MarkerConfig config) {
  ResetUi();
  _targets = std::move(markerTargetDatas);
  _config = std::move(config);
  for (const MarkerTargetData& target : _targets) {
    Ref<TutorialMarker> marker = _markers.emplace_back(
        Copy(TutorialMarkerFactory::GetTutorialMarkerTemplate(_config.customMarkerType), &object()));
    marker->Init(target.targetButton, _config);
    if (target.customMarkerVisualAnchor) marker->SetCustomVisualAnchor(target.customMarkerVisualAnchor);
    marker->onMarkerClick.Add(this, &TutorialCanvasView::ClickMarker);
    if (!_config.uiFading || !target.customMarkerVisualFadingRoot) continue;
    _fader->SetTarget(target.customMarkerVisualFadingRoot);
    _fader->Refresh();
  }
  _lock->SetActive(_config.uiLock);
}

void TutorialCanvasView::ReinitMarkers() {
  if (!_targets.empty()) InitMarkers(_targets, _config);
}

void TutorialCanvasView::ResetUi() {
  _targets.clear();
  for (const Ref<TutorialMarker>& marker : std::exchange(_markers, {}))
    if (marker) marker->object().Destroy();
  _lock->SetActive(false);
  for (const Blocker& blocker : std::exchange(_tutorialUiBlockers, {}))
    if (blocker) blocker->RequestDelete();
  ClearFader();
}

void TutorialCanvasView::ClearFader() { _fader->Clear(); }

void TutorialCanvasView::ClickMarker(const Ref<SceneObject>& button) {
  // A marker without a target raises an empty `button`, which is dropped here even if it matches
  // an entry.
  auto target = std::ranges::find(_targets, button, &MarkerTargetData::targetButton);
  // The listener gets a copy, because it may clear `_targets`.
  if (button && target != _targets.end()) onClickMarker.Raise(MarkerTargetData(*target));
}

auto TutorialCanvasView::InitUiBlockerWithHole(const Ref<RectTransform>& holeTarget,
                                               const Blocker& blockerTemplate) -> Blocker {
  Blocker blocker = _tutorialUiBlockers.emplace_back(Copy(blockerTemplate, &object()));
  blocker->Init(holeTarget);
  blocker->UpdatePosition();
  // The lock isn't switched on again when the blocker is deleted, only by an InitMarkers with
  // `uiLock`.
  _lock->SetActive(false);
  return blocker;
}

void TutorialCanvasView::DeleteUiBlockerWithHole(const Blocker& uiBlocker) {
  std::erase(_tutorialUiBlockers, uiBlocker);
  uiBlocker->Delete();
}

}  // namespace goals_gui
