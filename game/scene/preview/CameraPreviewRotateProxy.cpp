/*
 * Turns the models of the preview by dragging or, if set, by themselves. The start and end of a
 * drag switch _isDragged, which holds back the automatic turning in Frame meanwhile.
 */
#include "game/scene/preview/CameraPreviewRotateProxy.h"

#include "engine/input/EventTrigger.h"
#include "game/scene/IWindowLooks.h"
#include "game/scene/camera/CameraManager.h"
#include "game/scene/preview/UIPreviewCamera.h"
#include "libs/base/Clock.h"

namespace scene {
namespace {

void Rotate(float angle) {
  if (Ref<CameraManager> cameras = CameraManager::instance()) cameras->uIPreview()->RotateAnchor(angle);
}

}  // namespace

void CameraPreviewRotateProxy::Created() {
  // Without IWindowLooks the speed stays 0, and the models don't turn by themselves.
  if (LazyInjection<IWindowLooks> looks; looks) _animationSpeed = looks->previewAutoRotationSpeed();
  Ref<EventTrigger> trigger = object().GetOrAdd<EventTrigger>();
  trigger->onBeginDrag.Add(this, &CameraPreviewRotateProxy::OnBackgroundStartDragEvent);
  trigger->onDrag.Add(this, &CameraPreviewRotateProxy::OnDrag);
  trigger->onEndDrag.Add(this, &CameraPreviewRotateProxy::OnBackgroundEndDragEvent);
}

void CameraPreviewRotateProxy::OnDrag(PointerEvent& event) { Rotate(event.delta.x); }

void CameraPreviewRotateProxy::Frame() {
  // The speed is in degrees per second, whatever the frame rate: 20 turns a model by 1 degree in a
  // frame of 0.05 seconds.
  if (_animateAutoRotate && !_isDragged) Rotate(_animationSpeed * TheClock().deltaTime());
}

}  // namespace scene
