#pragma once

#include "engine/scene/Component.h"
#include "libs/base/Event.h"

namespace engine {
class ScrollView;
struct PointerEvent;
}  // namespace engine

namespace gui {

class DragAndClickEventCatcher;
class ScrollBorderView;

// Reports sideways drags, for example to turn pages. Meanwhile, the scroll views don't move.
class DragController final : public Component {
 public:
  Event<float> onDrag;  // how far the finger has just moved to the right
  Event<> onEndDrag;    // after any drag

 private:
  void Created() override;
  void Drag(PointerEvent& event);
  void EndDrag(PointerEvent& event);
  void SetScrolling(bool isEnabled);

  AUTHORED_LIST(DragAndClickEventCatcher, _dragAndClickEventCatchers, 0);
  AUTHORED_LIST(ScrollView, _blockedScrolls, 0);
  AUTHORED_LIST(ScrollBorderView, _scrollBorderViews, 0);
  SETTING(float, _sensitivity, 10);
  SETTING(float, _verticalSensitivity, 1);
  bool _dragHorizontal = false, _dragVertical = false;
};

}  // namespace gui
