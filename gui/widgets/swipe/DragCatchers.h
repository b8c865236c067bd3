#pragma once

#include "engine/input/PointerHandlers.h"
#include "libs/base/Event.h"

namespace gui {

// An area that reports drags, for example the handle of a sheet.
class ScrollAndResizeDragEventCatcher : public Component, public IDragHandler, public IEndDragHandler {
 public:
  Event<PointerEvent&> onDrag, onEndDrag;

  void OnDrag(PointerEvent& event) final { onDrag.Raise(event); }
  void OnEndDrag(PointerEvent& event) final { onEndDrag.Raise(event); }
};

// An area that reports drags and, with `_isClickEnabled`, taps.
class DragAndClickEventCatcher final : public ScrollAndResizeDragEventCatcher, public IPointerClickHandler {
 public:
  Event<PointerEvent&> onClick;

  void OnPointerClick(PointerEvent& event) override {
    if (_isClickEnabled) onClick.Raise(event);
  }

 private:
  SETTING(bool, _isClickEnabled, false);
};

// The last movement of the pointer in units of the canvas that contains `dragged`. An object that moves by
// this distance stays under the finger.
Vector2 DragStepOn(const Component& dragged, const PointerEvent& event);

}  // namespace gui
