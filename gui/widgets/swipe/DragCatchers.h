#pragma once

#include "engine/input/PointerHandlers.h"
#include "libs/base/Event.h"

namespace gui {

// An area that reports how it is dragged: the handle of a sheet.
class ScrollAndResizeDragEventCatcher : public Component, public IDragHandler, public IEndDragHandler {
 public:
  Event<PointerEvent&> onDrag, onEndDrag;

  void OnDrag(PointerEvent& event) final { onDrag.Raise(event); }
  void OnEndDrag(PointerEvent& event) final { onEndDrag.Raise(event); }
};

// Such an area that also reports taps.
class DragAndClickEventCatcher final : public ScrollAndResizeDragEventCatcher, public IPointerClickHandler {
 public:
  Event<PointerEvent&> onClick;

  void OnPointerClick(PointerEvent& event) override {
    if (_isClickEnabled) onClick.Raise(event);
  }

 private:
  SETTING(bool, _isClickEnabled, false);
};

// How far the pointer has just moved, in the units of the object's canvas, so that what is dragged stays
// under the finger on every screen.
Vector2 DragStepOn(const Component& dragged, const PointerEvent& event);

}  // namespace gui
