#pragma once

#include <deque>

#include "core/container/LazyInjection.h"
#include "engine/render/Material.h"
#include "engine/render/Texture.h"
#include "engine/scene/Component.h"
#include "game/data/heroes/PatternName.h"
#include "libs/base/Event.h"

namespace engine {
class Camera;
}

namespace scene {

class IWindowLooks;

// Takes portraits for the photo service, at most one in two frames. A portrait shows a figure from the front,
// either outlined on a pattern, or on a transparent background. The camera's object is inactive while no
// portrait is due.
class PhotoCamera final : public Component {
 public:
  static constexpr int PHOTO_WIDTH = 256, PHOTO_HEIGHT = 210;
  static Ref<Texture> CreatePhoto(PatternName patternName) {
    const bool isClear = patternName == PatternName::none;
    return Texture::Create(PHOTO_WIDTH, PHOTO_HEIGHT, isClear ? TextureFormat::rgba32 : TextureFormat::rgb24);
  }

  struct PhotoSettings {
    float focusOffset = 0;  // how far in front of the face the camera stands
    Ref<Transform> photoTarget;
    Vector3 additionalOffset;
    float targetScale = 1;
    PatternName patternName = PatternName::none;
  };

  // `onComplete` gets the picture and then owns it. If the figure is inactive or has no face, `onComplete`
  // gets an empty Ref.
  void MakePhoto(const Ref<SceneObject>& container, const Ref<Transform>& target,
                 const PhotoSettings& settings, Delegate<const Ref<Texture>&> onComplete);
  // Takes the picture from where the camera stands.
  Ref<Texture> TakeShot(PatternName patternName);

 protected:
  void Created() override;
  void Destroyed() override;

 private:
  struct ShotTask {
    Ref<SceneObject> container;
    Ref<Transform> target;
    PhotoSettings settings;
    Delegate<const Ref<Texture>&> onComplete;
    int skipFrames = 1;
  };

  void OnFrame();
  Ref<Texture> Shoot(const ShotTask& task);
  void PrepareCamera(const Transform& target, const PhotoSettings& settings);

  AUTHORED(Camera, _camera);
  std::deque<ShotTask> _shotTasks;
  Ref<RenderTexture> _rt;
  float _initialOrthoSize = 0;
  Ref<Material> _outlineMaterial, _backgroundMergeMaterial;
  LazyInjection<IWindowLooks> _windowLooks;
};

}  // namespace scene
