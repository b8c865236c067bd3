/*
 * Draws a picture on a given set of triangles and folds that shape over time. The controller
 * computes vertices and colours for a moment of the animation and marks the image as changed,
 * after which OnPopulateMesh builds the mesh from them. Each moment is computed from the
 * remembered unfolded shape, so the steps don't add up.
 */
#include "gui/dungeons/map/ManualRawImage.h"

#include "engine/motion/Tweens.h"
#include "libs/base/Numbers.h"

namespace dungeons_gui {

void ManualRawImage::OnPopulateMesh(UIMesh& mesh) {
  if (!texture()) return;
  // The picture's size is rounded to an even number of pixels. `share` is the part of the rounded
  // size that the picture itself fills.
  auto share = [](float pixels) {
    const auto whole = int(RoundToEven(pixels));
    // A width of 255 gives 255 / 256, an even one gives 1. Zero is caught to avoid dividing by it.
    return whole == 0 ? 1 : float(whole) / float(whole + (whole & 1));
  };
  const Vector2 pixels = texture()->size() * uvRect().size(), drawn{share(pixels.x), share(pixels.y)};
  const Rect place = rectTransform().rect();
  for (size_t i = 0; i < vertices.size(); ++i) {
    const Vector4& vertex = vertices[i];
    const Vector2 at = place.At(Vector2{vertex.x, vertex.y} * drawn);
    mesh.AddVertex({at.x, at.y, 0}, i < vColors.size() ? vColors[i] : Color::White(), {vertex.z, vertex.w});
  }
  for (size_t i = 0; i + 2 < _triangles.size(); i += 3)
    mesh.AddTriangle(_triangles[i], _triangles[i + 1], _triangles[i + 2]);
}

void MapAnimationController::ReadImageVertices() {
  // Call this only while the map is unfolded, or a folded shape becomes the base for all later
  // moments.
  _image = object().Get<ManualRawImage>();
  if (_image) _baseVertices = _image->vertices;
}

Tween MapAnimationController::StartAnimation() {
  return TweenValue(this, _from, 1, duration, [this](float time) { SetTime(time); }).SetEase(_ease);
}

void MapAnimationController::SetTime(float time) {
  if (!_image) ReadImageVertices();
  // If the number of vertices has changed, the remembered shape no longer fits and the image is
  // left alone.
  if (!_image || _image->vertices.size() != _baseVertices.size()) return;
  _image->vColors.resize(_baseVertices.size());
  for (size_t i = 0; i < _baseVertices.size(); ++i) {
    auto isIn = [i](const std::vector<int32_t>& indices) {
      return std::ranges::count(indices, int32_t(i)) > 0;
    };
    Vector4& vertex = _image->vertices[i] = _baseVertices[i];
    // Draws the vertices towards the middle line: at time 0.5 an x of 1 becomes 0.75, at time 0
    // all lie on 0.5.
    vertex.x = 0.5f + (vertex.x - 0.5f) * Clamp01(time);
    if (isIn(_topVertices)) vertex.y += (1 - time) * _topVertexOffset;
    _image->vColors[i] =
        isIn(_shadowVertices) ? Lerp(_defaultColor, _shadowColor, Clamp01(1 - time)) : _defaultColor;
  }
  _image->SetVerticesDirty();
}

}  // namespace dungeons_gui
