#pragma once

#include <typeinfo>

#include "engine/input/InputModule.h"
#include "engine/input/Raycasters.h"

namespace core {

// The input module of the game's event system. It remembers the pointers as they were before this frame, so
// that those which left the screen can still be asked for.
class RKInputSystem final : public InputModule {
 public:
  void Process() override;

  // Returns none when there is no such finger. One that was lifted in this frame belongs to the previous one,
  // one that has just come only to this.
  Ref<PointerEvent> GetTouchPointerData(int touchId, bool fromPreviousFrame) const;
  Ref<PointerEvent> GetMousePointerData(bool fromPreviousFrame) const {
    return GetTouchPointerData(PointerEvent::Mouse, fromPreviousFrame);
  }

  // Whether a raycaster of class T has found what lies under the pointer. `go` is set to that object.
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
