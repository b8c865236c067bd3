/*
 * Turns the graphics that WalkCanvases finds into one list of vertices, indices and draw calls.
 * Painter::Draw skips what can't be seen, chooses between a texture and the ShapePage, and appends
 * the mesh in screen coordinates; neighbours with equal settings share a draw call. Layouts must
 * be settled before the walk, because meshes and masks depend on the rectangles. Drawing can
 * change the ShapePage, so DrawCanvases repeats the whole pass until the page stays the same, at
 * most four times.
 */
#include "engine/ui/drawing/DrawingList.h"

#include <cmath>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/drawing/CanvasWalk.h"
#include "engine/ui/drawing/Shapes.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {

class Painter {
 public:
  explicit Painter(DrawingList& list) : _list(list) {}

  void Draw(const ShownGraphic& shown, float scale) {
    if (shown.alpha <= 0 || shown.clip.width <= 0 || shown.clip.height <= 0) return;
    Graphic& graphic = *shown.graphic;
    const UIMesh& mesh = graphic.GetMesh(scale);
    const Matrix& toWorld = graphic.transform().toWorld();
    if (mesh.indices.empty() || !Shows(graphic._meshBounds, toWorld, shown.clip)) return;

    Color look = graphic.tint().WithAlpha(graphic.tint().a * shown.alpha);
    // A null texture stands for the ShapePage. Meshes made of shapes use the page even if their
    // graphic has a texture.
    Ref<Texture> texture = mesh.usesShapes ? Ref<Texture>() : graphic.mainTexture();
    const Ref<Material>& material = graphic.material();
    static const ShaderProperty gray("_Gray"), flash("_Strength"), outline("_Outline");
    Begin({.shapes = texture ? nullptr : &TheShapes().page(),
           .texture = texture,
           .gray = material ? material->GetFloat(gray) : 0,
           .flash = material ? material->GetFloat(flash) : 0,
           .outline = texture && material ? material->GetFloat(outline) : 0,
           .clip = shown.clip});
    if (texture) return Add(mesh, toWorld, look, {}, {1, 1});
    // UVs on the ShapePage are in its pixels and become fractions here: on a page 512 pixels wide,
    // 128 becomes 0.25.
    Vector2 texel{1 / float(TheShapes().page().width), 1 / float(TheShapes().page().height)};
    if (mesh.usesShapes) return AddLetters(mesh, toWorld, look, texel);
    if (graphic.mainSprite()) return Add(graphic.GetStandIn(), toWorld, look, {}, texel);
    // A plain area has no picture. The scale of zero puts all its corners on the same white spot
    // of the page, so only the vertex colour shows.
    Add(mesh, toWorld, look, TheShapes().white() * texel, {});
  }

 private:
  static bool Shows(const Rect& bounds, const Matrix& toWorld, const Rect& clip) {
    // A shadow (Look::shadow) may be visible even if its graphic is outside `clip`.
    constexpr float edge = 60;
    // Compares the upright box around the transformed bounds with the clip. For a graphic of 100
    // by 40 that is turned by 90 degrees, `across` is 0 * 100 + 1 * 40 = 40, and `up` is 100.
    Vector3 middle = toWorld.Point(bounds.center());
    float across = std::abs(toWorld(0, 0)) * bounds.width + std::abs(toWorld(0, 1)) * bounds.height;
    float up = std::abs(toWorld(1, 0)) * bounds.width + std::abs(toWorld(1, 1)) * bounds.height;
    return middle.x + across / 2 + edge > clip.x && middle.x - across / 2 - edge < clip.xMax() &&
           middle.y + up / 2 + edge > clip.y && middle.y - up / 2 - edge < clip.yMax();
  }

  // Begins a new draw call, unless it would be the same as the last one.
  void Begin(DrawCall call) {
    // Compares with the last call only. Joining an earlier one would draw the graphic below those
    // that were listed in between.
    if (!_list.calls.empty()) {
      const DrawCall& last = _list.calls.back();
      if (last.shapes == call.shapes && last.texture == call.texture && last.gray == call.gray &&
          last.flash == call.flash && last.outline == call.outline && last.clip == call.clip)
        return;
    }
    _list.calls.push_back(std::move(call));
  }

