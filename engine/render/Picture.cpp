/*
 * Draws the cameras and canvases of a frame, but leaves out what looks the same as in the last
 * one. Draw runs in the frame loop's draw phase: it sorts the cameras, raises onCamera for those
 * that work and writes down steps, to which Copy adds its own while the handlers run. LookAround
 * then collects the visible items, and fingerprints of scene and canvases are compared with the
 * stored ones before the card gets any work. Render, and Copy outside the handlers, go to the card
 * at once. Without a card nothing is drawn.
 */
#include "engine/render/Picture.h"

#include <algorithm>

#include "engine/device/Screen.h"
#include "engine/render/Fingerprint.h"
#include "engine/render/GraphicsCard.h"
#include "engine/render/Renderer.h"
#include "engine/render/Shown.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Palette.h"
#include "libs/base/PerRun.h"

namespace engine {

Picture& ThePicture() { return PerRun<Picture>(); }
Shown& TheShown() { return PerRun<Shown>(); }

// What one frame draws, one step after the other. It is written down first, to see whether anything changed.
struct Picture::Frame {
  struct Step {
    Ref<Camera> camera;  // draws the scene
    Ref<Texture> from;   // or else this is copied
    Ref<RenderTexture> to;
    Color tint;
    // Of the scene:
    SceneView view;
    // The step's range in `items`, the one list that the steps share.
    size_t firstItem = 0, itemCount = 0;
  };
  std::vector<Step> steps;
  std::vector<SceneItem> items;
  Fingerprint lastScene, lastCanvases;

  // From here to the end of the frame no code of the game runs, so nothing of it can vanish.
  void LookAround(const SceneLight& light);
  Fingerprint GetFingerprint() const;
  static Fingerprint GetFingerprint(const DrawingList& canvases);
  void Draw(GraphicsCard& card);

