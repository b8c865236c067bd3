#pragma once

#include <typeinfo>

#include "engine/input/InputModule.h"
#include "engine/input/Raycasters.h"

namespace core {

// The input module of the game's event system. It also keeps the pointers of the previous frame, so that a
// finger that has just left the screen can still be looked up.
class RKInputSystem final : public InputModule {
 public:
  void Process() override;

  // Returns none if there is no such finger. A finger that was lifted in this frame is only among the
  // previous pointers; one that has just touched the screen is only among the current ones.
  Ref<PointerEvent> GetTouchPointerData(int touchId, bool fromPreviousFrame) const;
  Ref<PointerEvent> GetMousePointerData(bool fromPreviousFrame) const {
    return GetTouchPointerData(PointerEvent::Mouse, fromPreviousFrame);
  }

  // Sets `go` to the object under the pointer, or to none. Returns whether a raycaster of class T, or with
  // `includeDerived` of a derived class, has found it.
  template <class T>
  bool IsPointerOverSceneObject(Ref<SceneObject>& go, int touchId = PointerEvent::Mouse,
                                bool includeDerived = false) const {
    Ref<PointerEvent> event = IsPointerOver(touchId) ? GetTouchPointerData(touchId, false) : nullptr;
    go = event ? event->hit.object : nullptr;
    const Raycaster* raycaster = go ? event->hit.raycaster.get() : nullptr;
    return includeDerived ? dynamic_cast<const T*>(raycaster) != nullptr
                          : raycaster && typeid(*raycaster) == typeid(T);
  }

 private:
  Pointers _previousPointers;
};

}  // namespace core
