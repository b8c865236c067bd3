#pragma once

#include <functional>

#include "engine/input/PointerHandlers.h"
#include "libs/base/Event.h"

namespace gui {

// Covers other objects, and passes touches on to them. Passes drags on only if `onBeginDrag` returns true.
class PassOnPointerEvent final : public Component,
                                 public IPointerDownHandler,
                                 public IPointerUpHandler,
                                 public IPointerClickHandler,
                                 public IPotentialDragHandler,
                                 public IBeginDragHandler,
                                 public IDragHandler,
                                 public IEndDragHandler {
 public:
  // Whether the beginning and the end of a drag are passed on. If `onEndDrag` returns false, the next drag
  // isn't passed on either. Unset functions count as false. What they use must outlive this component.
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
