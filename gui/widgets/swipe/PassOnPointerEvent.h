#pragma once

#include <functional>

#include "engine/input/PointerHandlers.h"
#include "libs/base/Event.h"

namespace gui {

// Lies over other objects and passes touches on to them; its owner sees drags first.
class PassOnPointerEvent final : public Component,
                                 public IPointerDownHandler,
                                 public IPointerUpHandler,
                                 public IPointerClickHandler,
                                 public IPotentialDragHandler,
                                 public IBeginDragHandler,
                                 public IDragHandler,
                                 public IEndDragHandler {
 public:
  // Both return whether drags are passed on. After a false, or while one of them isn't set, no drag is passed
  // on until onEndDrag returns true. Their owner must outlive this object: it is its window.
  std::function<bool(PointerEvent&)> onBeginDrag, onEndDrag;
  Event<PointerEvent&> onDrag;

  SETTING(bool, passDrag, true);
  Ref<SceneObject> newTarget;  // the object that got the last event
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
