/*
 * The first step beyond a threshold fixes the direction until the drag ends. A sideways drag
 * switches the scroll views off and is reported step by step, while a vertical one is left to
 * them.
 */
#include "gui/widgets/swipe/DragController.h"

#include <cmath>

#include "engine/ui/controls/ScrollView.h"
#include "gui/widgets/layouts/ScrollBorderView.h"
#include "gui/widgets/swipe/DragCatchers.h"

namespace gui {

void DragController::Created() {
  for (const Ref<DragAndClickEventCatcher>& catcher : _dragAndClickEventCatchers) {
    catcher->onDrag.Add(this, &DragController::Drag);
    catcher->onEndDrag.Add(this, &DragController::EndDrag);
  }
}

void DragController::Drag(PointerEvent& event) {
  Vector2 step = DragStepOn(*this, event);
  // Steps are judged singly, not summed, and x is tested first: with the default thresholds (12,
  // 5) is sideways, (8, 5) vertical.
  if (std::abs(step.x) > _sensitivity && !_dragVertical) {
    if (!std::exchange(_dragHorizontal, true)) SetScrolling(false);
    onDrag.Raise(step.x);
  } else if (std::abs(step.y) > _verticalSensitivity && !_dragHorizontal) {
    _dragVertical = true;
  }
}

void DragController::EndDrag(PointerEvent&) {
  SetScrolling(true);
  _dragHorizontal = _dragVertical = false;
  onEndDrag.Raise();
}

void DragController::SetScrolling(bool isEnabled) {
  for (const Ref<ScrollBorderView>& border : _scrollBorderViews) border->SetEnabled(isEnabled);
  for (const Ref<ScrollView>& scroll : _blockedScrolls) scroll->SetEnabled(isEnabled);
}

}  // namespace gui
