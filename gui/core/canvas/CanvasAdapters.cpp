/*
 * Writes the scale, the drawing order and the drag distance into the engine's canvas and event
 * components. The scaler is fitted again at each change of the screen and a dynamic order is
 * applied in a later frame, while the fixed order and the drag distance are set when their
 * component is created or started.
 */
#include "gui/core/canvas/CanvasAdapters.h"

#include <algorithm>

#include "engine/device/Screen.h"
#include "engine/input/EventSystem.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "libs/base/Numbers.h"
#include "libs/logging/CustomLog.h"

namespace gui {

bool CanvasScalerChanger::IsWidenScreen() {
  Vector2 size = TheScreen().size();
  // 1536 x 2048 gives 1.33, less than 1.78, so the screen is wide; 1080 x 2340 gives 2.17 and
  // isn't.
  return size.y / size.x < GetTargetAspectRation();
}

void CanvasScalerChanger::Created() {
  if (!_targetCanvasScaler) _targetCanvasScaler = object().Get<CanvasScaler>();
  // Must be read before the first Fit, which may overwrite it in the scaler. Fit returns to this
  // value when the screen is no longer wide.
  _configuredMatch = _targetCanvasScaler->match();
  TheScreen().onChanged.Add(this, &CanvasScalerChanger::Fit);  // on a desktop the size may change at any time
  Fit();
}

void CanvasScalerChanger::Fit() { _targetCanvasScaler->SetMatch(IsWidenScreen() ? 1 : _configuredMatch); }

void CanvasSortingOrderProxy::Created() {
  Ref<Canvas> canvas = _targetCanvas ? _targetCanvas : object().GetOrAdd<Canvas>();
  canvas->SetOverrideSorting(true);
  canvas->SetSortingOrder(int(_sortingOrder));
}

void CanvasSortingOrderProxyDynamic::SetOrder(Sorting sortingOrder) {
  _sortingOrder = sortingOrder;
  _updated = false;
}

void CanvasSortingOrderProxyDynamic::Frame() {
  // Once an order is applied, this does nothing until SetOrder. Without a Canvas the flag stays
  // false, so the next frame tries again.
  Ref<Canvas> canvas = _updated ? nullptr : object().Get<Canvas>();
  if (!canvas) return;
  canvas->SetSortingLayer(canvas->rootCanvas()->sortingLayer());
  canvas->SetOverrideSorting(true);
  canvas->SetSortingOrder(int(_sortingOrder));
  _updated = true;
}

void CanvasSortingOrderProxyDynamic::Clear() {
  Ref<Canvas> canvas = object().Get<Canvas>();
  if (canvas)
    canvas->SetOverrideSorting(false);
  else
    CustomLog::LogError("_canvas is null!");
}

void EventSystemCustomizer::Started() {
  constexpr float ConfiguredForDpi = 160;
  Ref<EventSystem> events = object().Get<EventSystem>();
  int threshold = events->dragThreshold();
  // A threshold of 10 becomes 20 at 320 dpi. At 120 dpi the result would be about 7, so the
  // maximum keeps 10.
  events->SetDragThreshold(
      std::max(threshold, ToInt32(TheScreen().dpi() * float(threshold) / ConfiguredForDpi)));
}

}  // namespace gui
