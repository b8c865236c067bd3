/*
 * Collects triangles as vertices and indices into them. Indices count from the start of the vertex
 * list, so new shapes are appended and both lists are cleared together.
 */
#include "engine/ui/UIMesh.h"

#include <algorithm>
#include <cmath>
#include <iterator>

#include "engine/ui/RectAround.h"

namespace engine {

Color32::Color32(const Color& color) {
  // Clamping comes first because a byte would wrap around: 1.2 would give 306, stored as 50.
  auto byte = [](float part) { return uint8_t(std::lrint(Clamp01(part) * 255)); };
  *this = {byte(color.r), byte(color.g), byte(color.b), byte(color.a)};
}

void UIMesh::AddQuad(const Rect& place, Color32 color, const Rect& uv) {
  auto first = uint32_t(vertices.size());
  const UIVertex corners[] = {{{place.x, place.y}, color, {uv.x, uv.y}, {}},
                              {{place.x, place.yMax()}, color, {uv.x, uv.yMax()}, {}},
                              {{place.xMax(), place.yMax()}, color, {uv.xMax(), uv.yMax()}, {}},
                              {{place.xMax(), place.y}, color, {uv.xMax(), uv.y}, {}}};
  vertices.insert(vertices.end(), std::begin(corners), std::end(corners));
  // Two triangles share a diagonal: after 4 earlier vertices, the indices are 4, 5, 6 and 6, 7, 4.
  indices.insert(indices.end(), {first, first + 1, first + 2, first + 2, first + 3, first});
}

void UIMesh::Clear() {
  vertices.clear();
  indices.clear();
  usesShapes = false;
}

Rect UIMesh::bounds() const { return vertices.empty() ? Rect() : RectAround(vertices, &UIVertex::position); }

}  // namespace engine
