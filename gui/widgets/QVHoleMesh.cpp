/*
 * Builds the mesh of a cover with a framed hole, and decides which touches such covers catch.
 * OnPopulateMesh calls AddCells twice: first for the sprite's frame around the hole, then for the
 * plain area between that frame and the edge. The setters here mark the mesh as outdated instead
 * of building it themselves. The touch checks don't use the mesh, but calculate from rectangles
 * and the sprite's pixels.
 */
#include "gui/widgets/QVHoleMesh.h"

#include <utility>

#include "engine/render/Texture.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/ScreenPoint.h"
#include "engine/ui/Sprite.h"
#include "gui/widgets/graphics/SpriteMesh.h"

namespace gui {
namespace {

// Pairs each of the 3 x 3 cells of `places` with the same cell of `uvs`. Without the centre, 8
// quads are added and cell (1, 1) stays open.
void AddCells(UIMesh& mesh, const Slices& places, const Slices& uvs, Color32 color, bool withCenter) {
  for (size_t x = 0; x < 3; ++x)
    for (size_t y = 0; y < 3; ++y)
      if (withCenter || x != 1 || y != 1) mesh.AddQuad(CellOf(places, x, y), color, CellOf(uvs, x, y));
}

}  // namespace

void QVHoleMesh::SetHolePositionAt(const Ref<RectTransform>& sourcePosition) {
  if (!sourcePosition) return;
  // The pivot is copied as well, because a position says where the pivot lies: with another pivot,
  // the same position would shift the hole.
  _holeRect->SetPivot(sourcePosition->pivot());
  _holeRect->SetSize(sourcePosition->size());
  _holeRect->transform().SetPosition(sourcePosition->transform().position());
  SetAllDirty();
}

void QVHoleMesh::SetFillCenter(bool fillCenter) {
  // std::exchange returns the old value, so the mesh is only rebuilt after a real change.
  if (std::exchange(_fillCenter, fillCenter) != fillCenter) SetVerticesDirty();
}

void QVHoleMesh::OnPopulateMesh(UIMesh& mesh) {
  Ref<Sprite> sprite = overrideSprite();
  // This comes before the check below, so that a sprite that gets its border here is drawn with
  // the hole.
  if (sprite && !sprite->hasBorder()) sprite->border = _border;
  if (type() == ImageType::simple || !sprite || !sprite->hasBorder() || !_holeRect)
    return Image::OnPopulateMesh(mesh);

  Rect hole = _holeRect->rect();
  // The hole's rectangle is relative to its own pivot. Adding the local position converts it to
  // the parent's coordinates: a left edge at -50 with an offset of 20 becomes -30.
  Vector2 offset = _holeRect->localPosition();
  Slices frame =
      SlicesOf(*sprite, {hole.x + offset.x, hole.y + offset.y, hole.width, hole.height}, pixelsPerUnit());
  AddCells(mesh, frame, SlicesAround(sprite->outerUV(), sprite->innerUV()), color(), _fillCenter);
  // The middle cell is now the whole frame from the first call, so it must stay empty here or it
  // would cover the hole.
  AddCells(mesh, SlicesAround(GetPixelAdjustedRect(), Rect::Between(frame[0], frame[3])), {}, color(), false);
}

bool QVHoleMesh::IsRaycastLocationValid(Vector2 screenPoint, const Ref<Camera>& eventCamera) {
  Ref<Sprite> sprite = overrideSprite();
  // In these cases the touch counts without a look at any pixel.
  if (_eventAlphaThreshold >= 1 || !sprite || !sprite->texture) return true;
  std::optional<Vector2> point = ScreenPointToLocal(rectTransform(), screenPoint, eventCamera);
  Rect rect = GetPixelAdjustedRect();
  if (!point || !rect.Contains(*point)) return false;
  // The point becomes a fraction of the rectangle, then a pixel of the sprite. With a left edge at
  // -50 and a width of 200, x = 50 gives 0.5, the middle of the sprite.
  Vector2 pixel = sprite->rect.At({(point->x - rect.x) / rect.width, (point->y - rect.y) / rect.height});
  return Color(sprite->texture->GetPixel(int(pixel.x), int(pixel.y))).a >= _eventAlphaThreshold;
}

bool QVNonDrawingGraphicWithHole::IsRaycastLocationValid(Vector2 screenPoint,
                                                         const Ref<Camera>& eventCamera) {
  // Without a hole, every touch is accepted.
  return !_hole || !IsInside(*_hole, screenPoint, eventCamera);
}

}  // namespace gui
