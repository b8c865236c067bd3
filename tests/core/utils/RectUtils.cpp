/*
 * Checks rectangle arithmetic on hand-worked numbers, then checks on a real canvas which of two
 * elements is drawn over the other. The second test places four images in order and steps the
 * frame loop once before it asks.
 */
#include "core/utils/RectUtils.h"

#include <doctest/doctest.h>

#include "engine/device/Screen.h"
#include "engine/input/EventSystem.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"

using namespace core;
using namespace engine;

namespace {

TEST_CASE("rectangles intersect, unite and contain each other") {
  Rect a{0, 0, 4, 4}, b{2, 1, 4, 2}, touching{4, 0, 1, 1}, area;
  CHECK(Intersects(a, b, area));
  // x runs from 2 to min(4, 6) = 4 and y from 1 to min(4, 3) = 3, so the shared part is 2 by 2.
  CHECK(area == Rect{2, 1, 2, 2});
  CHECK_FALSE(Intersects(a, touching, area));
  // A shared edge is no overlap, and the area is emptied rather than left from the call before.
  CHECK(area == Rect());
  CHECK(RectUnion(a, b) == Rect{0, 0, 6, 4});
  CHECK(Contains(a, {1, 1, 2, 2}));
  CHECK_FALSE(Contains(a, a));
}

TEST_CASE("an element lies above those before it if they overlap") {
  TheScreen().SetSize(1000, 1000);
  SceneObject::Create("events")->Add<EventSystem>();
  Ref<SceneObject> canvas = SceneObject::Create("canvas");
  canvas->Add<Canvas>();
  auto place = [&](Rect rect) -> RectTransform& {
    RectTransform& element = SceneObject::Create("image", canvas)->Add<Image>()->rectTransform();
    element.SetAnchors({0, 0}, {0, 0});
    element.SetOffsets(rect.min(), rect.max());
    return element;
  };
  RectTransform &below = place({0, 0, 100, 100}), &window = place({50, 50, 200, 200}),
                &all = place({0, 0, 300, 300}), &away = place({500, 500, 10, 10});
  TheFrameLoop().Step();
  CHECK(IsRenderingOver(window, below));
  CHECK_FALSE(IsRenderingOver(below, window));
  // With true, the upper element must cover the lower one wholly: window begins at 50 and leaves a
  // part of below free, while all covers window.
  CHECK_FALSE(IsRenderingOver(window, below, true));
  CHECK(IsRenderingOver(all, below, false));
  CHECK(IsRenderingOver(all, window, true));
  CHECK_FALSE(IsRenderingOver(away, below));
}

}  // namespace
