/*
 * Draws a texture as two stacked quads, one in the plain colour and one blending into
 * `_fadeColor`. SetScreenOffset chooses the visible band of the texture, and SetNativeSize fits
 * the rectangle to that band.
 */
#include "gui/widgets/graphics/GradientRawImage.h"

#include "engine/render/Texture.h"
#include "libs/base/Numbers.h"

namespace gui {

void GradientRawImage::SetScreenOffset(float offset) {
  // With an offset of 0.4, a picture that fades at the bottom shows its upper 40% (y from 0.6 to
  // 1).
  SetUvRect({uvRect().x, _fadeTop ? 0 : 1 - offset, uvRect().width, offset});
}

void GradientRawImage::SetNativeSize() {
  if (!texture()) return;
  // With equal anchors, the size delta is the size itself.
  rectTransform().SetAnchorMax(rectTransform().anchorMin());
  rectTransform().SetSizeDelta({float(RoundToEven(uvRect().width * texture()->size().x)),
                                float(RoundToEven(uvRect().height * texture()->size().y))});
}

void GradientRawImage::OnPopulateMesh(UIMesh& mesh) {
  Rect place = GetPixelAdjustedRect();
  // At a height of 200 and an offset of 50, the split lies at 0.75.
  float split = place.height > 0 ? 1 - _gradientTopOffset / place.height : 0;
  auto add = [&](Vector2 part, bool fades) {
    mesh.AddVertex(place.At(part), fades ? _fadeColor : color(), uvRect().At(part));
  };
  add({0, 0}, !_fadeTop);
  add({0, split}, false);
  add({1, split}, false);
  add({1, 0}, !_fadeTop);
  add({0, 1}, _fadeTop);
  add({1, 1}, _fadeTop);
  mesh.indices = {0, 1, 2, 2, 3, 0, 1, 4, 5, 5, 2, 1};
}

}  // namespace gui
