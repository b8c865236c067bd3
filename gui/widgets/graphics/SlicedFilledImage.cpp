/*
 * Draws a nine-sliced sprite filled in one direction, and tests touches against the same slices.
 * The base class draws a sprite without borders itself and passes a bordered one to AddSlices.
 * SlicedFilledImage cuts the cells off at the fill line, while QVSlicedFilledImage makes the whole
 * shape shorter and keeps its end caps. Along picks the coordinate on the fill axis, so the same
 * code serves horizontal and vertical fills.
 */
#include "gui/widgets/graphics/SlicedFilledImage.h"

#include <algorithm>
#include <utility>

#include "engine/ui/ScreenPoint.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

// Converts a position in a nine-sliced rectangle to the sprite's pixel, along one axis. The borders are `low`
// and `high` in the rectangle, `lowPixels` and `highPixels` in the sprite. In the borders, a unit is a pixel.
float PixelOf(float at, float size, float low, float high, float pixels, float lowPixels, float highPixels) {
  if (at <= low) return at;
  // In a rectangle 200 wide with a sprite of 60 pixels, position 195 is pixel 55: the distance to
  // the far edge stays the same.
  if (size - at <= high) return at - (size - pixels);
  float middle = size - high - low;
  // With borders of 10 in that example, position 100 is halfway through the middle and gives pixel
  // 30.
  return Lerp(lowPixels, pixels - highPixels, middle > 0 ? Clamp01((at - low) / middle) : 0);
}

}  // namespace

void BaseSlicedFilledImage::SetFillDirection(FillDirection direction) {
  if (std::exchange(_fillDirection, direction) != direction) SetVerticesDirty();
}

void BaseSlicedFilledImage::SetFillCenter(bool fillCenter) {
  if (std::exchange(_fillCenter, fillCenter) != fillCenter) SetVerticesDirty();
}

void BaseSlicedFilledImage::SetPixelsPerUnitMultiplier(float multiplier) {
  _pixelsPerUnitMultiplier = std::max(0.01f, multiplier);
}

bool BaseSlicedFilledImage::hasBorder() const { return overrideSprite() && overrideSprite()->hasBorder(); }

float BaseSlicedFilledImage::GetPreferredSize(int axis) const {
  if (!hasBorder()) return Image::GetPreferredSize(axis);
  const Vector4& border = overrideSprite()->border;
  // Room for just the two borders: 12 and 12 pixels at 2 pixels per unit need 12 units.
  return (axis == 0 ? border.x + border.z : border.y + border.w) / pixelsPerUnit();
}

void BaseSlicedFilledImage::OnPopulateMesh(UIMesh& mesh) {
  const Ref<Sprite>& sprite = overrideSprite();
  if (!sprite) return Graphic::OnPopulateMesh(mesh);
  if (fillAmount() < 0.001f) return;
  Rect rect = GetPixelAdjustedRect();
  if (!hasBorder())
    return AddFilledQuad(mesh, WithoutPadding(*sprite, rect), sprite->outerUV(), fillAmount());
  AddSlices(mesh, SlicesOf(*sprite, rect, pixelsPerUnit()),
            SlicesAround(sprite->outerUV(), sprite->innerUV()));
}

void BaseSlicedFilledImage::AddFilledQuad(UIMesh& mesh, const Rect& place, const Rect& uv, float part) const {
  Vector2 from{0, 0}, to{1, 1};
  // A part of 0.25 keeps 0 to 0.25 forwards and 0.75 to 1 backwards. Place and texture are cut
  // alike, so the picture is cropped and not squeezed. AddSlices can pass a part above 1, which
  // draws the full quad.
  if (part < 1) (isBackward() ? Along(from) : Along(to)) = isBackward() ? 1 - part : part;
  mesh.AddQuad(Rect::Between(place.At(from), place.At(to)), color(), Rect::Between(uv.At(from), uv.At(to)));
}