 private:
  void AddItems(const Camera& camera, const Matrix& toClip);
  void AddItems(Renderer& renderer, const Mesh& mesh);
};

// ---- what there is to see

void Picture::Frame::LookAround(const SceneLight& light) {
  // The steps stay, since they were written down before this call; their items are collected anew.
  items.clear();
  for (Step& step : steps) {
    if (!step.camera) continue;
    const Camera& camera = *step.camera;
    step.view = {.target = camera.targetTexture().get(),
                 .size = camera.pixelSize(),
                 .clear = camera.clear(),
                 .background = camera.backgroundColor(),
                 .toClip = camera.projection() * camera.worldToCamera(),
                 .light = light};
    step.firstItem = items.size();
    AddItems(camera, step.view.toClip);
    step.itemCount = items.size() - step.firstItem;
  }
}

void Picture::Frame::AddItems(const Camera& camera, const Matrix& toClip) {
  // Such a camera keeps its step and its view, but draws no items of the scene.
  if (camera.seesCanvases()) return;
  std::array<Plane, 6> planes = FrustumPlanes(toClip);
  for (Renderer* renderer : TheShown().renderers) {
    // Bit n of the mask stands for layer n: a mask of 32 shows layer 5, because 32 >> 5 is 1.
    if (!(camera.cullingMask() >> renderer->object().layer() & 1)) continue;
    Ref<Mesh> mesh = renderer->shownMesh();
    if (mesh && IsInside(planes, renderer->bounds())) AddItems(*renderer, *mesh);
  }
}

void Picture::Frame::AddItems(Renderer& renderer, const Mesh& mesh) {
  static const ShaderProperty color("_Color"), picture("_MainTex");
  const ShaderValues& own = renderer.properties();
  const std::vector<Ref<Material>>& materials = renderer.sharedMaterials();
  for (int part = 0; part < mesh.partCount(); ++part) {
    SceneItem item{.mesh = &mesh, .part = part, .place = renderer.transform().toWorld()};
    // Parts beyond the last material use the last one: with two materials, parts 0, 1 and 2 get
    // materials 0, 1 and 1.
    const Material* material =
        materials.empty() ? nullptr : materials[std::min(size_t(part), materials.size() - 1)].get();
    // The renderer's own colour and texture win over the material's. Without a material the
    // object's name decides the colour, so the object still shows up.
    if (own.Has(color))
      item.color = own.GetColor(color);
    else
      item.color = material ? Color32(material->color()) : palette::ColorOfName(renderer.object().name());
    if (own.Has(picture))
      item.texture = own.GetTexture(picture).get();
    else if (material)
      item.texture = material->mainTexture().get();
    // An item with alpha 0 is left out of the fingerprint as well, so moving it doesn't cause a
    // new drawing.
    if (item.color.a > 0) items.push_back(item);
  }
}

static void Add(Fingerprint& all, const Texture* texture) {
  all.Add(texture ? texture->id() : 0);
  all.Add(texture ? texture->version() : 0);
}

Fingerprint Picture::Frame::GetFingerprint() const {
  Fingerprint all;
  all.Add(TheScreen().size());
  for (const Step& step : steps) {
    Add(all, step.from.get());
    Add(all, step.to.get());
    all.Add(step.tint);
    Add(all, step.view.target);
    all.Add(step.view.size);
    all.Add(step.view.clear);
    all.Add(step.view.background);
    all.Add(step.view.toClip);
    all.Add(step.view.light);
    // The items follow below as one flat list. The counts tell 3 + 2 items from 2 + 3, when the
    // same five are spread differently over two cameras.
    all.Add(step.itemCount);
  }
  for (const SceneItem& item : items) {
    // Id and version stand for the whole geometry, so that the vertices needn't be read each
    // frame. A change that doesn't raise the version goes unnoticed.
    all.Add(item.mesh->id());
    all.Add(item.mesh->version());
    Add(all, item.texture);
    all.Add(item.part);
    all.Add(item.color);
    all.Add(item.place);
  }
  return all;
}

Fingerprint Picture::Frame::GetFingerprint(const DrawingList& canvases) {
  Fingerprint all;
  all.Add(canvases.vertices);
  all.Add(canvases.indices);
  for (const DrawCall& call : canvases.calls) {
    Add(all, call.texture.get());
    all.Add(call.shapes ? call.shapes->version : 0);
    // Of the material only "_Gray" counts. If canvases come to depend on another of its values,
    // that has to be added here.
    all.Add(call.material ? call.material->GetFloat("_Gray") : 0);
    all.Add(call.clip);
    all.Add(call.indexCount);
  }
  return all;
}

void Picture::Frame::Draw(GraphicsCard& card) {
  for (const Step& step : steps) {
    if (step.camera)
      card.DrawScene(step.view, std::span(items).subspan(step.firstItem, step.itemCount));
    else if (step.from)
      card.Copy(*step.from, step.to.get(), step.tint);
  }
}

// ---- the frame

Picture::Picture() : _frame(std::make_unique<Frame>()) {
  TheFrameLoop().at(FramePhase::draw).Add(this, &Picture::Draw);
}

// Defined here because the unique_ptr can delete a Frame only where that type is complete.
Picture::~Picture() = default;

void Picture::SetCard(std::unique_ptr<GraphicsCard> card) {
  _card = std::move(card);
  Refresh();
}

void Picture::Draw() {
  // The handlers below may add or remove cameras, so the loop runs over a list of its own. The
  // stable sort keeps cameras of equal depth in their order.
  std::vector<Ref<Camera>> cameras;
  for (Camera* camera : TheShown().cameras) cameras.push_back(camera);
  std::ranges::stable_sort(cameras, {}, [](const Ref<Camera>& camera) { return camera->depth(); });
  _frame->steps.clear();
  _inFrame = true;
  for (const Ref<Camera>& camera : cameras) {
    if (!camera || !camera->isWorking()) continue;
    // The event comes before the camera's step, so what its handlers copy is drawn before this
    // camera. A handler may also destroy the camera, hence the second check.
    onCamera.RaiseGuarded("camera", *camera);
    if (camera) _frame->steps.push_back({.camera = camera});
  }
  _inFrame = false;
  // The handlers have run even without a card. `_lost` and the fingerprints stay untouched until
  // there is one.
  if (!_card) return;

  // This has to stay before LookAround, after which no code of the game may run.
  const DrawingList& canvases = DrawCanvases();
  _frame->LookAround(light);
  // Canvases change more often than the scene behind them, which then needn't be drawn.
  Fingerprint scene = _frame->GetFingerprint(), front = Frame::GetFingerprint(canvases);
  // `_lost` forces a drawing even if the fingerprints agree. If only the canvases differ, the
  // scene is skipped and they alone are drawn; a new scene always brings the canvases with it,
  // since they lie in front.
  bool sceneMoves = _lost || scene != _frame->lastScene;
  _moving = sceneMoves || front != _frame->lastCanvases;
  _lost = false;
  _frame->lastScene = scene;
  _frame->lastCanvases = front;
  if (sceneMoves) {
    _card->Clear(palette::Table);
    _frame->Draw(*_card);
  }
  if (_moving) _card->DrawCanvases(canvases);
}

void Picture::Render(Camera& camera) {
  if (!_card) return;
  // A frame of its own leaves the steps being collected and the stored fingerprints alone, even
  // when a handler of onCamera calls this.
  Frame single;
  single.steps.push_back({.camera = &camera});
  single.LookAround(light);
  single.Draw(*_card);
  if (camera.targetTexture()) camera.targetTexture()->Changed();
}

void Picture::Copy(const Ref<Texture>& from, const Ref<RenderTexture>& to, const Ref<Material>& material) {
  if (!from || !_card) return;
  Frame::Step step{.from = from, .to = to, .tint = material ? material->color() : Color::White()};
  // During the handlers the copy has to wait its turn among the cameras' steps; drawn at once, it
  // would come before cameras that are due earlier.
  if (_inFrame) {
    _frame->steps.push_back(std::move(step));
  } else {
    _card->Copy(*from, to.get(), step.tint);
    if (to) to->Changed();
  }
}

bool Picture::Read(const Ref<RenderTexture>& from, Texture& into) {
  // The pixels go into memory that `into` already has, so a texture without data gives false.
  if (!_card || into.rawData().empty()) return false;
  _card->Read(from.get(), into);
  return true;
}

}  // namespace engine
