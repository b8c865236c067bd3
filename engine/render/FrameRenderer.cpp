/*
 * Draws one frame in the draw phase of the frame loop. TellCameras lets the listeners of onCamera
 * act and fills the plan, the plan draws on the card, and the canvases follow. While the cameras
 * have their turn, Copy only adds to the plan; at other times it draws at once, as Render does.
 * Without a card, nothing is drawn.
 */
#include "engine/render/FrameRenderer.h"

#include <algorithm>

#include "engine/render/Mesh.h"
#include "engine/render/Shown.h"
#include "engine/render/gpu/FramePlan.h"
#include "engine/render/gpu/GpuRenderer.h"
#include "engine/scene/FrameLoop.h"
#include "engine/ui/Palette.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {
namespace {

// Gathers what the copy needs from the material and the global values. With any other shader name,
// only the material's colour counts.
CopyLook LookOf(const Material& material) {
  CopyLook look{.tint = material.color()};
  const ShaderGlobals& globals = TheShaderGlobals();
  // The material's own value takes precedence over the global one.
  auto holder = [&](ShaderProperty property) -> const ShaderValues& {
    return material.Has(property) ? static_cast<const ShaderValues&>(material) : globals;
  };
  auto color = [&](ShaderProperty property) {
    // A colour that is set nowhere counts as white, which leaves a tint as it is.
    return holder(property).Has(property) ? holder(property).GetColor(property) : Color::White();
  };
  if (material.shader() == "Blur") {
    look.effect = CopyLook::Effect::blur;
    look.tint = look.tint * color("_BlurTintColor");
    Vector4 step = holder("_PixelOffset").GetVector("_PixelOffset");
    look.step = {step.x, step.y};
  } else if (material.shader() == "Kawase") {
    look.effect = CopyLook::Effect::kawase;
    look.tint = look.tint * color("_BlurTintColor");
    Vector4 half = globals.GetVector("_HalfPixelSize");
    // The step grows with each iteration: 0, 1 and 2 give 1, 3 and 5 half pixels.
    look.step = Vector2{half.x, half.y} * (1 + 2 * globals.GetFloat("_KawaseFilterIteration"));
  } else if (material.shader() == "Outline") {
    look.effect = CopyLook::Effect::outline;
    look.first = color("_Color_Outer");
    look.step.x = globals.GetFloat("_Size_Outer");
  } else if (material.shader() == "Pattern") {
    look.effect = CopyLook::Effect::pattern;
    look.first = color("_ColorG");
    look.second = color("_ColorR");
    look.grading = globals.GetTexture("_BackTex") ? 1 : 0;
  } else if (material.shader() == "ImageEffects") {
    look.effect = CopyLook::Effect::finish;
    look.first = color("_BloomTint") * material.GetFloat("_BloomIntensity");
    look.second = color("_WinBloomTint") * material.GetFloat("_WinBloomIntensity");
    look.threshold = material.GetFloat("_BloomTreshold");
    // Cuts off the fraction but stays at 1 or more: 2.7 becomes 2, and 0.5 becomes 1 instead of 0.
    look.divisor = std::max(int(material.GetFloat("_BloomDownSample")), 1);
    look.grading = material.GetTexture("_LutTex") ? material.GetFloat("_LutContribution") : 0;
  }
  return look;
}

}  // namespace

FrameRenderer& TheFrameRenderer() { return ResettableSingleton<FrameRenderer>(); }
Shown& TheShown() { return ResettableSingleton<Shown>(); }

FrameRenderer::FrameRenderer() : _plan(std::make_unique<FramePlan>()) {
  TheFrameLoop().at(FramePhase::draw).Add(this, &FrameRenderer::Draw);
}

// Stands here because the header only declares FramePlan and GpuRenderer, and a unique_ptr needs
// the whole type to delete it.
FrameRenderer::~FrameRenderer() = default;

void FrameRenderer::SetCard(std::unique_ptr<GpuRenderer> card) {
  _card = std::move(card);
  // GameWindow::Show uses the card whenever isMoving() is true, so this must be false when the
  // card is taken away. Refresh then makes the first frame on a new card count as changed.
  _moving = false;
  Refresh();
  if (_card) onNewCard.Raise();
}

bool FrameRenderer::isDrawnByProcessor() const { return _card && _card->isProcessor(); }

// ---- the frame

void FrameRenderer::Draw() {
  // Comes before the check, so listeners of onCamera are called even in frames that aren't drawn.
  TellCameras();
  if (!_card || skipsFrames) return _plan->Skip();

  const DrawingList& canvases = DrawCanvases();
  _plan->LookAround(light);
  _plan->Draw(*_card);
  // If no camera draws on the screen, the screen gets a plain background.
  const SceneView table{.background = palette::Table};
  if (!_plan->reachesScreen()) _card->DrawScene(nullptr, {&table, 1});
  _moving = _card->DrawCanvases(canvases);
  if (_moving) _card->Tidy();
  // A call of Refresh makes just one frame count as changed.
  _moving |= std::exchange(_lost, false);
}

void FrameRenderer::TellCameras() {
  _plan->Clear();
  // The loop runs over a copy, because listeners may enable or disable cameras, which changes the
  // list in TheShown.
  _cameras.assign(TheShown().cameras.begin(), TheShown().cameras.end());
  // Cameras of equal depth stay in the order in which they were enabled.
  std::ranges::stable_sort(_cameras, {}, [](const Ref<Camera>& camera) { return camera->depth(); });
  _inTurn = true;
  for (const Ref<Camera>& camera : _cameras) {
    // A listener called for an earlier camera may have destroyed or disabled this one. After Raise
    // the reference is checked again for the same reason.
    if (!camera || !camera->isWorking()) continue;
    onCamera.Raise(*camera);
    // Some cameras neither see nor clear anything. They exist only for the listeners of onCamera.
    if (camera && (camera->cullingMask() || camera->clear() != CameraClear::nothing))
      _plan->AddCamera(camera);
  }
  _inTurn = false;
}

// ---- called by the game

void FrameRenderer::Render(Camera& camera) {
  if (!_card) return;
  // A plan of its own leaves the plan of the current frame untouched. onCamera isn't raised here.
  FramePlan plan;
  plan.AddCamera(&camera);
  plan.LookAround(light);
  plan.Draw(*_card);
}

void FrameRenderer::DrawMesh(const Ref<Mesh>& mesh, int part, const Ref<Material>& material,
                             std::span<const Matrix> places, const ShaderValues& properties, int layer) {
  if (_card && mesh) _plan->AddCrowd(mesh, part, material, properties, places, layer);
}

void FrameRenderer::Copy(const Ref<Texture>& from, const Ref<RenderTexture>& to,
                         const Ref<Material>& material) {
  if (!from || !_card) return;
  CopyLook look = material ? LookOf(*material) : CopyLook();
  Ref<Texture> guide;
  if (look.effect == CopyLook::Effect::finish) guide = material->GetTexture("_LutTex");
  if (look.effect == CopyLook::Effect::pattern) guide = TheShaderGlobals().GetTexture("_BackTex");
  // The camera is added to the plan after its listeners have run, so the copy comes before it.
  // Outside a camera's turn, null as the destination does nothing.
  if (_inTurn) return _plan->AddCopy(from, to, look, guide);
  if (to) _card->Copy(*from, to.get(), look, guide.get());
}

bool FrameRenderer::Read(const Ref<RenderTexture>& from, Texture& into) {
  if (!_card || into.rawData().empty()) return false;
  _card->Read(from.get(), into);
  return true;
}

}  // namespace engine