  // Adds the mesh. Each UV becomes uvStart + uv * uvScale.
  void Add(const UIMesh& mesh, const Matrix& toWorld, const Color& look, Vector2 uvStart, Vector2 uvScale) {
    auto first = uint32_t(_list.vertices.size());
    _list.vertices.resize(first + mesh.vertices.size());
    bool tinted = look.r != 1 || look.g != 1 || look.b != 1 || look.a != 1;
    UIVertex* out = _list.vertices.data() + first;
    for (const UIVertex& vertex : mesh.vertices) {
      *out = vertex;
      out->position = toWorld.Point(vertex.position);
      if (tinted) out->color = Color(vertex.color) * look;
      out->uv = uvStart + vertex.uv * uvScale;
      ++out;
    }
    size_t index = _list.indices.size();
    _list.indices.resize(index + mesh.indices.size());
    // A mesh counts its vertices from 0, the list counts them from its beginning. If the list
    // already had 12 vertices, corner 2 becomes 14.
    for (uint32_t corner : mesh.indices) _list.indices[index++] = first + corner;
    // Refers to the last draw call, so Begin has to run before Add. By now `index` is past the
    // mesh's indices, hence the subtraction.
    _list.graphics.push_back({_list.calls.size() - 1, first, mesh.vertices.size(),
                              index - mesh.indices.size(), mesh.indices.size()});
  }

  // Adds a text. Unless it is rotated, moves the letters to whole pixels, so that they are sharp.
  void AddLetters(const UIMesh& mesh, const Matrix& toWorld, const Color& look, Vector2 texel) {
    size_t first = _list.vertices.size();
    Add(mesh, toWorld, look, {}, texel);
    // These entries of the matrix mix x and y. If one isn't 0, the letters are tilted, and whole
    // pixels wouldn't make them sharp.
    if (toWorld(0, 1) != 0 || toWorld(1, 0) != 0) return;
    // Each letter has four vertices in a row. All four move by the same amount, taken from the
    // first one, so the letter keeps its size: with its corner at x = 10.3, it moves by -0.3.
    for (size_t i = first; i + 3 < _list.vertices.size(); i += 4) {
      Vector3 corner = _list.vertices[i].position;
      Vector3 shift{std::round(corner.x) - corner.x, std::round(corner.y) - corner.y};
      for (size_t j = i; j < i + 4; ++j) _list.vertices[j].position += shift;
    }
  }

  DrawingList& _list;
};

const DrawingList& DrawCanvases() {
  SettleLayouts();
  // The same object is filled again on each call, which keeps the memory of its vectors but
  // overwrites the previous result.
  auto& list = ResettableSingleton<DrawingList>();
  std::vector<ShownCanvas> canvases = WalkCanvases();
  // New letters may enlarge or clear the ShapePage. Then the texture coordinates in the list are wrong, and
  // the list is built again. If the ShapePage is too small for all letters, some letters are drawn wrongly.
  const ShapePage& page = TheShapes().page();
  int height = 0;
  uint32_t generation = 0;
  // Compares the page with its state before the last pass. If letters enlarge it from 256 to 512
  // rows, UVs computed earlier in that pass were divided by 256, so another pass is needed. That
  // pass starts with the enlarged page, and the loop ends if nothing changes any more.
  for (int tries = 0; tries < 4 && (height != page.height || generation != TheShapes().generation());
       ++tries) {
    height = page.height;
    generation = TheShapes().generation();
    list.vertices.clear();
    list.indices.clear();
    list.calls.clear();
    list.graphics.clear();
    Painter painter(list);
    for (const ShownCanvas& canvas : canvases) {
      float scale = canvas.canvas->scaleFactor();
      for (const ShownGraphic& shown : canvas.graphics) painter.Draw(shown, scale);
    }
  }
  return list;
}

}  // namespace engine
