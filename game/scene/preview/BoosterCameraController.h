#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace engine {
class Animator;
class Camera;
}  // namespace engine

namespace scene {

// Moves the camera to an opening loot box and back: it follows an animated child of this object.
class BoosterCameraController final : public Component {
 public:
  Ref<Animator> animation();
  void Init(const Ref<Camera>& controlledCamera);
  void Open();
  void Return();
  void StopCameraControl() { _isActive = false; }  // the camera stays where it is

 protected:
  void Frame() override;

 private:
  void Move(bool opens);

  SETTING(std::string, _openKey);
  SETTING(std::string, _closeKey);
  Ref<Animator> _animation;
  Ref<Transform> _cameraTransform, _anchorTransform;
  bool _isActive = false;
};

}  // namespace scene
