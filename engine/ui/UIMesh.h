#pragma once

#include <cstdint>
#include <vector>

#include "engine/Math.h"

namespace engine {

// A colour as bytes, for meshes.
struct Color32 {
  uint8_t r = 255, g = 255, b = 255, a = 255;

  Color32() = default;
  constexpr Color32(uint8_t r, uint8_t g, uint8_t b, uint8_t a = 255) : r(r), g(g), b(b), a(a) {}
  Color32(const Color& color);
  operator Color() const { return Color{r / 255.0f, g / 255.0f, b / 255.0f, a / 255.0f}; }
  bool operator==(const Color32&) const = default;
};

struct UIVertex {
  Vector3 position;  // relative to the graphic's pivot
  Color32 color;
  // In `uv`, (0, 0) is the texture's lower left corner. uv1.y, from 0 to 1, brightens an icon's outline.
  Vector2 uv, uv1;
};

// The shape of a graphic, made of triangles.
class UIMesh {
 public:
  void AddVertex(const UIVertex& vertex) { vertices.push_back(vertex); }
  void AddVertex(const Vector3& position, Color32 color, Vector2 uv) {
    vertices.push_back({position, color, uv, {}});
  }
  void AddTriangle(int a, int b, int c) {
    indices.insert(indices.end(), {uint32_t(a), uint32_t(b), uint32_t(c)});
  }
  // Adds a rectangle with the part `uv` of the texture. Its vertices run clockwise from the lower left.
  void AddQuad(const Rect& place, Color32 color, const Rect& uv);
  int vertexCount() const { return int(vertices.size()); }
  void Clear();
  Rect bounds() const;

  // Whether the UVs are pixels in the ShapePage (drawing/DrawingList.h), not coordinates from 0 to 1 in the
  // graphic's texture.
  bool usesShapes = false;
  std::vector<UIVertex> vertices;
  std::vector<uint32_t> indices;  // three for each triangle
};

}  // namespace engine
