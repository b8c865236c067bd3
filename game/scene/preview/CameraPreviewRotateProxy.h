#pragma once

#include "engine/scene/Component.h"

namespace engine {
struct PointerEvent;
}

namespace scene {

// Sits on a window's background. A finger that drags there turns the models of the preview.
class CameraPreviewRotateProxy final : public Component {
 public:
  void OnBackgroundStartDragEvent(PointerEvent&) { _isDragged = true; }
  void OnBackgroundEndDragEvent(PointerEvent&) { _isDragged = false; }

 protected:
  void Created() override;
  void Disabled() override { _isDragged = false; }
  void Frame() override;

 private:
  void OnDrag(PointerEvent& event);

  SETTING(bool, _animateAutoRotate, false);  // whether models turn slowly while no finger turns them
  float _animationSpeed = 0;
  bool _isDragged = false;
};

}  // namespace scene
