#pragma once

#include <functional>

#include "engine/input/PointerHandlers.h"
#include "libs/base/Event.h"

namespace gui {

// Covers other objects and passes touches on to them. Its owner can handle drags first.
class PassOnPointerEvent final : public Component,
                                 public IPointerDownHandler,
                                 public IPointerUpHandler,
                                 public IPointerClickHandler,
                                 public IPotentialDragHandler,
                                 public IBeginDragHandler,
                                 public IDragHandler,
                                 public IEndDragHandler {
 public:
  // Both functions return whether the drag is passed on to the objects below. If one returns false or isn't
  // set, later drags aren't passed on either, until `onEndDrag` returns true. The owner must outlive this
  // object; usually it is the window.
  std::function<bool(PointerEvent&)> onBeginDrag, onEndDrag;
  Event<PointerEvent&> onDrag;

  SETTING(bool, passDrag, true);
  Ref<SceneObject> newTarget;  // the object that received the last event
  bool InDrag = false;

  void OnPointerDown(PointerEvent& event) override;
  void OnPointerUp(PointerEvent& event) override;
  void OnPointerClick(PointerEvent& event) override;
  void OnPotentialDrag(PointerEvent& event) override;
  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;

 private:
  Ref<SceneObject> FindBeneath(const PointerEvent& event) const;
  template <class Handler>
  void Pass(void (Handler::*call)(PointerEvent&), PointerEvent& event);

  bool _pressed = false;
};

}  // namespace gui
