/*
 * Draws chosen triangles of a sprite and decides which touches hit it. The same corners serve for
 * positions and texture coordinates, so a piece appears where it lies in the whole picture. The
 * touch test looks up the sprite's alpha and doesn't consult the triangles.
 */
#include "gui/widgets/graphics/ManualDrawnImage.h"

#include <algorithm>
#include <span>

#include "engine/ui/ScreenPoint.h"
#include "gui/widgets/graphics/SpriteMesh.h"
#include "libs/logging/CustomLog.h"

namespace gui {

void ManualDrawnImage::OnPopulateMesh(UIMesh& mesh) {
  const Ref<Sprite>& sprite = overrideSprite();
  if (!sprite) return Graphic::OnPopulateMesh(mesh);
  Rect place = DrawnRect(*sprite), uv = sprite->outerUV();
  for (Vector2 corner : _vertices) mesh.AddVertex(place.At(corner), color(), uv.At(corner));
  // A triangle with an index outside the vertices is left out whole; the others are still drawn.
  auto exists = [&](int32_t index) { return index >= 0 && index < mesh.vertexCount(); };
  for (size_t i = 0; i + 2 < _tris.size(); i += 3)
    if (std::ranges::all_of(std::span(&_tris[i], 3), exists))
      mesh.AddTriangle(_tris[i], _tris[i + 1], _tris[i + 2]);
}

bool ManualDrawnImage::IsRaycastLocationValid(Vector2 screenPoint, const Ref<Camera>& eventCamera) {
  const Ref<Sprite>& sprite = overrideSprite();
  Rect rect = GetPixelAdjustedRect();
  // The size check also protects the divisions below.
  if (_eventAlphaThreshold >= 1 || !sprite || rect.width <= 0 || rect.height <= 0) return true;
  Vector2 at = ScreenPointToLocal(rectTransform(), screenPoint, eventCamera).value_or(Vector2()) - rect.min();
  // In a rectangle 200 wide, a touch 50 from the left on a sprite of 100 pixels gives pixel 25.
  Vector2 pixel = Vector2{at.x / rect.width, at.y / rect.height} * sprite->rect.size();
  if (std::optional<float> alpha = AlphaAt(*sprite, TexturePointOf(*sprite, pixel)))
    return *alpha >= _eventAlphaThreshold;
  CustomLog::LogError(
      "Using clickAlphaThreshold lower than 1 on Image whose sprite texture cannot be read. " +
      sprite->name() + " Also make sure to disable sprite packing for this sprite.");
  return true;
}

}  // namespace gui
