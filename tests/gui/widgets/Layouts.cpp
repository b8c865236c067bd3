/*
 * Builds small object trees from JSON, lets layout, scroll, marker and effect components work on
 * them, and compares positions, sizes, alphas and texts with expected values. Some components are
 * told to refresh, others act by themselves during a frame, and a short Wait before the check
 * gives them that frame. Pointer tests send drags and taps through `hand`, and numbered touches
 * where two fingers are needed.
 */
#include <doctest/doctest.h>

#include "engine/input/Input.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Gradient.h"
#include "engine/ui/Image.h"
#include "engine/ui/controls/ScrollView.h"
#include "gui/controls/RarityImage.h"
#include "gui/core/GUIDialog.h"
#include "gui/widgets/Grayscaler.h"
#include "gui/widgets/Mediators.h"
#include "gui/widgets/effects/ParticleService.h"
#include "gui/widgets/effects/UIBlinkEffect.h"
#include "gui/widgets/layouts/FitComponentsSize.h"
#include "gui/widgets/layouts/ScrollBorderView.h"
#include "gui/widgets/layouts/SmallLayouts.h"
#include "gui/widgets/layouts/UIElasticQueue.h"
#include "gui/widgets/markers/IUIMarkerManager.h"
#include "gui/widgets/markers/UIMarker.h"
#include "gui/widgets/swipe/DragController.h"
#include "gui/widgets/swipe/PassOnPointerEvent.h"
#include "tests/support/TestWindows.h"

using namespace gui;
using doctest::Approx;

namespace {

RectTransform& RectAt(const Ref<SceneObject>& root, std::string_view path) {
  return *root->Find(path)->Get<RectTransform>();
}

// Keeps the sort index under the test's control: the version without arguments does nothing here,
// so it can't overwrite the values given by the test. An override hides the base overloads, which
// is why the one with arguments is brought back by name.
struct Slot : UIElasticQueueElement {
  using UIElasticQueueElement::UpdateSortIndex;
  void UpdateSortIndex() override {}
};

}  // namespace

TEST_CASE_FIXTURE(TestWindows, "a row sizes its elements within their limits") {
  struct Case {
    const char *settings, *second, *third;
    float xOfSecond, width;
  };
  // With sizes 10, 20 and 30, b starts at 10 + 5 = 15, and the row is 10 + 5 + 20 + 5 + 30 = 70
  // wide. The inactive c counts unless `useActiveCondition` is set. In the fourth case the minimum
  // of 25 wins over the maximum of 15: 10 + 25 + 12 = 47. The last case adds an element without a
  // rectangle, which still takes 5 + 12.
  for (Case it : {Case{R"("spacing": 5)", "", "", 15, 70},
                  {R"("spacing": 5, "useActiveCondition": true)", "", "", 15, 35},
                  {R"("spacing": 5, "orientation": "RightToLeft")", "", "", -15, 70},
                  {R"("spacing": 0)", R"(, "minSize": 25, "maxSize": 15)", R"(, "maxSize": 12)", 10, 47},
                  {R"("spacing": 5)", "", R"(}, {"minSize": 12)", 15, 87}}) {
    Ref<SceneObject> row =
        Make(Format(R"({{ "size": 1, "FitComponentsSize": {{ {0}, "elements": [{{"rectTransform": "a"}},
      {{"rectTransform": "b" {1} }}, {{"rectTransform": "c" {2} }}] }},
      "/a": {{ "size": 10 }}, "/b": {{ "size": 20 }}, "/c": {{ "size": 30, "active": false }} }})",
                    it.settings, it.second, it.third));
    row->Get<IRefreshable>()->Refresh();
    CHECK(RectAt(row, "b").anchoredPosition().x == it.xOfSecond);
    CHECK(RectAt(row, ".").width() == it.width);
  }
}

