#pragma once

#include <vector>

#include "engine/render/Material.h"
#include "engine/render/Texture.h"
#include "engine/scene/SceneObject.h"

namespace engine {
class Camera;
}

namespace scene {

// Makes its object a wet floor that mirrors the world. Other materials find the mirror image in the global
// shader value "_ReflectionTex".
class WetReflection final : public Component {
 public:
  struct ReflectionSettings {
    LayerMask renderLayers = AllLayers;
    float clipPlaneOffset = 0.01f;
    FIELDS(renderLayers, clipPlaneOffset)
  };
  SETTING(ReflectionSettings, reflection);

 protected:
  void Created() override;
  void Disabled() override;

 private:
  void OnCamera(Camera& source);
  void CreateCameraFor(Camera& source);

  SETTING(int32_t, _renderTextureWidth, 1024);
  SETTING(int32_t, _renderTextureHeight, 1024);
  Ref<RenderTexture> _reflectionTexture;
  Ref<Camera> _source, _reflectionCamera;
};

// A mirror between four corners. It shows what `_camera` sees.
class MirrorView final : public Component {
 protected:
  void Enabled() override;
  void Disabled() override;
  void Frame() override;

 private:
  AUTHORED(Camera, _camera);
  AUTHORED_LIST(Transform, _corners, 4);  // lower left, upper left, upper right, lower right
  SETTING(int32_t, _pxHeight, 256);
  Ref<RenderTexture> _cameraRT;
  Ref<Material> _mirrorMaterial;
};

}  // namespace scene
