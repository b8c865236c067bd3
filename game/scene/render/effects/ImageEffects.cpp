/*
 * Turns what the cameras draw into the final picture, and keeps a blurred copy of the world for
 * window backgrounds. The cameras draw into _drawnRT, FinishPicture applies the effects and writes
 * _mainCameraRT, and a bake shrinks and blurs that into _downsampleRt. Commands switch between
 * mode3d, which shows _mainCameraRT, and modeUI, which shows the blur. _blurBakeState goes from
 * NotInBuffer to WaitForBlur when modeUI starts, and to Ready after the bake. Enabled has to run
 * first, because it makes the textures and subscribes to the events that drive the rest.
 */
#include "game/scene/render/effects/ImageEffects.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "engine/device/Screen.h"
#include "engine/motion/Routines.h"
#include "engine/render/Camera.h"
#include "engine/scene/FrameLoop.h"
#include "game/scene/render/RenderConstants.h"
#include "game/scene/render/ShaderProperies.h"
#include "libs/logging/CustomLog.h"

namespace scene {
namespace {

using Shader = ShaderProperies;
using Bake = ImageEffects::BlurTextureBakeState;

struct TheImageEffects {
  Ref<ImageEffects> instance;
};

// Resizes the same texture, because windows may be showing it.
void FitToScreen(Ref<RenderTexture>& texture, int divisor, const char* name) {
  // At least 1, so that a tiny screen doesn't give a texture without pixels.
  int width = std::max(TheScreen().width() / divisor, 1),
      height = std::max(TheScreen().height() / divisor, 1);
  if (texture)
    texture->Resize(width, height);
  else
    texture = RenderTexture::Create(width, height, name);
}

}  // namespace

Ref<ImageEffects> ImageEffects::instance() { return ResettableSingleton<TheImageEffects>().instance; }

void ImageEffects::Created() {
  // The first object stays; a later one disables and removes itself.
  if (!instance()) {
    ResettableSingleton<TheImageEffects>().instance = this;
    return;
  }
  CustomLog::LogWarning("singleton duplicate: ImageEffects");
  SetEnabled(false);
  Remove();
}

void ImageEffects::Enabled() {
  // Comes before the subscriptions, because their handlers use the textures unchecked.
  Initialize(false);
  _dispatcher->AddHandler(this, &ImageEffects::OnSetPostEffect);
  _dispatcher->AddHandler(this, &ImageEffects::SetCustomCamera);
  _whileEnabled.push_back(TheScreen().onChanged.Add([this] { OnScreenChanged(); }));
  _whileEnabled.push_back(TheFrameRenderer().onNewCard.Add([this] { BlurAgain(); }));
  _whileEnabled.push_back(TheFrameLoop().at(FramePhase::beforeDraw).Add([this] { BakeIfWanted(); }));
  _whileEnabled.push_back(TheFrameRenderer().onCamera.Add([this](Camera& camera) { OnCamera(camera); }));
}

void ImageEffects::Disabled() {
  // The events are dropped first, so that none reaches the textures destroyed below. The cameras
  // let go of their target for the same reason.
  _whileEnabled.clear();
  for (const Ref<Camera>& camera : {_shopCamera, _previewCamera})
    if (camera) camera->SetTargetTexture({});
  for (const Ref<RenderAsset>& made :
       std::initializer_list<Ref<RenderAsset>>{_drawnRT, _mainCameraRT, _downsampleRt, _materialImgEff})
    if (made) made->Destroy();
  if (Ref<IRKCommandDispatcher> dispatcher = _dispatcher.safeInstance()) {
    dispatcher->RemoveHandler<RKSetPostEffectCommand>();
    dispatcher->RemoveHandler<RKSetCustomCameraCommand>();
  }
}

void ImageEffects::Initialize(bool clearCache) {
  if (clearCache || !_mainCameraRT) FitTextures();
  _shopCamera->SetTargetTexture(_drawnRT);
  // Lamps are marked only if there is bloom, which needs a drawn texture apart from the finished
  // one.
  _shopCamera->SetMarksLamps(_drawnRT != _mainCameraRT);
  _previewCamera->SetTargetTexture(_drawnRT);
  // This camera draws no objects; OnCamera uses its turn to put out the finished picture.
  _imageEffectsCamera->SetCullingMask(0);
  _imageEffectsCamera->SetClear(CameraClear::nothing);
  if (!_materialImgEff) _materialImgEff = Material::Create("ImageEffects");
  constexpr std::string_view qualities[] = {Shader::ImgEffectQualityLow, Shader::ImgEffectQualityMid,
                                            Shader::ImgEffectQualityHigh};
  for (size_t i = 0; i < std::size(qualities); ++i)
    _materialImgEff->SetKeyword(qualities[i], i == size_t(_outlineSettings.outlineQuality));
  Set3dMode();
}

void ImageEffects::FitTextures() {
  FitToScreen(_mainCameraRT, 1, "Main Camera RT");
  // Without a graphics card there is no bloom, because it takes too long.
  if (TheFrameRenderer().isDrawnByProcessor())
    _drawnRT = _mainCameraRT;
  else
    FitToScreen(_drawnRT, 1, "Drawn RT");
  FitToScreen(_downsampleRt, int(_blurSettings.blurDownsample), "Downsample RT");
}

void ImageEffects::OnScreenChanged() {
  if (_mainCameraRT->size() == TheScreen().size()) return;
  FitTextures();
  BlurAgain();
}

void ImageEffects::BlurAgain() {
  // Only a finished blur is asked for anew: with NotInBuffer no window needs one, and WaitForBlur
  // is already pending.
  if (_blurBakeState == Bake::Ready) _blurBakeState = Bake::WaitForBlur;
}

void ImageEffects::LoadSceneSettings(const SceneImageEffectSettings& settings) { _overrides = settings; }

// ---- the modes `mode3d` and `modeUI`

void ImageEffects::OnSetPostEffect(const RKSetPostEffectCommand& command) {
  if (command.mode != _lastMode) {
    if (command.mode == ImageEffectsMode::modeUI)
      SetUIMode();
    else
      Set3dMode();
  }
}

void ImageEffects::Set3dMode() {
  _mainCamera = _shopCamera;
  _shopCamera->SetEnabled(true);
  _previewCamera->SetClear(CameraClear::depth);  // so that the preview's models are drawn over the world
  _blurBakeState = Bake::NotInBuffer;
  _lastMode = ImageEffectsMode::mode3d;
  RenderConstants::SetSceneMode();
}

// Leaves the shop camera and the world's light as they are, because BakeIfWanted still has to draw
// the world. It switches both afterwards.
void ImageEffects::SetUIMode() {
  _mainCamera = _previewCamera;
  _previewCamera->SetClear(CameraClear::color);
  if (_blurBakeState == Bake::NotInBuffer) _blurBakeState = Bake::WaitForBlur;
  _lastMode = ImageEffectsMode::modeUI;
}

void ImageEffects::SetCustomCamera(const RKSetCustomCameraCommand& command) {
  _shopCamera->SetEnabled(false);
  // This camera counts as the main one until the mode changes.
  _mainCamera = command.camera;
}

void ImageEffects::ApplicationFocus(bool focused) {
  if (focused) StartRoutine(this, RestoreLighting());
}

Routine ImageEffects::RestoreLighting() {
  // The mode is read after the wait, so a change during the frame counts.
  co_yield EndOfFrame;
  if (_lastMode == ImageEffectsMode::modeUI)
    RenderConstants::RestoreUIMode();
  else
    RenderConstants::RestoreSceneMode();
}

// ---- the blurred background

// Draws and blurs the world for a window's background. Doesn't wait for the next frame, because none is drawn
// while the game isn't visible.
void ImageEffects::BakeIfWanted() {
  if (_blurBakeState != Bake::WaitForBlur || !_shopCamera) return;
  // Uses the world's own light, because the present one may be for models in a window.
  SceneLight light = TheFrameRenderer().light;
  // Without a scene light the present one is used. Only the renderer's light is swapped, not the
  // whole preset, so it can be put back right after drawing.
  if (const RenderSettings* world = RenderConstants::sceneSettings())
    TheFrameRenderer().light = world->light();
  _shopCamera->Render();
  TheFrameRenderer().light = light;
  FinishPicture(*_shopCamera);

  InstantBakeToBackTexture();
  if (_lastMode != ImageEffectsMode::modeUI) return;
  // The blur now stands in for the world, which needn't be drawn any more, and the light is free
  // for the models in the window.
  _shopCamera->SetEnabled(false);
  RenderConstants::SetUIMode();
}

void ImageEffects::InstantBakeToBackTexture() {
  TheShaderGlobals().SetColor(Shader::BlurTintColor, _blurSettings.blurTint);
  // Blur needs three different textures, so two are borrowed. Blurring a small picture also
  // reaches further: at Downsample4x4, a kernel of 7 pixels covers 28 of the screen.
  Ref<RenderTexture> small = RenderTexture::Borrow(_downsampleRt->width(), _downsampleRt->height());
  Ref<RenderTexture> temp = RenderTexture::Borrow(small->width(), small->height());
  TheFrameRenderer().Copy(_mainCameraRT, small);
  _blurrer.Blur(_blurSettings.blurFilter, small, temp, _downsampleRt);
  small->GiveBack();
  temp->GiveBack();
  // In `mode3d` the blurred picture isn't marked as ready, so that the next window gets a new one.
  if (_lastMode == ImageEffectsMode::modeUI) _blurBakeState = Bake::Ready;
}

// ---- each frame

void ImageEffects::OnCamera(Camera& camera) {
  if (&camera != _imageEffectsCamera.get() || !_mainCamera) return;
  // One above the main camera, so that its picture is complete when this camera has its turn.
  camera.SetDepth(_mainCamera->depth() + 1);
  camera.SetFieldOfView(_mainCamera->fieldOfView());
  // If the main camera isn't working, _drawnRT holds nothing new, and the blurred picture takes
  // its place.
  if (_mainCamera->isWorking())
    FinishPicture(*_mainCamera);
  else
    TheFrameRenderer().Copy(_downsampleRt, _mainCameraRT);
  // The empty target is the screen. In modeUI the blurred world goes there, while the main
  // camera's picture stays in _mainCameraRT.
  TheFrameRenderer().Copy(_lastMode == ImageEffectsMode::modeUI ? _downsampleRt : _mainCameraRT, {});
}

void ImageEffects::FinishPicture(const Camera& camera) {
  // Shop and preview share one material, so its values are set anew before each copy.
  SetEffectValues(camera);
  TheFrameRenderer().Copy(_drawnRT, _mainCameraRT, _materialImgEff);
}

void ImageEffects::SetEffectValues(const Camera& camera) {
  Material& effect = *_materialImgEff;
  effect.SetKeyword("GAMMA_COLORSPACE", isGammaColorSpace);

  const OutlineSettings& outline = _outlineSettings;
  // The override counts only in modeUI; the world has its own width.
  float size = _lastMode == ImageEffectsMode::modeUI ? _overrides.previewOutlineSize.Or(outline.previewSize)
                                                     : outline.normalSize;
  // Size 2 on a screen of 1920 x 1080 gives a ratio of 1.778, an OutlineSizeX of 0.001125 and an
  // OutlineSizeY of about 0.00356.
  float ratio = TheScreen().size().x / TheScreen().size().y;
  // The engine draws outlines in OutlineColor, or in the colour of the object's rarity. OutlineColor1 to
  // OutlineColor4 have no effect.
  TheShaderGlobals().SetFloat(Shader::OutlineSizeX, size / ratio / 1000);
  TheShaderGlobals().SetColor(Shader::OutlineColor, outline.color);
  effect.SetFloat(Shader::OutlineSizeY, size * ratio / 1000);
  ShaderValues& values = effect;
  values.SetColor(Shader::OutlineColor1, outline.color1);
  values.SetColor(Shader::OutlineColor2, outline.color2);
  values.SetColor(Shader::OutlineColor3, outline.color3);
  values.SetColor(Shader::OutlineColor4, outline.color4);

  // The preset's value wins whenever its useOverride is set, even if it is 0.
  values.SetFloat(Shader::BloomTreshold, _overrides.bloomThreshold.Or(_bloomSettings.treshold));
  values.SetFloat(Shader::BloomIntensity, _overrides.bloomIntensity.Or(_bloomSettings.intensity));
  values.SetFloat("_BloomDownSample", float(_bloomSettings.bloomDownSample));
  values.SetColor(Shader::BloomTint, _bloomSettings.tint);
  // A picture from a camera that marks no lamps gets no window glow.
  values.SetFloat(Shader::WinBloomIntensity, camera.marksLamps() ? _bloomSettings.windowGlowIntensity : 0);
  values.SetColor(Shader::WinBloomTint, _bloomSettings.windowGlowTint);

  // Colour grading is on only if there is a LUT texture to read.
  effect.SetKeyword("COLOR_GRADING", bool(_lutSettings.texture));
  values.SetFloat(Shader::LutContribution, _overrides.lutContribution.Or(_lutSettings.contribution));
  values.SetTexture(Shader::LutTex, _lutSettings.texture);
}

}  // namespace scene
