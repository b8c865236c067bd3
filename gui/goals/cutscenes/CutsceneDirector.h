#pragma once

#include <optional>
#include <vector>

#include "core/events/TavrekEventWrapper.h"
#include "engine/Math.h"
#include "engine/scene/Component.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Camera;
}

namespace goals_gui {

// Plays a cutscene in the shop. During the cutscene, the main camera follows the camera of the cutscene.
// The animation clip of the cutscene calls EndScene, HideFurniture and LockCamera.
class CutsceneDirector final : public Component {
 public:
  TavrekEventWrapper<> ended;

  void StartScene();
  void EndScene() { ended.Shoot(); }
  void DestroyScene();

  // Hides the shop's furniture of type `ident`, because the cutscene shows a copy. Each
  // cutscene can do this only once.
  void HideFurniture(const std::string& ident);
  void LockCamera(int32_t lockFrames) { _lockFramesLeft = lockFrames; }

 private:
  struct CameraStand {
    Vector3 position;  // relative to the camera's parent
    Quaternion rotation;
    float fieldOfView = 0, nearClip = 0, farClip = 0;
  };

  void LateFrame() override;
  void Destroyed() override;

  OPTIONAL(Camera, _cutsceneCameraSource);

  std::optional<std::vector<Ref<SceneObject>>> _hiddenObjects;
  Ref<Camera> _camera;  // the main camera; empty if the cutscene has no camera of its own
  CameraStand _oldCamera;
  int32_t _lockFramesLeft = 0;
};

// A figure of a cutscene that looks like the player's avatar.
class CutsceneCustomisablePlayer final : public Component {
 public:
  void SpawnAvatar();

 private:
  void Started() override { SpawnAvatar(); }
};

}  // namespace goals_gui