TEST_CASE_FIXTURE(TestWindows, "groups, dots and grids are as large as their elements need") {
  Ref<SceneObject> group = Make(
      R"({ "at": "topLeft", "size": [100, 50], "FitSizeGroup": { "rects": ["a", "b"], "refreshWidth": true },
    "/a": { "at": ["topLeft", 0, -50], "size": [120, 30] }, "/b": { "at": ["topLeft", 10, -160], "size": 40 } })");
  // b ends at 160 + 40 = 200, a at 50 + 30 = 80, and a is the widest with 120. b stays off in the
  // third round, so nothing is active there, and the group keeps its last size.
  for (auto [off, size] : {std::pair{"", Vector2{120, 200}}, {"b", {120, 80}}, {"a", {120, 80}}}) {
    if (*off) group->Find(off)->SetActive(false);
    group->Get<FitSizeGroup>()->Refresh(GUICanvasGlobalContainer::root()->Get<Canvas>());
    CHECK(Distance(RectAt(group, ".").size(), size) < 0.01f);
  }

  Ref<SceneObject> column = Make(
      R"({ "size": 1, "FitComponentsSizeY": { "spacing": 5, "useActiveCondition": true, "elements": ["a", "b", "c"] },
    "/a": { "size": 10 }, "/b": { "size": 20 }, "/c": { "size": 30, "active": false } })");
  column->Get<IRefreshable>()->Refresh();
  CHECK(RectAt(column, "b").anchoredPosition().y == -15);
  CHECK(RectAt(column, ".").height() == 35);

  Ref<SceneObject> dots = Make(R"({ "ThriftyHorizonalLayouter": { "elements": ["a", "b", "c", "d"] },
    "/a": { "size": 20 }, "/b": { "size": 20 }, "/c": { "size": 20 }, "/d": { "size": 20, "active": false } })");
  dots->Get<ThriftyHorizonalLayouter>()->Reposition();
  // Three of the four are active. Centred with 30 from one to the next, they stand at -30, 0 and
  // 30.
  CHECK(RectAt(dots, "a").anchoredPosition().x == -30);
  CHECK(RectAt(dots, "c").anchoredPosition().x == 30);

  Ref<SceneObject> grid = Make(
      R"({ "size": 600, "CentratedGrid": { "maxPerRaw": 3, "rawHeight": 50 }, "/rowTemplate": { "use": "row", "size": 1, "active": false } })");
  std::vector<Ref<SceneObject>> items;
  for (int i = 0; i < 7; ++i) items.push_back(Make(R"({ "size": 40 })"));
  grid->Get<CentratedGrid>()->Init(items);
  CHECK(items[6]->parent()->childCount() == 1);
  // Seven items at three per row make rows of 3, 3 and 1. This removes the middle one; the grid
  // must then close the gap, so the last row moves up to -50 and the height is 2 * 50.
  items[3]->parent()->DestroyNow();
  Wait(0.05);
  CHECK(grid->Get<CentratedGrid>()->height() == 100);
  CHECK(RectAt(items[6], "..").anchoredPosition().y == -50);

  Ref<SceneObject> lines =
      Make(R"({ "size": [100, 50], "GUIGrid": { "cellSize": [25, 25] }, "/line": { "size": 1 } })");
  Wait(0.05);
  // The template line itself, three lines around two rows of 25, and five around four columns.
  CHECK(lines->childCount() == 1 + 3 + 5);
}

