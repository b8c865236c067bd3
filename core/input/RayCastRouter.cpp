#include "core/input/RayCastRouter.h"

#include "core/input/RaycastForwarder.h"

namespace core {

void RayCastRouter::OnPointerDown(PointerEvent& event) {
  RaycastForwarder::instance()->NotifyPointerDown(event, &object());
}
void RayCastRouter::OnPointerUp(PointerEvent& event) {
  RaycastForwarder::instance()->NotifyPointerUp(event, &object());
}
void RayCastRouter::OnDrag(PointerEvent& event) {
  RaycastForwarder::instance()->NotifyPointerDrag(event, &object());
}
void RayCastRouter::OnPointerClick(PointerEvent& event) {
  RaycastForwarder::instance()->NotifyPointerClick(event, &object());
}

void RayCastRouter::OnScroll(PointerEvent& event) { RaycastForwarder::instance()->NotifyScroll(event); }

}  // namespace core
