#include "core/input/RKInputSystem.h"

namespace core {

void RKInputSystem::Process() {
  _previousPointers = pointers();
  InputModule::Process();
}

Ref<PointerEvent> RKInputSystem::GetTouchPointerData(int touchId, bool fromPreviousFrame) const {
  const Pointers& known = fromPreviousFrame ? _previousPointers : pointers();
  auto pointer = known.find(touchId);
  return pointer == known.end() ? nullptr : pointer->second.get();
}

}  // namespace core