TEST_CASE_FIXTURE(TestWindows, "a queue begins with what is ready, and overlaps elements that have no room") {
  Ref<UIElasticQueue> queue = Make(R"({ "size": [400, 100], "at": "right", "sprite": "field",
    "UIElasticQueue": { "itemOffset": 100, "elasticOffset": 20 } })")
                                  ->Get<UIElasticQueue>();
  std::vector<Ref<Slot>> slots;
  auto add = [&](double end) {
    slots.push_back(SceneObject::Create("slot", &queue->object())->Add<Slot>());
    slots.back()->UpdateSortIndex(end, false);
    queue->AddElement(slots.back());
  };
  auto places = [&] {
    Wait(0.05);
    std::string all;
    for (const Ref<Slot>& slot : slots)
      all += Format("{0:F0} ", std::abs(slot->transform().localPosition().x));
    return all;
  };
  for (double end : {30, 10, 20}) add(end);
  CHECK(places() == "200 0 100 ");
  slots[0]->UpdateSortIndex(30, true);
  slots[2]->UpdateSortIndex(20, true);
  // Both ready slots now come before slot 1, although its 10 is the lowest index.
  CHECK(places() == "0 200 100 ");

  for (double end : {40, 50, 60}) add(end);
  // Six slots need 600 units and have 400. The last three share what is left, 10 units apart
  // within an `elasticOffset` of 20; after the drag the pile is at the other end.
  CHECK(places() == "0 200 100 280 290 300 ");
  CHECK(slots[5]->object().Get<CanvasGroup>()->alpha() == Approx(0.2));
  hand.Drag({700, 960}, {1070, 960});
  CHECK(places() == "0 20 10 100 200 300 ");
}

TEST_CASE_FIXTURE(
    TestWindows, "shades at the edges of a list show that it goes on, and disappear while a page is turned") {
  Ref<SceneObject> list =
      Make(R"({ "use": "scroll shaded", "size": 508, "ScrollBorderView": { "hideAlphaPosition": 100 },
    "DragAndClickEventCatcher": {}, "DragController": { "dragAndClickEventCatchers": ["."], "blockedScrolls": ["."] },
    "/viewport/content": { "RectTransform": { "sizeDelta": [0, 1000] } } })");
  auto shade = [&](const char* name) { return list->Find(name)->Get<CanvasGroup>()->alpha(); };
  // Position 1 is the top, so nothing lies before it and the start shade is off. At 0.85 that
  // shade is at half of its full 0.7: it grows with the distance instead of switching.
  for (auto [position, start, end] : {std::tuple{1.0f, 0.0, 0.7}, {0.85f, 0.35, 0.7}, {0, 0.7, 0}}) {
    list->Get<ScrollView>()->SetVerticalNormalizedPosition(position);
    Wait(0.05);
    CHECK(shade("startGroup") == Approx(start));
    CHECK(shade("endGroup") == Approx(end));
  }

  // Begins at -1, so that a 0 later proves that the shade was read during the drag. The first drag
  // is mostly vertical and turns no page; the steps of the second add up to 700 - 400 = 300.
  float turned = 0, shadeMeanwhile = -1;
  Subscription turning = list->Get<DragController>()->onDrag.Add(
      [&](float step) { turned += step, shadeMeanwhile = shade("startGroup"); });
  hand.Drag({540, 1100}, {560, 900}, 0.1f);
  CHECK(turned == 0);
  hand.Drag({400, 960}, {700, 990}, 0.1f);
  CHECK(turned == Approx(300));
  CHECK(shadeMeanwhile == 0);
  CHECK(list->Get<ScrollView>()->isEnabled());
}

