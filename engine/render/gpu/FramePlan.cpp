/*
 * Collects the cameras, copies and crowds of a frame as a list of steps and then has the card
 * carry them out in the order in which they were added. LookAround fills in each camera's view and
 * appends the items it sees to _items, which all cameras share; a step only remembers its range
 * there. Draw turns these ranges into spans, so it must come after LookAround. Crowds last for one
 * frame: LookAround or Skip forgets them, whereas the steps stay until Clear.
 */
#include "engine/render/gpu/FramePlan.h"

#include <algorithm>
#include <utility>

#include "engine/render/Renderer.h"
#include "engine/render/Shown.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Palette.h"
#include "libs/base/Clock.h"

namespace engine {
namespace {

// Glowing objects near the camera are lamps, those farther away are scenery, such as the sky. Near means
// where the view is less than 2 * NearView high.
constexpr float NearView = 60;

// The sign of the determinant of the three axes. A scale of (-1, 1, 1) gives -1, so it mirrors;
// (-1, -1, 1) gives 1, because two mirrorings make a rotation.
bool Mirrors(const Matrix& matrix) {
  auto axis = [&matrix](int i) { return Vector3(matrix(0, i), matrix(1, i), matrix(2, i)); };
  return Dot(Cross(axis(0), axis(1)), axis(2)) < 0;
}

// Objects with the property "_Bends" are shifted the more, the farther they are from the camera. The global
// values "_CurveX" and "_CurveY" say how much.
const ShaderProperty& Bends() {
  static const ShaderProperty bends("_Bends");
  return bends;
}

// x and y are the strength of the bend. z isn't a strength but the camera's position, from which
// ShownBounds measures the depth.
Vector3 BendFor(const Camera& camera) {
  static const ShaderProperty x("_CurveX"), y("_CurveY");
  return {TheShaderGlobals().GetFloat(x), TheShaderGlobals().GetFloat(y), camera.transform().position().z};
}

// A global value sets the width of all outlines, as a fraction of the picture's width.
float OutlineWidthFor(const Camera& camera) {
  static const ShaderProperty size("_OutlineSizeX");
  return TheShaderGlobals().GetFloat(size) * camera.pixelSize().x;
}
Color OutlineColor() {
  static const ShaderProperty color("_OutlineColor");
  return TheShaderGlobals().GetColor(color);
}

// A point at depth d is shifted by bend * d * d, so a deep object is also stretched. At depth 10
// with a half size of 2, the centre moves by 100 times the bend and the far end by 144 times. The
// bounds must therefore reach 44 further on both sides, which is 2 * 2 * (20 + 2) = 88 in size.
// Without this, bent objects would vanish at the picture's border while still in view.
Bounds ShownBounds(Renderer& renderer, const Vector3& bend) {
  Bounds bounds = renderer.bounds();
  if (!renderer.properties().Has(Bends())) return bounds;
  const float depth = std::abs(bounds.center.z - bend.z), half = bounds.size.z / 2;
  bounds.center += Vector3(bend.x, bend.y) * (depth * depth);
  bounds.size += Vector3(std::abs(bend.x), std::abs(bend.y)) * (2 * half * (2 * depth + half));
  return bounds;
}

}  // namespace

// ---- the steps

void FramePlan::Clear() { _steps.clear(); }

// Without the old glances no camera counts as moving in the next frame that is shown.
void FramePlan::Skip() {
  ForgetCrowds();
  _glances.clear();
}

void FramePlan::AddCopy(const Ref<Texture>& from, const Ref<RenderTexture>& to, const CopyLook& look,
                        const Ref<Texture>& guide) {
  _steps.push_back({.from = from, .to = to, .copy = look, .guide = guide});
}

// Works out the look at once and copies the places, so the caller's span needn't outlive the call.
void FramePlan::AddCrowd(const Ref<Mesh>& mesh, int part, const Ref<Material>& material,
                         const ShaderValues& properties, std::span<const Matrix> places, int layer) {
  Look look = LookOf(properties, material.get(), *mesh, mesh->name());
  // The crowd keeps an index into _places, not a pointer, because the list may move when it grows.
  // The index is the list's size before the insertion, so the order of these two statements
  // matters.
  _crowds.push_back({mesh, part, layer, look, _places.size(), places.size()});
  _places.insert(_places.end(), places.begin(), places.end());
}

// ---- the visible objects

void FramePlan::LookAround(const SceneLight& light) {
  _items.clear();
  // Moving the old glances out also forgets the cameras that have no step in this frame.
  const auto before = std::exchange(_glances, {});
  for (Step& step : _steps) {
    if (!step.camera) continue;
    const Camera& camera = *step.camera;
    step.to = camera.targetTexture();
    // At depth w the view is 2 * w / projection(1, 1) high. So `pixel` is the height of one pixel
    // at w = 1, and the view is less than 2 * NearView high as long as w is below `lampReach`.
    step.view = {.clear = camera.clear(),
                 .background = camera.backgroundColor(),
                 .toClip = camera.projection() * camera.worldToCamera(),
                 .forward = camera.transform().forward(),
                 .bend = BendFor(camera),
                 .pixel = 2 / (camera.projection()(1, 1) * camera.pixelSize().y),
                 .outlineWidth = OutlineWidthFor(camera),
                 .outline = OutlineColor(),
                 .mirrored = Mirrors(camera.worldToCamera()),
                 .lampReach = camera.marksLamps() ? NearView * camera.projection()(1, 1) : 0,
                 .light = light};
    auto last = before.find(camera.id());
    const bool moved = last != before.end() && last->second.toClip.columns != step.view.toClip.columns;
    // A camera moves only if it changed in this frame and in the last one. If it turns in frames
    // 5, 6 and 7, this is true in 6 and 7; a single jump never sets it.
    step.view.moves = moved && last->second.moved;
    _glances[camera.id()] = {step.view.toClip, moved};
    step.firstItem = _items.size();
    // A camera that sees canvases gets no items, but its step stays and can still clear the
    // picture.
    if (!camera.seesCanvases()) AddItems(camera, step.view);
    step.itemCount = _items.size() - step.firstItem;
  }
  // Not earlier, because each camera in the loop goes through the crowds.
  ForgetCrowds();
}

void FramePlan::ForgetCrowds() {
  _crowds.clear();
  _places.clear();
}

void FramePlan::AddItems(const Camera& camera, const SceneView& view) {
  std::array<Plane, 6> planes = FrustumPlanes(view.toClip);
  auto sees = [&](int layer) { return camera.cullingMask() >> layer & 1; };
  const bool seesWater = sees(SceneObject::LayerNamed("Water"));
  for (Renderer* renderer : TheShown().renderers) {
    if (!sees(renderer->object().layer())) continue;
    Ref<Mesh> mesh = renderer->shownMesh();
    if (!mesh || !IsInside(planes, ShownBounds(*renderer, view.bend))) continue;
    // The items from here on belong to this renderer; AddReflection copies just these.
    const size_t firstItem = _items.size();
    AddItems(*renderer, *mesh);
    if (seesWater) AddReflection(*renderer, firstItem);
  }
  // Crowds are checked by layer only, not against the camera's planes.
  for (const Crowd& crowd : _crowds)
    if (sees(crowd.layer) && crowd.mesh && !crowd.mesh->triangles(crowd.part).empty()) AddItems(crowd);
}

// Parts without a material of their own take the last one: three parts with two materials use 0, 1
// and 1.
void FramePlan::AddItems(Renderer& renderer, const Mesh& mesh) {
  const std::vector<Ref<Material>>& materials = renderer.sharedMaterials();
  for (int part = 0; part < mesh.partCount(); ++part) {
    const Material* material =
        materials.empty() ? nullptr : materials[std::min(size_t(part), materials.size() - 1)].get();
    AddItem(mesh, part, LookOf(renderer.properties(), material, mesh, renderer.object().name()),
            renderer.transform().toWorld());
  }
}

// If the renderer is a wet floor, adds the reflection slightly above it.
void FramePlan::AddReflection(Renderer& renderer, size_t firstItem) {
  static const ShaderProperty reflection("_ReflectionTex");
  Ref<Texture> texture = renderer.properties().GetTexture(reflection);
  if (!texture) return;
  const Matrix above = Matrix::Placing(renderer.transform().up() * 0.005f, {}, Vector3::One());
  // `end` is fixed before the loop, or the reflections would be reflected again. The item is
  // copied first, because push_back may move the list.
  for (size_t i = firstItem, end = _items.size(); i < end; ++i) {
    SceneItem item = _items[i];
    item.texture = texture.get();
    item.mirrors = true;
    item.style = PartStyle::seeThrough;
    item.coat.color.a = 90;
    item.place = above * item.place;
    _items.push_back(item);
  }
}

void FramePlan::AddItems(const Crowd& crowd) {
  for (const Matrix& place : std::span(_places).subspan(crowd.firstPlace, crowd.placeCount))
    AddItem(*crowd.mesh, crowd.part, crowd.look, place);
}

// A colour that isn't opaque makes any part see-through, whatever the mesh says. With an alpha of
// 0 the part is left out.
void FramePlan::AddItem(const Mesh& mesh, int part, const Look& look, const Matrix& place) {
  PartStyle style = look.coat.color.a < 255 ? PartStyle::seeThrough : mesh.styleOf(part);
  // Mirrored triangles face the other way, so both sides are drawn.
  if (style != PartStyle::seeThrough && Mirrors(place)) style = PartStyle::twoSided;
  if (look.coat.color.a > 0) _items.push_back({&mesh, look.texture.get(), part, style, look.coat, place});
}

// The renderer's own properties override those of the material. If nothing gives a colour, it is computed
// from the object's name.
FramePlan::Look FramePlan::LookOf(const ShaderValues& properties, const Material* material, const Mesh& mesh,
                                  const std::string& name) {
  static const ShaderProperty color("_Color"), picture("_MainTex"), dye("_Recolor"), shift("_UvShift"),
      rim("_Rarity_RimColor"), light("_LightColor"), ambient("_AmbientColor");
  constexpr float columnsInPicture = 32;
  // If neither has the property, this returns `properties`, so Has is then false for the holder as
  // well.
  auto holder = [&](ShaderProperty property) -> const ShaderValues& {
    return material && !properties.Has(property) ? *material : properties;
  };
  Look look{{.dye = holder(dye).GetColor(dye), .rim = holder(rim).GetColor(rim)},
            holder(picture).GetTexture(picture)};
  Color paint;
  if (holder(color).Has(color))
    paint = holder(color).GetColor(color);
  else if (!material && !look.texture && mesh.finishes().empty())
    paint = palette::ColorOfName(name);
  // A renderer can have a light of its own that tints it. The light's alpha is its strength.
  if (Color own = properties.GetColor(light); own.a > 0) {
    // For a light (1, 0.5, 0) with alpha 0.5 and an ambient colour of 0.2 each, the tint is (0.7,
    // 0.45, 0.2). The limit of 1 keeps a strong light from brightening the paint.
    Color all = own * own.a + properties.GetColor(ambient);
    paint = paint * Color{Clamp01(all.r), Clamp01(all.g), Clamp01(all.b)};
  }
  look.coat.color = paint;
  static const ShaderProperty pulse("_PulseSelectionIntensity"), pulseSpeed("_PulseSelectionSpeed"),
      pulseColor("_PulseSelectionColor");
  if (float strength = properties.GetFloat(pulse); strength > 0) {
    // The sine lies between -1 and 1, so the rim's alpha swings between 0.5 and 2.5 times the
    // strength, but stops at 1. A strength of 0.4 gives 0.2 to 1.
    auto swing = float(std::sin(TheClock().time() * properties.GetFloat(pulseSpeed)));
    look.coat.rim = properties.GetColor(pulseColor).WithAlpha(Clamp01(strength * (1.5f + swing)));
  }
  if (!mesh.columns().empty())
    look.coat.column = mesh.columns()[size_t(std::lround(holder(shift).GetFloat(shift) * columnsInPicture)) %
                                      mesh.columns().size()];
  // This alpha isn't part of the colour: it tells whether the object bends. It must be set after
  // the column, which would overwrite it.
  look.coat.column.a = properties.Has(Bends()) ? 255 : 0;
  return look;
}

// ---- drawing

bool FramePlan::reachesScreen() const {
  // Holds only after LookAround, which sets the target of the camera steps. Before that, each
  // camera seems to draw on the screen.
  return std::ranges::any_of(_steps, [](const Step& step) { return !step.to; });
}

// Gathers neighbouring cameras with the same target into one call. If A clears the colour and B
// only the depth, they are drawn together; a third camera that clears the colour, or a copy in
// between, begins a new call.
void FramePlan::Draw(GpuRenderer& card) {
  std::vector<SceneView> views;
  for (auto step = _steps.begin(); step != _steps.end(); ++step) {
    if (step->from) card.Copy(*step->from, step->to.get(), step->copy, step->guide.get());
    if (!step->camera) continue;
    views.push_back(step->view);
    views.back().items = std::span(_items).subspan(step->firstItem, step->itemCount);
    // If the next camera adds to the same picture, both views are drawn together.
    auto next = step + 1;
    if (next != _steps.end() && next->camera && next->to == step->to &&
        next->view.clear != CameraClear::color)
      continue;
    card.DrawScene(step->to.get(), views);
    views.clear();
  }
}

}  // namespace engine
