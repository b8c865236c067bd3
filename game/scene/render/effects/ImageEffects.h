#pragma once

#include "core/container/LazyInjection.h"
#include "game/scene/RKSetPostEffectCommand.h"
#include "game/scene/render/GlobalRenderSettings.h"
#include "game/scene/render/effects/Blurrer.h"
#include "libs/base/Routine.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace engine {
class Camera;
}

namespace scene {

// Shows the world through this camera until the ImageEffectsMode changes.
struct RKSetCustomCameraCommand : Command<"internal.effects.set_camera"> {
  Ref<Camera> camera;
};

// Draws the world to the screen, with bloom and colour correction. In `modeUI`, a window covers the world:
// the screen then shows a blurred still picture of it, so that the world isn't drawn in each frame. If the
// window shows 3D models, GetMainRT contains only these models, on a transparent background.
class ImageEffects final : public Component {
 public:
  MEMBER_ENUM(BlurTextureBakeState, int32_t, NotInBuffer = 0, WaitForBlur, Ready)

  static Ref<ImageEffects> instance();

  // When the size of the screen changes, these two textures are resized, not replaced.
  const Ref<RenderTexture>& GetMainRT() const { return _mainCameraRT; }
  const Ref<RenderTexture>& GetDownsampleRT() const { return _downsampleRt; }
  // The camera whose picture gets the effects.
  const Ref<Camera>& mainCamera() const { return _mainCamera; }
  const Ref<Camera>& previewCamera() const { return _previewCamera; }
  static constexpr bool isGammaColorSpace = true;

  // Shows the world without blur. With `clearCache`, also resizes the textures to fit the screen.
  void Initialize(bool clearCache);
  void LoadSceneSettings(const SceneImageEffectSettings& settings);
  void LoadSceneSettingDefault() { LoadSceneSettings({}); }
  // Blurs the picture in GetMainRT into GetDownsampleRT, which is shown behind windows.
  void InstantBakeToBackTexture();

 protected:
  void Created() override;
  void Enabled() override;
  void Disabled() override;
  void ApplicationFocus(bool focused) override;

 private:
  void OnSetPostEffect(const RKSetPostEffectCommand& command);
  void SetCustomCamera(const RKSetCustomCameraCommand& command);
  void Set3dMode();
  void SetUIMode();

  void FitTextures();
  void OnScreenChanged();
  void BlurAgain();
  void BakeIfWanted();
  void OnCamera(Camera& camera);
  void FinishPicture(const Camera& camera);
  void SetEffectValues(const Camera& camera);
  Routine RestoreLighting();

  AUTHORED(Camera, _shopCamera);
  AUTHORED(Camera, _previewCamera);
  // Draws nothing. The effects are applied when its turn comes, right after the main camera.
  AUTHORED(Camera, _imageEffectsCamera);
  SETTING(BlurSettings, _blurSettings);
  SETTING(LUTSettings, _lutSettings);
  SETTING(OutlineSettings, _outlineSettings);
  SETTING(BloomSettings, _bloomSettings);
  SceneImageEffectSettings _overrides;  // from the RenderSettings that were applied last

  ImageEffectsMode _lastMode = ImageEffectsMode::mode3d;
  BlurTextureBakeState _blurBakeState = BlurTextureBakeState::NotInBuffer;
  Ref<Camera> _mainCamera;
  Ref<RenderTexture> _drawnRT;  // what the cameras have drawn
  Ref<RenderTexture> _mainCameraRT, _downsampleRt;
  Ref<Material> _materialImgEff;
  Blurrer _blurrer;
  std::vector<Subscription> _whileEnabled;
  LazyInjection<IRKCommandDispatcher> _dispatcher;
};

}  // namespace scene
