/*
 * Turns sprites and textures into quads, nine-part frames or sectors. Image first finds the
 * rectangle that the sprite may fill, then OnPopulateMesh picks the shape by type. Positions and
 * UVs are cut by the same fractions, so a partly filled image is cropped and not squeezed. Setters
 * that change the look mark the graphic, and the mesh follows later.
 */
#include "engine/ui/Image.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/ui/Canvas.h"

namespace engine {

// ---- Image

void Image::SetSprite(const Ref<Sprite>& sprite) {
  if (_sprite == sprite) return;
  _sprite = sprite;
  SetAllDirty();
}

void Image::SetOverrideSprite(const Ref<Sprite>& sprite) {
  if (_overrideSprite == sprite) return;
  _overrideSprite = sprite;
  SetAllDirty();
}

Ref<Texture> Image::mainTexture() const {
  const Ref<Sprite>& shown = overrideSprite();
  return shown ? shown->texture : Ref<Texture>();
}

float Image::pixelsPerUnit() const {
  const Ref<Sprite>& shown = overrideSprite();
  Ref<Canvas> sheet = canvas();
  // A ratio, not a plain density: a sprite with 200 on a canvas with 100 gives 2, so 200 of its
  // pixels take up 100 units.
  return (shown ? shown->pixelsPerUnit : 100) / (sheet ? sheet->referencePixelsPerUnit() : 100);
}

void Image::SetNativeSize() {
  const Ref<Sprite>& shown = overrideSprite();
  if (!shown) return;
  // With both anchors in one place, the size delta is the whole size and no longer depends on the
  // parent.
  rectTransform().SetAnchorMax(rectTransform().anchorMin());
  rectTransform().SetSizeDelta(shown->rect.size() / pixelsPerUnit());
  SetAllDirty();
}

float Image::GetPreferredSize(int axis) const {
  const Ref<Sprite>& shown = overrideSprite();
  if (_keepsSize || !shown || !shown->texture) return -1;
  // A sliced sprite asks only for its borders, since its middle can shrink to nothing. Borders of
  // 12 and 12 at 2 pixels per unit give 12.
  Vector2 size = _type == ImageType::sliced
                     ? Vector2{shown->border.x + shown->border.z, shown->border.y + shown->border.w}
                     : shown->rect.size();
  return (axis == 0 ? size.x : size.y) / pixelsPerUnit();
}

// The part of the image's rectangle that the sprite's texture fills. The sprite's padding stays free, and
// with _preserveAspect the sprite isn't distorted.
Rect Image::DrawnRect(const Sprite& sprite) const {
  Rect all = GetPixelAdjustedRect();
  float width = sprite.rect.width, height = sprite.rect.height;
  // Both are divisors further down.
  if (width <= 0 || height <= 0) return all;
  if (_preserveAspect && all.width > 0 && all.height > 0) {
    Vector2 pivot = rectTransform().pivot();
    // A sprite of 200 x 100 in a square of 100 is too wide, so the height becomes 50. The pivot
    // shares out the free space: at 0.5, the rectangle moves up by 25.
    if (width / height > all.width / all.height) {
      float lower = all.width * height / width;
      all.y += (all.height - lower) * pivot.y;
      all.height = lower;
    } else {
      float narrower = all.height * width / height;
      all.x += (all.width - narrower) * pivot.x;
      all.width = narrower;
    }
  }
  const Vector4& cut = sprite.padding;
  // The padding counts in pixels of the whole sprite: 20 of 200 on the left moves that edge in by
  // 0.1 of the width.
  return Rect::Between(all.At({cut.x / width, cut.y / height}),
                       all.At({1 - cut.z / width, 1 - cut.w / height}));
}

void Image::OnPopulateMesh(UIMesh& mesh) {
  const Ref<Sprite>& shown = overrideSprite();
  Rect place = shown ? DrawnRect(*shown) : GetPixelAdjustedRect(),
       uv = shown ? shown->outerUV() : Rect{0, 0, 1, 1};
  // A sliced image whose sprite has no border goes on to the plain quad at the end.
  if (_type == ImageType::sliced && shown && shown->hasBorder()) return AddSlices(mesh, *shown, place);
  if (_type == ImageType::filled) {
    if (_fillAmount < 0.001f) return;
    if (_fillMethod == FillMethod::radial && _fillAmount < 1) return AddSector(mesh, place, uv);
    // A full radial image also arrives here and gets the whole rectangle. A horizontal fill of
    // 0.25 covers 0 to 0.25 of the width or, from the end, 0.75 to 1.
    Vector2 part = _fillMethod == FillMethod::horizontal ? Vector2{_fillAmount, 1}
                   : _fillMethod == FillMethod::vertical ? Vector2{1, _fillAmount}
                                                         : Vector2{1, 1};
    Vector2 from = _fillFromEnd ? Vector2{1, 1} - part : Vector2(), to = from + part;
    place = Rect::Between(place.At(from), place.At(to));
    uv = Rect::Between(uv.At(from), uv.At(to));
  }
  mesh.AddQuad(place, color(), uv);
}

void Image::AddSlices(UIMesh& mesh, const Sprite& sprite, const Rect& place) const {
  float perUnit = pixelsPerUnit();
  Vector2 low = Vector2{sprite.border.x, sprite.border.y} / perUnit;
  Vector2 high = Vector2{sprite.border.z, sprite.border.w} / perUnit;
  // Borders on opposite sides shrink if there is no room for both.
  if (float both = low.x + high.x; both > place.width) {
    // Borders of 30 and 10 in a width of 20 become 15 and 5, which leaves the middle column no
    // width.
    low.x *= place.width / both;
    high.x *= place.width / both;
  }
  if (float both = low.y + high.y; both > place.height) {
    low.y *= place.height / both;
    high.y *= place.height / both;
  }
  Rect outer = sprite.outerUV(), inner = sprite.innerUV();
  // Four lines each way bound nine cells. The UV lines stay at the sprite's borders even if the
  // drawn borders shrank, so the border's picture is scaled and not cut. Cells without width or
  // height are left out.
  const float x[4] = {place.x, place.x + low.x, place.xMax() - high.x, place.xMax()};
  const float y[4] = {place.y, place.y + low.y, place.yMax() - high.y, place.yMax()};
  const float u[4] = {outer.x, inner.x, inner.xMax(), outer.xMax()};
  const float v[4] = {outer.y, inner.y, inner.yMax(), outer.yMax()};
  for (int column = 0; column < 3; ++column)
    for (int row = 0; row < 3; ++row)
      if (x[column + 1] > x[column] && y[row + 1] > y[row])
        mesh.AddQuad(Rect::Between({x[column], y[row]}, {x[column + 1], y[row + 1]}), color(),
                     Rect::Between({u[column], v[row]}, {u[column + 1], v[row + 1]}));
}

// Adds the visible sector of a radial image as triangles around the middle. Odd eighths of a turn point to
// the rectangle's corners.
void Image::AddSector(UIMesh& mesh, const Rect& place, const Rect& uv) const {
  std::vector<float> turns{0, 0.125f, 0.375f, 0.625f, 0.875f};
  // With an amount of 0.3, the turns 0 and 0.125 stay and 0.3 is added: two triangles. Dropping
  // equal values, too, avoids a triangle without area.
  std::erase_if(turns, [this](float turn) { return turn >= _fillAmount; });
  turns.push_back(_fillAmount);
  auto add = [&](Vector2 part) { mesh.AddVertex(place.At(part), color(), uv.At(part)); };
  add({0.5f, 0.5f});
  for (float turn : turns) {
    // Turn 0 points up and the sector grows clockwise, as x is the sine and y the cosine: 0.25
    // points right. The minus sign reverses this.
    float angle = turn * 2 * std::numbers::pi_v<float> * (_fillFromEnd ? -1.0f : 1.0f);
    Vector2 way{std::sin(angle), std::cos(angle)};
    // Makes `way` so long that it ends on the edge, where x or y is 0.5 away from the middle.
    add(Vector2{0.5f, 0.5f} + way * (0.5f / std::max(std::abs(way.x), std::abs(way.y))));
  }
  // Vertex 0 is the middle and the edge starts at 1. These numbers hold only if the mesh was empty
  // before.
  for (int i = 1; i < int(turns.size()); ++i) mesh.AddTriangle(0, i, i + 1);
}

// ---- RawImage

void RawImage::SetTexture(const Ref<Texture>& texture) {
  if (_texture == texture) return;
  _texture = texture;
  SetVerticesDirty();
  SetMaterialDirty();
}

void RawImage::SetUvRect(const Rect& part) {
  if (_uvRect == part) return;
  // In texture coordinates: {0, 0, 0.5, 1} shows the left half, stretched over the whole
  // rectangle.
  _uvRect = part;
  SetVerticesDirty();
}

void RawImage::OnPopulateMesh(UIMesh& mesh) { mesh.AddQuad(GetPixelAdjustedRect(), color(), _uvRect); }

}  // namespace engine
