/*
 * Builds one mesh with the grid lines of a floor and shows it while the floor's material has the
 * grid keyword. ShopBuilderScreenBase changes that keyword without telling the grid, so LateFrame
 * checks it each frame.
 */
#include "gui/shop/screen/FloorGrid.h"

#include "engine/scene/SceneObject.h"
#include "game/scene/render/GlobalRenderSettings.h"
#include "game/scene/render/RenderConstants.h"
#include "game/scene/render/ShaderProperies.h"
#include "game/shop/scene/SelectorDrawHelper.h"

namespace shop_gui {

void FloorGrid::Created() {
  if (_ownerSceneType != SceneType::Default)
    _floorMaterial = scene::RenderConstants::settings().GetFloorMaterial(_ownerSceneType);
}

void FloorGrid::Init(std::span<const SurfaceItemOnGrid> pieces, Ref<Material> floorMaterial) {
  _floorMaterial = std::move(floorMaterial);
  float tile = MapArithmetic::tileMultiplicator(), line = tile / 16;
  std::vector<QuadData> quads;
  for (const SurfaceItemOnGrid& piece : pieces) {
    // The first map position is the corner from which the piece extends by `size`.
    Vector2 from = piece.mapPositions.front().visualPosition(), to = from + Vector2(piece.size);
    // With a tile of 1, a line is 0.0625 wide. A piece 3 wide from 0 gets lines at 0, 1 and 2; 3
    // isn't below 2.9375, so the far edge stays free even if `x` has a small rounding error.
    for (float x = from.x; x < to.x - line; x += tile) quads.push_back({{x, from.y}, {x + line, to.y}});
    for (float z = from.y; z < to.y - line; z += tile) quads.push_back({{from.x, z}, {to.x, z + line}});
  }
  SelectorDrawHelper::Build(quads, *_lines->object().GetOrAdd<MeshFilter>()->mesh());
  _lines->properties().SetColor("_Color", _color);
}

void FloorGrid::LateFrame() {
  _lines->SetEnabled(_floorMaterial && _floorMaterial->IsKeywordEnabled(scene::ShaderProperies::Grid_key));
}

}  // namespace shop_gui
