/*
 * Fades the dark overlay and lifts one target above it through the target's canvas. Refresh uses
 * the canvas that is there or adds one, and Frame repeats this if the canvas disappears.
 * LowerTarget undoes the lifting, both in Clear and when the component is destroyed.
 */
#include "gui/goals/tutorial/TutorialFadingElements.h"

#include "engine/motion/Tweens.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "gui/core/canvas/CanvasAdapters.h"
#include "libs/logging/CustomLog.h"

namespace goals_gui {

void TutorialFadingElements::FadeTo(bool isVisible) {
  // Otherwise a fade-out still in its 0.2 second delay could hide an overlay that has just been
  // faded in.
  KillTweensOf(_fadingGroup);
  if (isVisible)
    TweenAlpha(_fadingGroup, 1, 0.25f);
  else
    TweenAlpha(_fadingGroup, 0, 0.5f).SetDelay(0.2f);
}

void TutorialFadingElements::Refresh() {
  if (!_target) return CustomLog::LogWarning("_testObject is null");
  FadeIn();
  ApplyNewCanvas();
  _checksCanvas = true;
}

template <class T>
Ref<T> TutorialFadingElements::Lend() {
  Ref<T> component = _target->object().Get<T>();
  if (!component) _addedComponents.push_back(component = _target->object().Add<T>());
  return component;
}

void TutorialFadingElements::ApplyNewCanvas() {
  if (_canvas) return;
  _canvas = Lend<Canvas>();
  // Saved before the proxy sets its own order, since LowerTarget writes these values back.
  _orderBefore = {_canvas->overrideSorting(), _canvas->sortingOrder()};
  Lend<CanvasSortingOrderProxyDynamic>()->SetOrder(_sorting);
}

// The target's canvas may be destroyed soon after Refresh has found it. Then a new canvas is added here.
void TutorialFadingElements::Frame() {
  if (_checksCanvas && _target) ApplyNewCanvas();
}

void TutorialFadingElements::Clear() {
  FadeOut();
  LowerTarget();
}

void TutorialFadingElements::LowerTarget() {
  if (_canvas) {
    _canvas->SetOverrideSorting(_orderBefore->isOwn);
    _canvas->SetSortingOrder(_orderBefore->order);
  }
  // Goes backwards, so an added proxy is removed before an added canvas.
  for (; !_addedComponents.empty(); _addedComponents.pop_back())
    if (_addedComponents.back()) _addedComponents.back()->Remove();
  _target = {};
  _canvas = {};
  _checksCanvas = false;
}

}  // namespace goals_gui
