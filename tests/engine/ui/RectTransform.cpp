/*
 * Checks how a rectangle gets its place from anchors, pivot, position and size, and how it behaves
 * under a new or changed parent, in a copied template and on a canvas. The checks read results
 * right after a setter, without running a frame, so a change of the parent or the screen must show
 * in the child at once. Most cases use a parent of 200 by 100 whose corner is at the origin, which
 * lets places in the world be read as places in the parent.
 */
#include "engine/ui/RectTransform.h"

#include <doctest/doctest.h>

#include "engine/device/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "engine/ui/Canvas.h"

using namespace engine;

namespace {

// An empty parent makes a root object; it has to be tested first, since there is no object to ask
// for.
Ref<RectTransform> Make(const char* name, const Ref<RectTransform>& parent = {}) {
  return SceneObject::Create(name, parent ? &parent->object() : nullptr)->Add<RectTransform>();
}

// Makes a parent of 200 by 100, with its lower left corner at the origin.
Ref<RectTransform> Parent() {
  Ref<RectTransform> parent = Make("parent");
  // The pivot is the point that lies at the object's position, here the origin.
  parent->SetPivot({0, 0});
  parent->SetSizeDelta({200, 100});
  return parent;
}

}  // namespace

TEST_CASE("a rectangle follows its anchors when its parent changes") {
  Ref<RectTransform> parent = Parent(), child = Make("child", parent);
  struct {
    const char* what;
    // Between separate anchors the size is added to their distance: along the top 200 - 20 = 180.
    // At the upper right the pivot is at 200 - 10 = 190 and 100 - 5 = 95, so the rectangle begins
    // at 150, 75.
    Vector2 min, max, pivot, position, size;
    Rect expected, whenLarger;  // before and after the parent grows to 300 by 200
  } cases[] = {
      {"in the middle", {.5, .5}, {.5, .5}, {.5, .5}, {0, 0}, {40, 20}, {80, 40, 40, 20}, {130, 90, 40, 20}},
      {"at the upper right",
       {1, 1},
       {1, 1},
       {1, 1},
       {-10, -5},
       {40, 20},
       {150, 75, 40, 20},
       {250, 175, 40, 20}},
      {"over all of it", {0, 0}, {1, 1}, {.5, .5}, {0, 0}, {-20, -10}, {10, 5, 180, 90}, {10, 5, 280, 190}},
      {"along the top", {0, 1}, {1, 1}, {0, 1}, {10, 0}, {-20, 30}, {10, 70, 180, 30}, {10, 170, 280, 30}},
  };
  for (auto& [what, min, max, pivot, position, size, expected, whenLarger] : cases) {
    CAPTURE(what);
    auto world = [&] {
      auto corners = child->worldCorners();
      // Corner 0 is the lower left one and corner 2 the upper right one.
      return Rect::Between(Vector2(corners[0]), Vector2(corners[2]));
    };
    // All rows share the same two objects. The row before has left a larger parent, another pivot
    // and another size, so everything is set again.
    parent->SetSizeDelta({200, 100});
    child->SetAnchors(min, max);
    child->SetPivot(pivot);
    child->SetAnchoredPosition(position);
    child->SetSizeDelta(size);
    CHECK(world() == expected);
    parent->SetSizeDelta({300, 200});
    CHECK(world() == whenLarger);

    // Moving the transform moves the rectangle.
    Vector3 before = child->transform().localPosition();
    child->transform().SetLocalPosition(before + Vector3(7, -3, 2));
    // The position between the anchors has two dimensions, so the 2 in z shows up in the transform
    // alone.
    CHECK(child->anchoredPosition() == position + Vector2{7, -3});
    CHECK(child->transform().localPosition() == before + Vector3(7, -3, 2));
    // Undone, because the next check expects the rectangle in its former place.
    child->transform().SetLocalPosition(before);

    // MovePivot() doesn't move the rectangle.
    child->MovePivot({0.25f, 0.75f});
    CHECK(world() == whenLarger);
    // Sets the final size whatever the anchors are. Over all of a parent 300 wide, the size
    // relative to the anchors has to become 50 - 300 = -250.
    child->SetSize({50, 60});
    CHECK(child->size() == Vector2{50, 60});
    CHECK(child->anchorMin() == min);
  }
}

