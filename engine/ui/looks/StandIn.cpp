#include "engine/ui/looks/StandIn.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/render/Material.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/looks/Icons.h"
#include "engine/ui/looks/Theme.h"
#include "engine/ui/looks/Tiles.h"

namespace engine {
namespace {

// Adds what replaces the whole sprite: a look, an icon, or a tile with its name. Returns how many vertices
// form an icon's outline.
size_t AddWhole(UIMesh& out, const std::string& sprite, const Rect& place, float outline, float scale) {
  if (const Look* look = TheTheme().LookOf(sprite)) {
    AddLook(out, *look, place, scale);
    return 0;
  }
  const Icons::Icon* icon = TheIcons().Find(sprite);
  if (!icon) {
    AddToken(out, sprite, place, scale);
    return 0;
  }
  float side = std::min(place.width, place.height) * Icons::Overhang;
  Rect square{place.center().x - side / 2, place.center().y - side / 2, side, side};
  if (outline > 0) out.AddQuad(square, Color32(), TheIcons().Draw(*icon, side * scale, outline));
  out.AddQuad(square, Color32(), TheIcons().Draw(*icon, side * scale));
  return outline > 0 ? 4 : 0;
}

float Cross(Vector2 a, Vector2 b) { return a.x * b.y - a.y * b.x; }

// A triangle of a mesh, which shows a part of the drawing that replaces a sprite. `inWhole` are the points of
// this drawing at the triangle's corners.
struct Window {
  std::array<UIVertex, 3> corners;
  std::array<Vector2, 3> inWhole;

  float area() const { return Cross(inWhole[1] - inWhole[0], inWhole[2] - inWhole[0]); }
  // How near a point is to a corner: 1 at the corner, 0 on the opposite side, below 0 beyond it.
  float Share(size_t corner, const UIVertex& vertex) const {
    Vector2 point(vertex.position);
    return Cross(inWhole[(corner + 1) % 3] - point, inWhole[(corner + 2) % 3] - point) / area();
  }

  std::vector<UIVertex> Cut(std::vector<UIVertex> shape) const {
    for (size_t corner = 0; corner < 3; ++corner) {
      std::vector<UIVertex> kept;
      for (size_t i = 0; i < shape.size(); ++i) {
        const UIVertex &from = shape[i], &to = shape[(i + 1) % shape.size()];
        float a = Share(corner, from), b = Share(corner, to);
        if (a >= 0) kept.push_back(from);
        if ((a >= 0) == (b >= 0)) continue;
        float part = a / (a - b);
        kept.push_back({Lerp(from.position, to.position, part),
                        Lerp(Color(from.color), Color(to.color), part), Lerp(from.uv, to.uv, part)});
      }
      shape = std::move(kept);
    }
    return shape;
  }

