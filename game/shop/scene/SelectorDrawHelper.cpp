/*
 * Builds the flat mesh that marks the floor below a selected piece of furniture. GenerateSelector
 * places the root, fits its collider and lists rectangles in local x and z, starting at a corner
 * of the piece. AddGrowth appends the border and fill of the tiles gained by an upgrade, and Build
 * turns the whole list into one mesh.
 */
#include "game/shop/scene/SelectorDrawHelper.h"

#include "engine/render/Renderer.h"
#include "engine/scene/Physics.h"
#include "engine/scene/SceneObject.h"
#include "game/shop/items/MapItemWrapper.h"
#include "game/shop/scene/MapItemVisualSettings.h"

namespace shop {
namespace {

// Marks the additional tiles that the furniture needs after its upgrade, with a pale fill and a border.
void AddGrowth(std::vector<QuadData>& quads, Vector2 size, Vector2 growth) {
  // The border is a sixth of a tile wide and lies inside the grown outline.
  float tile = MapArithmetic::tileMultiplicator(), line = tile / 6;
  auto [width, depth] = size * tile;
  auto [right, top] = (size + growth) * tile;
  auto square = [&](float x, float z) { quads.push_back({{x, z}, {x + line, z + line}}); };
  // The first texture coordinate counts tiles from `from` to `to`, so the pattern repeats per tile
  // instead of stretching. The sides are given in one direction round the outline: left side up,
  // top to the right, right side down, bottom to the left.
  auto alongZ = [&](Vector2 from, Vector2 to, float tiles) {
    quads.push_back({from, to, {}, {{{0, 1}, {tiles, 1}, {tiles, 1}, {0, 1}}}});
  };
  auto alongX = [&](Vector2 from, Vector2 to, float tiles) {
    quads.push_back({from, to, {}, {{{0, 1}, {0, 1}, {tiles, 1}, {tiles, 1}}}});
  };

  if (growth.y > 0) {
    alongZ({0, depth}, {line, top - line}, growth.y);
    square(0, top - line);
    alongX({line, top - line}, {right - line, top}, size.x + growth.x);
    // If the piece also grows in x, the block below draws the right side over its full height
    // instead.
    if (growth.x <= 0) {
      square(right - line, top - line);
      alongZ({right - line, top - line}, {right, depth}, growth.y);
    }
  }
  if (growth.x > 0) {
    if (growth.y <= 0) alongX({width, top - line}, {right - line, depth}, growth.x);
    square(right - line, top - line);
    alongZ({right - line, top - line}, {right, line}, size.y + growth.y);
    square(right - line, 0);
    alongX({right - line, line}, {width, 0}, growth.x);
  }
  Color fill =
      Color::White().WithAlpha(MapItemVisualSettings::Settings().selectedMapItemsColors.extensionAreaAlpha);
  // The two fills don't overlap, which would double their opacity. Growing from 2 by 1 to 3 by 2
  // tiles, the first covers the 3 tiles beyond the old depth and the second the 1 tile beside the
  // old area, less the border.
  if (growth.y > 0) quads.push_back({{line, depth}, {right - line, top - line}, fill});
  if (growth.x > 0) quads.push_back({{width, line}, {right - line, depth}, fill});
}

}  // namespace

void SelectorDrawHelper::GenerateSelector(Transform& selectorRoot, const MapItemWrapper& wrapper) {
  float tile = MapArithmetic::tileMultiplicator();
  auto [width, depth] = wrapper.size * tile;
  // Moves the root by half the size, so that quads starting at 0 are centred on the parent. A
  // piece of 2 by 1 tiles moves by -1 tile in x and -0.5 in z, plus the small offset.
  selectorRoot.SetLocalPosition(Vector3(-width / 2, -0.025f, -depth / 2) - Vector3::One() * (0.025f * tile));
  selectorRoot.SetLocalScale(Vector3::One());
  // The collider covers the present size without the growth, and keeps its height.
  if (Ref<BoxCollider> collider = selectorRoot.object().Get<BoxCollider>()) {
    collider->size = {width, collider->size.y, depth};
    collider->center = {width / 2, 0, depth / 2};
  }

  std::vector<QuadData> quads{{{}, {width, depth}}};
  if (std::optional<Vector2> growth = wrapper.GetSizeExtension()) AddGrowth(quads, wrapper.size, *growth);
  Build(quads, *selectorRoot.object().GetOrAdd<MeshFilter>()->mesh());
}

void SelectorDrawHelper::Build(std::span<const QuadData> quads, Mesh& mesh) {
  std::vector<Vector3> vertices;
  std::vector<Vector2> uvs;
  std::vector<Color> colors;
  std::vector<int> triangles;
  for (const auto& [from, to, color, corners] : quads) {
    // Must run before this quad's vertices are inserted, because the current count is its first
    // index: the second quad gets 4, 5, 6 and 4, 6, 7.
    for (int corner : {0, 1, 2, 0, 2, 3}) triangles.push_back(int(vertices.size()) + corner);
    vertices.insert(vertices.end(),
                    {{from.x, 0, from.y}, {from.x, 0, to.y}, {to.x, 0, to.y}, {to.x, 0, from.y}});
    uvs.insert(uvs.end(), corners.begin(), corners.end());
    colors.insert(colors.end(), 4, color);
  }
  // The old contents go first and the triangles come last, because they refer to the vertices by
  // index.
  mesh.Clear();
  mesh.SetVertices(std::move(vertices));
  mesh.SetUvs(std::move(uvs));
  mesh.SetColors(std::move(colors));
  mesh.SetTriangles(std::move(triangles));
}

}  // namespace shop