bool BaseSlicedFilledImage::IsRaycastLocationValid(Vector2 screenPoint, const Ref<Camera>& eventCamera) {
  if (_alphaHitTestMinimumThreshold <= 0) return true;
  if (_alphaHitTestMinimumThreshold > 1) return false;
  const Ref<Sprite>& sprite = overrideSprite();
  if (!sprite) return true;
  std::optional<Vector2> local = ScreenPointToLocal(rectTransform(), screenPoint, eventCamera);
  if (!local) return false;

  Rect rect = GetPixelAdjustedRect();
  Slices slices = SlicesOf(*sprite, rect, pixelsPerUnit());
  Vector2 at = *local - rect.min(), low = slices[1] - rect.min(), high = rect.max() - slices[2];
  const Vector4& border = sprite->border;
  Vector2 point = TexturePointOf(
      *sprite, {PixelOf(at.x, rect.width, low.x, high.x, sprite->rect.width, border.x, border.z),
                PixelOf(at.y, rect.height, low.y, high.y, sprite->rect.height, border.y, border.w)});
  // Touches beyond the fill don't count: a point at 0.7 misses when the fill amount is 0.5.
  if (FillAt(point) > fillAmount()) return false;
  if (std::optional<float> alpha = AlphaAt(*sprite, point)) return *alpha >= _alphaHitTestMinimumThreshold;
  CustomLog::LogError(
      "Using alphaHitTestMinimumThreshold greater than 0 on Image whose sprite texture cannot be read. " +
      sprite->name() + " Also make sure to disable sprite packing for this sprite.");
  return true;
}

void SlicedFilledImage::AddSlices(UIMesh& mesh, Slices places, const Slices& uvs) const {
  float min = Along(places[0]), length = Along(places[3]) - min;
  // For a length of 200 with borders of 20, the lines lie at 0, 0.1, 0.9 and 1. Filled forwards to
  // 0.5, the first slice is drawn whole, the middle one gets (0.5 - 0.1) / 0.8 = 0.5 of itself,
  // and the last starts at 0.9 and is skipped.
  auto partAt = [&](size_t line) { return (Along(places[line]) - min) / (length > 0 ? length : 1); };
  for (size_t column = 0; column < 3; ++column)
    for (size_t row = 0; row < 3; ++row) {
      size_t line = isVertical() ? row : column;
      float start = isBackward() ? 1 - partAt(line + 1) : partAt(line);
      float span = partAt(line + 1) - partAt(line);
      if (!Draws(column, row) || start >= fillAmount()) continue;
      AddFilledQuad(mesh, CellOf(places, column, row), CellOf(uvs, column, row),
                    span > 0 ? (fillAmount() - start) / span : 1);
    }
}

float SlicedFilledImage::FillAt(Vector2 texturePoint) const {
  return isBackward() ? 1 - Along(texturePoint) : Along(texturePoint);
}

Vector2 QVSlicedFilledImage::activeSize() const {
  return overrideSprite() ? overrideSprite()->rect.size() : Vector2();
}

void QVSlicedFilledImage::AddSlices(UIMesh& mesh, Slices places, const Slices& allUvs) const {
  Rect rect = GetPixelAdjustedRect();
  Vector2 min = rect.min(), size = rect.size(), pixels = activeSize();
  // `caps` is the length of both borders together. At a size of 200 with borders of 20 it is 40;
  // filled forwards to 0.3, `empty` is 140, and the shape ends at 60 with its middle from 20 to
  // 40.
  float caps = Along(size) - (Along(places[2]) - Along(places[1])), empty = Along(size) * (1 - fillAmount());
  if (isBackward()) {
    Along(places[0]) += empty;
    Along(places[1]) += empty;
  } else {
    Along(places[2]) -= empty;
    Along(places[3]) = Lerp(Along(min), Along(places[3]), fillAmount());
  }

  Slices uvs = allUvs;
  float length = Along(places[3]) - Along(places[0]);
  // Filled to 0.1 in the same example, 20 units can't hold 40 units of caps. The inner lines then
  // meet halfway, and each cap keeps its outer 10 units. The texture is cropped by as many pixels,
  // so the caps aren't squeezed.
  bool isNarrow = Along(pixels) > 0 && length < caps;
  if (isNarrow) {
    Along(places[1]) = Along(places[2]) = Along(places[0]) + length / 2;
    Along(uvs[1]) = Along(uvs[0]) + length / 2 / Along(pixels);
    Along(uvs[2]) = Along(uvs[3]) - length / 2 / Along(pixels);
  }
  // The middle slice of a narrow shape has no length, so the step of 2 leaves it out.
  for (size_t along = 0; along < 3; along += isNarrow ? 2 : 1)
    for (size_t across = 0; across < 3; ++across) {
      size_t column = isVertical() ? across : along, row = isVertical() ? along : across;
      if (Draws(column, row)) mesh.AddQuad(CellOf(places, column, row), color(), CellOf(uvs, column, row));
    }
}

}  // namespace gui
