#include "gui/widgets/QVHoleMesh.h"

#include <algorithm>
#include <array>

#include "engine/render/Texture.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/ScreenPoint.h"
#include "engine/ui/Sprite.h"

namespace gui {
namespace {

// The four lines that cut a rectangle into nine, from its lower left corner to its upper right one.
using Grid = std::array<Vector2, 4>;

Grid Around(const Rect& outer, const Rect& inner) {
  return {outer.min(), inner.min(), inner.max(), outer.max()};
}

void AddCells(UIMesh& mesh, const Grid& places, const Grid& uvs, Color32 color, bool withCenter) {
  auto cell = [](const Grid& grid, size_t x, size_t y) {
    return Rect::Between({grid[x].x, grid[y].y}, {grid[x + 1].x, grid[y + 1].y});
  };
  for (size_t x = 0; x < 3; ++x)
    for (size_t y = 0; y < 3; ++y)
      if (withCenter || x != 1 || y != 1) mesh.AddQuad(cell(places, x, y), color, cell(uvs, x, y));
}

// Borders that have no room shrink.
Grid Frame9(const Rect& rect, const Sprite& sprite, float pixelsPerUnit) {
  Vector2 low = Vector2{sprite.border.x, sprite.border.y} / pixelsPerUnit;
  Vector2 high = Vector2{sprite.border.z, sprite.border.w} / pixelsPerUnit;
  auto share = [](float room, float needed) { return needed > room && needed > 0 ? room / needed : 1; };
  Vector2 fit{share(rect.width, low.x + high.x), share(rect.height, low.y + high.y)};
  return {rect.min() + Vector2{sprite.padding.x, sprite.padding.y} / pixelsPerUnit, rect.min() + low * fit,
          rect.max() - high * fit, rect.max() - Vector2{sprite.padding.z, sprite.padding.w} / pixelsPerUnit};
}

}  // namespace

void QVHoleMesh::SetHolePositionAt(const Ref<RectTransform>& sourcePosition) {
  if (!sourcePosition) return;
  _holeRect->SetPivot(sourcePosition->pivot());
  _holeRect->SetSize(sourcePosition->size());
  _holeRect->transform().SetPosition(sourcePosition->transform().position());
  SetAllDirty();
}

void QVHoleMesh::SetFillCenter(bool fillCenter) {
  if (std::exchange(_fillCenter, fillCenter) != fillCenter) SetVerticesDirty();
}

void QVHoleMesh::OnPopulateMesh(UIMesh& mesh) {
  Ref<Sprite> sprite = overrideSprite();
  if (sprite && !sprite->hasBorder()) sprite->border = _border;
  if (type() == ImageType::simple || !sprite || !sprite->hasBorder() || !_holeRect)
    return Image::OnPopulateMesh(mesh);

  Rect hole = _holeRect->rect();
  Vector2 offset = _holeRect->localPosition();
  Grid frame =
      Frame9({hole.x + offset.x, hole.y + offset.y, hole.width, hole.height}, *sprite, pixelsPerUnit());
  AddCells(mesh, frame, Around(sprite->outerUV(), sprite->innerUV()), color(), _fillCenter);
  AddCells(mesh, Around(GetPixelAdjustedRect(), Rect::Between(frame[0], frame[3])), {}, color(), false);
}

bool QVHoleMesh::IsRaycastLocationValid(Vector2 screenPoint, const Ref<Camera>& eventCamera) {
  Ref<Sprite> sprite = overrideSprite();
  if (_eventAlphaThreshold >= 1 || !sprite || !sprite->texture) return true;
  std::optional<Vector2> point = ScreenPointToLocal(rectTransform(), screenPoint, eventCamera);
  Rect rect = GetPixelAdjustedRect();
  if (!point || !rect.Contains(*point)) return false;
  Vector2 pixel = sprite->rect.At({(point->x - rect.x) / rect.width, (point->y - rect.y) / rect.height});
  return Color(sprite->texture->GetPixel(int(pixel.x), int(pixel.y))).a >= _eventAlphaThreshold;
}

bool QVNonDrawingGraphicWithHole::IsRaycastLocationValid(Vector2 screenPoint,
                                                         const Ref<Camera>& eventCamera) {
  return !_hole || !IsInside(*_hole, screenPoint, eventCamera);
}

}  // namespace gui
