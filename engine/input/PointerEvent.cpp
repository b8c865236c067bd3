/*
 * Finds the camera of the latest press through its raycaster, or none.
 */
#include "engine/input/PointerEvent.h"

#include "engine/input/Raycasters.h"

namespace engine {

Ref<Camera> PointerEvent::pressCamera() const {
  return pressHit.raycaster ? pressHit.raycaster->eventCamera() : Ref<Camera>();
}

}  // namespace engine
