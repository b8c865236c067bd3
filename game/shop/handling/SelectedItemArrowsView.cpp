/*
 * Places four arrows around a footprint, colours them and lets them pulse once. Init must come
 * before StartAnimation, which animates from the positions that it finds.
 */
#include "game/shop/handling/SelectedItemArrowsView.h"

#include "engine/motion/Tweens.h"
#include "engine/render/Renderer.h"
#include "game/shop/grid/MapArithmetic.h"
#include "game/shop/scene/MapItemVisualSettings.h"

namespace shop {

void SelectedItemArrowsView::Init(Vector2 size, std::optional<Vector2> extendedSize) {
  constexpr float gap = 0.12f;
  float tile = MapArithmetic::tileMultiplicator();
  // Shifts the origin by half the current size, without the extension, so the added tiles extend
  // only towards positive x and z. With tiles of 1, a size of 2 by 1 and an extension of 1 by 0,
  // the origin is (-1, 0, -0.5) and the right arrow stands at x = 3.12 from there.
  transform().SetLocalPosition(Vector3(size.x, 0, size.y) * (-tile / 2));
  auto [width, depth] = (size + extendedSize.value_or(Vector2())) * tile;
  _left->SetLocalPosition({-gap, 0, depth / 2});
  _right->SetLocalPosition({width + gap, 0, depth / 2});
  _top->SetLocalPosition({width / 2, 0, depth + gap});
  _bottom->SetLocalPosition({width / 2, 0, -gap});
}

void SelectedItemArrowsView::SetColor(const Color& color) {
  for (const Ref<Renderer>& arrow : object().GetAllInChildren<Renderer>())
    arrow->properties().SetColor("_Color", color);
}

void SelectedItemArrowsView::StartAnimation() {
  const auto& motion = MapItemVisualSettings::Settings().mapItemArrowsAnimation;
  _sequence.Kill();
  _sequence = Sequence(this);
  auto pulse = [&](const Ref<Transform>& arrow, const Vector3& outwards) {
    // Read at the time of the call, so the arrows should be at rest then.
    Vector3 rest = arrow->localPosition();
    // Inserting at 0 makes all arrows move together, and each returns once upDuration has passed.
    _sequence.Insert(
        0,
        TweenLocalMove(arrow, rest + outwards * motion.interval, motion.upDuration).SetEase(motion.upCurve));
    _sequence.Insert(motion.upDuration,
                     TweenLocalMove(arrow, rest, motion.downDuration).SetEase(motion.downCurve));
  };
  pulse(_left, -Vector3::Right());
  pulse(_right, Vector3::Right());
  pulse(_top, Vector3::Forward());
  pulse(_bottom, -Vector3::Forward());
}

}  // namespace shop
