/*
 * Evaluates gradients and multiplies them into the vertex colours of a mesh. Colour and opacity
 * have separate key lists, which At reads one by one and joins.
 */
#include "engine/ui/Gradient.h"

#include <algorithm>

namespace engine {
namespace {

template <class Key, class Value>
Value ValueAt(const std::vector<Key>& keys, Value Key::* value, float time, Value none) {
  if (keys.empty()) return none;
  // The search is for the first key after `time`, so in a sorted list the divisor below is above
  // 0, even with two keys at one time. Between keys at 0.2 and 0.6, a time of 0.3 gives 0.25.
  auto next = std::ranges::find_if(keys, [time](const Key& key) { return key.time > time; });
  if (next == keys.begin()) return keys.front().*value;
  if (next == keys.end()) return keys.back().*value;
  const Key& before = *(next - 1);
  return Lerp(before.*value, (*next).*value, (time - before.time) / (next->time - before.time));
}

}  // namespace

Color Gradient::At(float time) const {
  Color color = ValueAt(colorKeys, &ColorKey::color, time, Color::White());
  return color.WithAlpha(ValueAt(alphaKeys, &AlphaKey::alpha, time, 1.0f));
}

void GradientEffect::SetGradient(Gradient gradient) {
  _gradient = std::move(gradient);
  if (Ref<Graphic> beside = graphic()) beside->SetVerticesDirty();
}

void GradientEffect::ModifyMesh(UIMesh& mesh) {
  Rect area = mesh.bounds();
  for (UIVertex& vertex : mesh.vertices) {
    // The lower limit avoids a division by zero for a flat mesh.
    float part = _vertical ? (vertex.position.y - area.y) / std::max(area.height, 1e-6f)
                           : (vertex.position.x - area.x) / std::max(area.width, 1e-6f);
    vertex.color = Color(vertex.color) * _gradient.At(part);
  }
}

}  // namespace engine