TEST_CASE("a rectangle can also be set by the offsets of its corners") {
  Ref<RectTransform> parent = Parent(), child = Make("child", parent);
  child->SetAnchors({0, 0}, {1, 1});
  // Offsets count from the anchors, here the parent's corners: 200 - 10 - 30 = 160 and 100 - 20 -
  // 40 = 40.
  child->SetOffsets({10, 20}, {-30, -40});
  CHECK(child->size() == Vector2{160, 40});
  CHECK(child->offsetMin() == Vector2{10, 20});
  CHECK(child->offsetMax() == Vector2{-30, -40});
  child->SetOffsetMax({0, 0});
  CHECK(child->offsetMin() == Vector2{10, 20});
  CHECK(child->size() == Vector2{190, 80});
}

TEST_CASE("an element with a new parent keeps its position in the world, or its local one") {
  Ref<RectTransform> parent = Parent(), other = Make("other"), child = Make("child", parent);
  other->transform().SetLocalPosition({1000, 0});
  child->SetAnchoredPosition({5, 5});
  Vector3 place = child->transform().position();
  // The child stays at 105, 55 in the world, so its local x becomes 105 - 1000 = -895. With
  // Keep::local it takes this value back to the first parent.
  child->object().SetParent(&other->object(), Keep::world);
  CHECK(child->transform().position() == place);
  child->object().SetParent(&parent->object(), Keep::local);
  CHECK(child->anchoredPosition().x < 0);  // because the local position hasn't changed
  // The anchors are in the middle of the parent, 100, 50 away from its pivot, and local positions
  // count from the pivot.
  CHECK(child->transform().localPosition() == Vector3(child->anchoredPosition() + Vector2{100, 50}));
}

TEST_CASE("rectangles from templates are right, even if copied while inactive") {
  TheTemplates().Put("Card", R"({
    "active": false, "RectTransform": { "sizeDelta": [300, 200] },
    "/icon": { "RectTransform": { "anchorMin": [0, 0], "anchorMax": [1, 0.5], "sizeDelta": [0, 0] } } })");
  // The icon's anchors span the full width and half the height, so 300 by 100 must come out
  // although nothing here has been active.
  Ref<SceneObject> card = TheTemplates().Find("Card")->Copy();
  CHECK(card->Find("icon")->transform().rect()->size() == Vector2{300, 100});
}

TEST_CASE("a canvas covers the screen, in its own units") {
  TheScreen().SetSize(720, 1440);
  Ref<SceneObject> object = SceneObject::Create("canvas");
  Ref<Canvas> canvas = object->Add<Canvas>();
  CHECK(canvas->rectTransform().size() == Vector2{720, 1440});

  // The scale follows the width at first: 720 / 1080 = 2 / 3, and the height is 1440 / (2 / 3) =
  // 2160.
  Ref<CanvasScaler> scaler = object->Add<CanvasScaler>();  // makes the canvas 1080 units wide
  CHECK(canvas->scaleFactor() == doctest::Approx(2.0 / 3));
  CHECK(canvas->rectTransform().size() == Vector2{1080, 2160});
  // Now the height of 1920 units counts: 1440 / 1920 = 0.75, and the width is 720 / 0.75 = 960.
  scaler->SetMatch(1);
  CHECK(canvas->scaleFactor() == 0.75f);
  CHECK(canvas->rectTransform().size() == Vector2{960, 1920});
  CHECK(canvas->pixelRect() == Rect{0, 0, 720, 1440});

  TheScreen().SetSize(1920, 1080);
  CHECK(canvas->scaleFactor() == 0.5625f);
  CHECK(canvas->pixelRect() == Rect{0, 0, 1920, 1080});
  TheScreen().SetSize(1080, 1920);
}
