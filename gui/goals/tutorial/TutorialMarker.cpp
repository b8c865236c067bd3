/*
 * Places a marker's button over its target, draws its pointer, and animates circle markers. Init
 * and SetCustomVisualAnchor copy the size once, while LateFrame copies the position again each
 * frame, so the marker follows a moving target. With a custom anchor, the button stays on the
 * target and only the visual part goes to the anchor. The factory chooses a template by type name.
 */
#include "gui/goals/tutorial/TutorialMarker.h"

#include "engine/motion/Tweens.h"
#include "engine/scene/Templates.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/controls/Controls.h"
#include "gui/core/canvas/CanvasAdapters.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace goals_gui {
namespace {

void TakeShapeOf(const SceneObject& model, RectTransform& rect) {
  const RectTransform* shape = model.transform().rect();
  if (!shape) return;
  // SetPosition places the pivot, so both need the same pivot to cover the same area.
  rect.SetPivot(shape->pivot());
  rect.SetSize(shape->size());
}

Tween TweenDiameter(const Ref<Graphic>& circle, float from, float to, float seconds) {
  return TweenSize(&circle->rectTransform(), Vector2{to, to}, seconds).From({from, from});
}

}  // namespace

void TutorialMarker::Created() {
  // Reads `_target` at the time of the tap, so this can be added before Init sets it.
  _clickButton->onClick.Add(this, [this] { onMarkerClick.Raise(_target); });
}

void TutorialMarker::Init(const Ref<SceneObject>& targetButton, const MarkerConfig& config) {
  SetSortingOrderBehaviour(config.overrideCanvasSortingOrder);
  _target = targetButton;
  if (!_target) return CustomLog::LogError("TutorialMarker Init _targetButtonTransform == null");
  TakeShapeOf(*_target, *_clickArea);
  LateFrame();
}

void TutorialMarker::SetCustomVisualAnchor(const Ref<SceneObject>& customAnchor) {
  _customAnchor = customAnchor;
  TakeShapeOf(*_customAnchor, *_visualAnchorRoot);
  LateFrame();
}

void TutorialMarker::SetSortingOrderBehaviour(bool overrideCanvasSortingOrder) {
  if (_sortingOrder) _sortingOrder->SetEnabled(overrideCanvasSortingOrder);
}

void TutorialMarker::LateFrame() {
  if (_target) _clickButton->transform().SetPosition(_target->transform().position());
  if (_customAnchor) _visualAnchorRoot->transform().SetPosition(_customAnchor->transform().position());
}

Ref<TutorialMarker> TutorialMarkerFactory::GetTutorialMarkerTemplate(std::string_view type) {
  // This name stays for an empty type, for "shopExpand" and, after an error in the log, for
  // unknown types.
  std::string name = "DefaultTutorialMarker";
  if (type == "invisible")
    name = "InvisibleTutorialMarker";
  else if (type == "default_centered")
    name = "DefaultTutorialMarker_centered";
  else if (type == "circle_marker")
    name = "CircleTutorialMarker";
  else if (!type.empty() && type != "shopExpand")
    CustomLog::LogError(Format("Unexpected marker type {0}", type));
  return TheTemplates().Find("GlobalCanvas/" + name)->Get<TutorialMarker>();
}

void CircleMarkerAnimation::Created() {
  if (_playOnCreate) PlayAnimation().SetLoops(Endless);
}

Sequence CircleMarkerAnimation::PlayAnimation() {
  Sequence all(this);
  float seconds = _settings.durationOneInterval;
  for (size_t i = 0; i < _waves.size(); ++i) {
    const auto& [start, end] =
        i < _settings.overrideSettings.size() ? _settings.overrideSettings[i] : _settings.defaultSettings;
    // Hides a ring that is still waiting for its turn.
    _waves[i]->SetAlpha(0);
    all.Insert(_settings.inrevalTimeOffset * float(i),
               Sequence(this)
                   .Append(TweenDiameter(_waves[i], start, end, seconds).SetEase(_settings.radiusEase))
                   .Join(TweenAlpha(_waves[i], 1, seconds).SetEase(_settings.fadeEase)));
  }
  // Read before the dot's tweens and the pause are added. With two rings of 1 second each and an
  // offset of 0.5, `whole` is 1.5, so the dot fades in over 1.5 seconds and changes its size over
  // 1.4.
  float whole = all.duration();
  return all.Insert(0, TweenAlpha(_marker, 1, whole).From(0).SetEase(_markerEase))
      .Insert(0, TweenDiameter(_marker, _settings.markerStart, _settings.markerEnd, whole - 0.1f)
                     .SetEase(_markerEase))
      .AppendInterval(_settings.delayAfter);
}

}  // namespace goals_gui