TEST_CASE_FIXTURE(TestWindows, "a cover above a list passes drags to the list only if its owner allows it") {
  Ref<SceneObject> both = Make(
      R"({ "size": 500, "/cover0": { "use": "scroll", "fill": 0, "/viewport/content": { "RectTransform": { "sizeDelta": [0, 2000] } } },
    "/cover": { "fill": [0, 0, 0, 250], "sprite": "none", "PassOnPointerEvent": {} } })");
  Ref<PassOnPointerEvent> cover = both->GetInChildren<PassOnPointerEvent>();
  Ref<ScrollView> list = both->GetInChildren<ScrollView>();
  cover->onEndDrag = [](PointerEvent&) { return true; };
  // The refused drag comes first, while the list is still at its top; after one that passes, the
  // position would be below 0.99 in any case.
  for (bool passes : {false, true}) {
    cover->onBeginDrag = [=](PointerEvent&) { return passes; };
    hand.Drag({540, 800}, {540, 1100});
    CHECK((list->verticalNormalizedPosition() < 0.99f) == passes);
  }
  list->SetVelocity({0, 500});
  hand.Tap({540, 800});
  CHECK(list->velocity() == Vector2());
  // One finger drags the list, another one the cover. When the second is lifted, the first can go on.
  for (bool passes : {false, true}) {
    cover->onBeginDrag = [=](PointerEvent&) { return passes; };
    TheInput().TouchDown(0, {540, 1000});
    TheInput().TouchDown(1, {540, 800});
    hand.Frames();
    TheInput().TouchMove(0, {540, 1050});
    TheInput().TouchMove(1, {540, 850});
    hand.Frames(10);  // after a rest the list isn't flung
    TheInput().TouchUp(1);
    hand.Frames(2);
    CHECK(!cover->InDrag);
    float before = list->verticalNormalizedPosition();
    TheInput().TouchMove(0, {540, 1150});
    hand.Frames();
    CHECK(list->verticalNormalizedPosition() < before - 0.01f);
    TheInput().TouchUp(0);
    hand.Frames();
  }
}

TEST_CASE_FIXTURE(TestWindows, "a marker covers its control, follows it, and can shake it") {
  TheTemplates().Put(
      "GUI/GUIDialog/Tabs",
      R"({ "use": "screen", "GUIDialog": {}, "/tab": { "size": 80, "at": ["topLeft", 30, -40] } })");
  Ref<GUIDialog> window = windows().LoadWindow<GUIDialog>("Tabs");
  window->Show();
  RectTransform& tab = RectAt(&window->object(), "tab");
  auto marker = ioc.Require<IUIMarkerManager>().AddMarker<TabLockedMarker>(&tab);
  // Moved after the marker was added, so the marker has to follow. The shake must also end at this
  // new place, not at 30.
  tab.SetAnchoredPosition({200, -300});
  marker->ShakeLockIcon();
  Wait(0.05);
  CHECK(tab.anchoredPosition().x != 200);
  Wait(0.6);
  CHECK(tab.anchoredPosition().x == Approx(200));
  for (size_t corner : {0, 2})
    CHECK(Distance(marker->rectTransform().worldCorners()[corner], tab.worldCorners()[corner]) < 0.01f);
}

TEST_CASE_FIXTURE(TestWindows, "images turn grey and back, except bars and excluded objects") {
  Ref<SceneObject> card =
      Make(R"({ "Grayscaler": { "settings": [{ "objects": ["."], "except": ["spared"] }] },
    "/icon": "icon", "/peaks": { "MeshPatternDecoration": {} }, "/bar": { "QVSlicedFilledImage": {} },
    "/spared": "icon", "/label": "label" })");
  for (bool isGrey : {true, false}) {
    card->Get<Grayscaler>()->SetGrayscaleMode(isGrey);
    std::string grey;
    for (const Ref<SceneObject>& part : card->children())
      if (part->Get<Graphic>()->material()) grey += part->name() + " ";
    CHECK(grey == (isGrey ? "icon peaks " : ""));
  }
}

TEST_CASE_FIXTURE(TestWindows, "a gradient changes to the next one, in a loop") {
  Ref<SceneObject> glow =
      Make(R"({ "use": "icon", "GradientEffect": {}, "GradientAnimation": { "targets": ["."],
    "gradients": [{ "colorKeys": [{ "color": "#000000" }] }, { "colorKeys": [{ "color": "#ff0000" }] }] } })");
  // Each change between the two gradients takes a second, and the loop leads back to the first:
  // black to red, then red to black, read every half second.
  for (double red : {0.5, 1.0, 0.5, 0.0, 0.5}) {
    Wait(0.5);
    CHECK(std::abs(glow->Get<GradientEffect>()->gradient().colorKeys.at(0).color.r - red) < 0.1);
  }
}

