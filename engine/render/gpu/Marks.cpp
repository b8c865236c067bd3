#include "engine/render/gpu/Marks.h"

#include <cmath>

#include "engine/render/gpu/GpuRenderer.h"

namespace engine {
namespace {

std::vector<Fingerprint> LooksOf(std::span<const Mark> marks) {
  std::vector<Fingerprint> looks;
  for (const Mark& mark : marks) looks.push_back(mark.look);
  std::ranges::sort(looks);
  return looks;
}

}  // namespace

Region Difference(std::span<const Mark> before, std::span<const Mark> now) {
  Region changed;
  auto [first, second] = std::ranges::mismatch(before, now, {}, &Mark::look, &Mark::look);
  before = {first, before.end()};
  now = {second, now.end()};
  // Returns the looks of those `marks` that are also in `others`. Adds the pixels of all other marks to
  // `changed`.
  auto sift = [&changed](std::span<const Mark> marks, const std::vector<Fingerprint>& others) {
    std::vector<Fingerprint> common;
    for (const Mark& mark : marks)
      if (std::ranges::binary_search(others, mark.look))
        common.push_back(mark.look);
      else
        changed.Add(mark.pixels);
    return common;
  };
  if (sift(before, LooksOf(now)) == sift(now, LooksOf(before))) return changed;
  // The order has changed, so other objects may be in front now.
  for (std::span<const Mark> marks : {before, now})
    for (const Mark& mark : marks) changed.Add(mark.pixels);
  return changed;
}

// ---- the scene

Fingerprint LookOf(const SceneView& view) {
  Fingerprint look;
  look.Add(view.clear);
  look.Add(view.background);
  look.Add(view.toClip);
  look.Add(view.bend);
  look.Add(view.outlineWidth);
  look.Add(view.outline);
  look.Add(view.light);
  return look;
}

Fingerprint LookOf(const SceneItem& item) {
  Fingerprint look;
  look.Add(item.mesh->id());
  look.Add(item.mesh->version());
  look.Add(item.part);
  look.Add(item.coat);
  look.Add(item.place);
  return look;
}

PixelRect PixelsOf(const SceneItem& item, const SceneView& view, Vector2 size) {
  if (item.coat.column.a && (view.bend.x != 0 || view.bend.y != 0)) return Whole(size);
  const Bounds& bounds = item.mesh->bounds();
  const Matrix toClip = view.toClip * item.place;
  Vector2 low{1, 1}, high{-1, -1};
  for (int corner = 0; corner < 8; ++corner) {
    Vector3 side(corner & 1 ? 0.5f : -0.5f, corner & 2 ? 0.5f : -0.5f, corner & 4 ? 0.5f : -0.5f);
    Vector3 place = bounds.center + bounds.size * side;
    Vector4 seen = toClip * Vector4{place.x, place.y, place.z, 1};
    if (seen.w < 1e-3f) return Whole(size);  // a part of the mesh lies behind the camera
    low = {std::min(low.x, seen.x / seen.w), std::min(low.y, seen.y / seen.w)};
    high = {std::max(high.x, seen.x / seen.w), std::max(high.y, seen.y / seen.w)};
  }
  auto pixel = [](float part, float count) { return (std::clamp(part, -1.0f, 1.0f) + 1) * count / 2; };
  // Outlines are up to 5 pixels wide. But if the game sets a width, an outline can have twice that width,
  // because Coat::rim makes outlines wider.
  const float edge = item.style == PartStyle::outlined ? std::max(5.0f, 2 * view.outlineWidth) + 1 : 1;
  PixelRect reach{int(pixel(low.x, size.x) - edge), int(pixel(low.y, size.y) - edge),
                  int(pixel(high.x, size.x) + edge) + 1, int(pixel(high.y, size.y) + edge) + 1};
  return reach.Overlap(Whole(size));
}

// ---- canvases

Mark MarkOf(const DrawnGraphic& graphic, const DrawingList& list) {
  const DrawCall& call = list.calls[graphic.call];
  std::span vertices = std::span(list.vertices).subspan(graphic.firstVertex, graphic.vertexCount);
  Mark mark;
  mark.look.Add(call.shapes ? call.shapes->generation : 0);
  mark.look.Add(call.gray);
  mark.look.Add(call.flash);
  mark.look.Add(call.outline);
  mark.look.Add(call.clip);
  mark.look.AddAll(vertices);
  // Equal vertices and an equal number of indices mean the same triangles.
  mark.look.Add(graphic.indexCount);
  Vector2 low = call.clip.max(), high = call.clip.min();
  for (const UIVertex& vertex : vertices) {
    low = {std::min(low.x, vertex.position.x), std::min(low.y, vertex.position.y)};
    high = {std::max(high.x, vertex.position.x), std::max(high.y, vertex.position.y)};
  }
  const Rect reach = Rect::Between(low, high).Overlap(call.clip);
  mark.pixels = {int(std::floor(reach.x)), int(std::floor(reach.y)), int(std::ceil(reach.xMax())),
                 int(std::ceil(reach.yMax()))};
  mark.pixels = mark.pixels.Overlap(PixelsOf(call.clip));
  return mark;
}

PixelRect PixelsOf(const Rect& rect) {
  return {int(std::lround(rect.x)), int(std::lround(rect.y)), int(std::lround(rect.xMax())),
          int(std::lround(rect.yMax()))};
}

}  // namespace engine
