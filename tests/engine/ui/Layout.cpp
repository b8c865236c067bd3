#include "engine/ui/Layout.h"

#include <doctest/doctest.h>

#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"

using namespace engine;

namespace {

template <class T>
Ref<T> Make(const Ref<SceneObject>& parent = {}, Vector2 size = {100, 100}) {
  Ref<T> made = SceneObject::Create("object", parent)->Add<T>();
  made->transform().rect()->SetSizeDelta(size);
  return made;
}

// Returns the place of `child` relative to the upper left corner of its parent.
Rect PlaceOf(const Ref<SceneObject>& child) {
  RectTransform& rect = *child->transform().rect();
  Rect own = rect.rect(), above = child->parent()->transform().rect()->rect();
  Vector2 place = rect.localPosition();
  return {place.x + own.x - above.x, above.yMax() - (place.y + own.yMax()), own.width, own.height};
}

}  // namespace

TEST_CASE("groups place their children by their sizes") {
  Ref<HorizontalGroup> row = Make<HorizontalGroup>({}, {400, 100});
  Ref<SceneObject> parent = &row->object();
  row->SetPadding({10, 5, 20, 15});
  row->SetSpacing(8);
  Ref<SceneObject> plain = &Make<RectTransform>(parent, {50, 40})->object();
  Ref<LayoutElement> element = Make<LayoutElement>(parent);
  element->SetMinWidth(30);
  element->SetPreferredWidth(80);
  element->SetPreferredHeight(20);
  Ref<SceneObject> off = &Make<RectTransform>(parent)->object();
  off->SetActive(false);

  auto places = [&] {
    RebuildLayout(row);
    return std::vector{PlaceOf(plain), PlaceOf(&element->object())};
  };
  CHECK(places() == std::vector<Rect>{{10, 15, 50, 40}, {68, 15, 80, 20}});
  CHECK(row->GetPreferredSize(0) == 10 + 50 + 8 + 80 + 20);
  CHECK(row->GetPreferredSize(1) == 15 + 40 + 5);
  row->SetAlignment(Alignment::bottomRight);
  CHECK(places() == std::vector<Rect>{{242, 55, 50, 40}, {300, 75, 80, 20}});
  element->SetFlexibleWidth(1);  // the element takes the free width
  CHECK(places() == std::vector<Rect>{{10, 55, 50, 40}, {68, 75, 312, 20}});
  row->rectTransform().SetWidth(138);  // shrinks, but not below the minimum
  CHECK(places() == std::vector<Rect>{{10, 55, 50, 40}, {68, 75, 50, 20}});
  plain->SetAsLastSibling();
  CHECK(PlaceOf(plain).x == 10);
  CHECK(places()[0].x == 68);
  // If the row is too narrow for its children's minimum sizes, they are drawn smaller.
  row->rectTransform().SetWidth(10 + (30 + 8 + 50) / 2 + 20);
  RebuildLayout(row);
  CHECK(plain->transform().scale().x == 0.5f);
  CHECK(plain->transform().rect()->worldCorners()[2].x == 37 - 20);
  row->rectTransform().SetWidth(138);
  CHECK(places()[0].x == 68);
  CHECK(plain->transform().scale().x == 1);
  element->SetIgnoreLayout(true);
  CHECK(places()[0].x == 68);  // `plain` is at the right end: 138 - 20 - 50
}

TEST_CASE("RebuildLayout gives a layout its final sizes at once") {
  // A column contains a row with an icon and a text. Column and row are as large as their contents.
  Ref<VerticalGroup> column = Make<VerticalGroup>();
  column->object().Add<SizeFitter>();
  Ref<HorizontalGroup> row = Make<HorizontalGroup>(&column->object());
  row->object().Add<SizeFitter>();
  row->SetSpacing(10);
  Make<RectTransform>(&row->object(), {40, 40});
  Ref<Text> text = Make<Text>(&row->object());
  text->SetText("1 250");
  Make<RectTransform>(&column->object(), {60, 30});

  RebuildLayout(column);
  float width = 40 + 10 + text->preferredWidth();
  CHECK(row->rectTransform().size() == Vector2{width, 40});
  CHECK(column->rectTransform().size() == Vector2{width, 70});

  // Without RebuildLayout() a layout is updated at the end of the frame.
  text->SetText("1 250 000");
  CHECK(row->rectTransform().width() == width);
  TheFrameLoop().Step();
  CHECK(row->rectTransform().width() == 40 + 10 + text->preferredWidth());
  CHECK(column->rectTransform().width() == row->rectTransform().width());

  row->object().Get<SizeFitter>()->SetEnabled(false);
  row->rectTransform().SetWidth(500);
  TheFrameLoop().Step();
  CHECK(text->rectTransform().width() == text->preferredWidth());
}
