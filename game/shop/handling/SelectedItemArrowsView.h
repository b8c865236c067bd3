#pragma once

#include <optional>

#include "engine/Math.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "libs/base/Namespaces.h"

namespace shop {

// The four arrows around a piece of furniture that can be moved.
class SelectedItemArrowsView final : public Component {
 public:
  // `size` is the piece's size in tiles, `extendedSize` the number of tiles that the next level adds.
  void Init(Vector2 size, std::optional<Vector2> extendedSize);
  void SetColor(const Color& color);
  // Moves the arrows out and back, once.
  void StartAnimation();

 private:
  void Disabled() override { _sequence.Kill(); }

  AUTHORED(Transform, _left);
  AUTHORED(Transform, _right);
  AUTHORED(Transform, _top);
  AUTHORED(Transform, _bottom);
  Sequence _sequence;
};

}  // namespace shop
