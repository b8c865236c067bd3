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

// The world is seen through this camera from now on, until the mode changes.
struct RKSetCustomCameraCommand : Command<"internal.effects.set_camera"> {
  Ref<Camera> camera;
};

// Draws the world to the screen. The pictures of the world's and the previews' cameras get bloom and colour
// correction on their way into the main texture. While a window asks for it, the world is a still, blurred
// picture, which costs nothing. The main texture then holds only the preview, on a transparent background,
// for the window to show.
class ImageEffects final : public Component {
 public:
  MEMBER_ENUM(BlurTextureBakeState, int32_t, NotInBuffer = 0, WaitForBlur, Ready)

  static Ref<ImageEffects> instance();

  // These textures are always the same objects; their size follows the screen's.
  const Ref<RenderTexture>& GetMainRT() const { return _mainCameraRT; }
  const Ref<RenderTexture>& GetDownsampleRT() const { return _downsampleRt; }
  // The effects are applied to the picture of this camera. Unused.
  const Ref<Camera>& mainCamera() const { return _mainCamera; }
  const Ref<Camera>& previewCamera() const { return _previewCamera; }
  static constexpr bool isGammaColorSpace = true;

  // Shows the world sharp. `clearCache` also resizes the textures.
  void Initialize(bool clearCache);
  void LoadSceneSettings(const SceneImageEffectSettings& settings);
  void LoadSceneSettingDefault() { LoadSceneSettings({}); }  // unused
  // Blurs the main texture's picture for the background.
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
  AUTHORED(Camera, _imageEffectsCamera);  // draws nothing; comes after the main camera
  SETTING(BlurSettings, _blurSettings);
  SETTING(LUTSettings, _lutSettings);
  SETTING(OutlineSettings, _outlineSettings);
  SETTING(BloomSettings, _bloomSettings);
  SceneImageEffectSettings _overrides;  // what the present light overrides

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