  // Moves a vertex of the drawing to where the triangle shows it, and applies the triangle's colour there.
  UIVertex Carried(const UIVertex& vertex) const {
    Vector3 position;
    Color tint = Color::Clear();
    for (size_t corner = 0; corner < 3; ++corner) {
      position += corners[corner].position * Share(corner, vertex);
      tint = tint + Color(corners[corner].color) * Share(corner, vertex);
    }
    return {position, Color(vertex.color) * tint, vertex.uv};
  }
};

// `whole` is the drawing that replaces the sprite, and covers `place`. Adds to `out` the part of it that each
// triangle of `mesh` shows.
void AddThrough(UIMesh& out, const UIMesh& mesh, const Rect& uv, const UIMesh& whole, const Rect& place) {
  for (size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
    Window window;
    for (size_t corner = 0; corner < 3; ++corner) {
      const UIVertex& vertex = window.corners[corner] = mesh.vertices[mesh.indices[i + corner]];
      window.inWhole[corner] = place.At({(vertex.uv.x - uv.x) / uv.width, (vertex.uv.y - uv.y) / uv.height});
    }
    if (std::abs(window.area()) < 1e-4f) continue;
    for (size_t j = 0; j + 2 < whole.indices.size(); j += 3) {
      auto vertex = [&](size_t corner) { return whole.vertices[whole.indices[j + corner]]; };
      std::vector<UIVertex> shape = window.Cut({vertex(0), vertex(1), vertex(2)});
      int first = out.vertexCount();
      for (const UIVertex& corner : shape) out.AddVertex(window.Carried(corner));
      for (int k = 2; k < int(shape.size()); ++k) out.AddTriangle(first, first + k - 1, first + k);
    }
  }
}

Rect UvBoundsOf(const UIMesh& mesh) {
  UIMesh flat;
  for (const UIVertex& vertex : mesh.vertices) flat.AddVertex(vertex.uv, {}, {});
  return flat.bounds();
}

// Whether the mesh consists of rectangles in one colour that together fill its bounds, as for pictures,
// frames and bars.
bool IsPlainArea(const UIMesh& mesh, const Rect& bounds) {
  float area = 0;
  for (size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
    auto corner = [&](size_t k) { return Vector2(mesh.vertices[mesh.indices[i + k]].position); };
    area += std::abs(Cross(corner(1) - corner(0), corner(2) - corner(0))) / 2;
  }
  auto sameColor = [&](const UIVertex& vertex) { return vertex.color == mesh.vertices[0].color; };
  return mesh.indices.size() * 2 == mesh.vertices.size() * 3 &&
         area > 0.999f * bounds.width * bounds.height && std::ranges::all_of(mesh.vertices, sameColor);
}

}  // namespace

bool HasStandIn(const std::string& sprite) { return TheTheme().LookOf(sprite) || TheIcons().Find(sprite); }

size_t MakeStandIn(UIMesh& out, const UIMesh& mesh, const Sprite& sprite, const Material* material,
                   float scale) {
  out.Clear();
  out.usesShapes = true;
  Rect bounds = mesh.bounds(), uv = sprite.outerUV(), used = UvBoundsOf(mesh);
  if (bounds.width <= 0 || bounds.height <= 0) return 0;
  float outline = material ? material->GetFloat("_Outline") : 0;

  // A half-filled bar shows half of its sprite. If the theme has a look for the sprite, this area shows the
  // whole look, with its round ends. Other sprites, such as icons, are cut off.
  bool showsAll = used.width > 0.999f * uv.width && used.height > 0.999f * uv.height;
  bool hasNoUvs = used.width <= 0 || used.height <= 0;
  if (hasNoUvs || (IsPlainArea(mesh, bounds) && (showsAll || TheTheme().LookOf(sprite.name())))) {
    size_t outlined = AddWhole(out, sprite.name(), bounds, outline, scale);
    Color tint = mesh.vertices[0].color;
    for (size_t i = 0; i < out.vertices.size(); ++i) {
      bool keepsColors = outlined > 0 && i >= outlined;
      out.vertices[i].color = Color(out.vertices[i].color) * (keepsColors ? Color().WithAlpha(tint.a) : tint);
    }
    return outlined;
  }

  Rect place{0, 0, bounds.width * uv.width / used.width, bounds.height * uv.height / used.height};
  UIMesh whole;
  size_t outlined = AddWhole(whole, sprite.name(), place, outline, scale);
  if (outlined == 0) {
    AddThrough(out, mesh, uv, whole, place);
    return 0;
  }
  UIMesh icon = whole, uncolored = mesh;
  whole.indices.resize(6);
  icon.indices.erase(icon.indices.begin(), icon.indices.begin() + 6);
  for (UIVertex& vertex : uncolored.vertices) vertex.color = {255, 255, 255, vertex.color.a};
  AddThrough(out, mesh, uv, whole, place);
  outlined = out.vertices.size();
  AddThrough(out, uncolored, uv, icon, place);
  return outlined;
}

}  // namespace engine