TEST_CASE_FIXTURE(TestWindows, "rare icons blink one after the other") {
  std::vector<Ref<SceneObject>> icons;
  for (Rarity rarity : {Rarity::rare, Rarity::epic, Rarity::common, Rarity::rare}) {
    icons.push_back(Make(R"({ "use": "icon" })"));
    RarityImage::SetImageRarityMaterial(icons.back()->Get<Image>(), rarity, RarityImage::OutlineWeight::thin);
  }
  std::string order;
  for (int turn = 0; turn < 5; ++turn) {
    if (turn == 3) icons[1]->SetActive(false);
    Wait(0.5);
    for (size_t i = 0; i < icons.size(); ++i)
      if (icons[i]->Get<Image>()->mesh().vertices[0].uv1.y > 0.3f) order += std::to_string(i);
    Wait(1.55);
  }
  // Icon 2 is common and gets no turn. The turns go 1, 3, 0; then icon 1 is inactive, so 3 and 0
  // follow directly. One turn takes 0.5 + 1.55 seconds.
  CHECK(order == "13030");
}

TEST_CASE_FIXTURE(TestWindows,
                  "effects are reused, the oldest end first, and those for resources can be locked") {
  ioc.Register<IParticleService, ParticleService>();
  ParticleService& effects = *ParticleService::instance();
  std::vector<Ref<SceneObject>> shown;
  // 21 effects are one more than is kept: the oldest is destroyed, while the next one only becomes
  // inactive, ready for reuse. The second number of the given point turns up as z, not y.
  for (int i = 0; i < 21; ++i) shown.push_back(effects.AddEffect("coins_gained", {1, 2, 0}, 0.1f, false));
  CHECK(shown[0]->transform().position() == Vector3{1, 0, 2});
  Wait();
  CHECK(!shown[0]);
  CHECK(!shown[1]->isActive());

  effects.AddResourceChangeEffect(ResourceType::soft, -5, {});
  CHECK(!shown[1]->isActive());
  effects.AddResourceChangeEffect(ResourceType::soft, 5, {});
  CHECK(shown[1]->isActive());
  // The lock also ends the effect that is running, and the gain after it starts none.
  effects.SetLockResourceFx(true);
  effects.AddResourceChangeEffect(ResourceType::soft, 5, {});
  Wait(0.05);
  CHECK(!shown[1]);
  CHECK(!shown[2]->isActive());

  TheTemplates().Put("Content/GUIEffects/coin", R"({ "size": 10, "tag": "flying" })");
  MovingParticleData flight{
      {.id = "coin"}, 0, 1, {100, 100, 0}, {500, 900, 0}, EffectMovingType::CubicBezier};
  effects.AddGUIEffectAsync(flight);
  Wait(0.95);
  CHECK(Distance(SceneObject::FindByTag("flying")->transform().position(), flight.wPointTo) < 30);
  Wait();
  CHECK(!SceneObject::FindByTag("flying"));
}

TEST_CASE_FIXTURE(
    TestWindows,
    "if a label gets several texts in a short time, it shows the last one, unless one is forced") {
  Ref<Text> label = Make(R"({ "use": "label" })")->Get<Text>();
  auto mediator = std::make_unique<TextMediator>(label, 3);
  for (const char* text : {"a", "b", "c"}) mediator->SetValue(text), hand.Frames();
  // The delay counts from the first text and isn't restarted by later ones: three frames have
  // passed here, and one more shows "c".
  CHECK(label->text() == "");
  hand.Frames();
  CHECK(label->text() == "c");
  mediator->SetValue("d");
  // Also drops the waiting "d", which would otherwise replace "e" during the Wait. In the same way
  // "f" is lost with its mediator.
  mediator->ForceSetValue("e");
  Wait();
  mediator->SetValue("f");
  mediator.reset();
  Wait();
  CHECK(label->text() == "e");
}
