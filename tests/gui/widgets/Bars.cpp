/*
 * Sets bars to known values and reads back what they show: fill amounts, sprite names, texts and
 * the mesh of a sliced image. The last test instead feeds a debug mode manager a series of
 * switches and reads what a listener was told.
 */
#include <doctest/doctest.h>

#include "core/debugmode/DebugModeServices.h"
#include "core/debugmode/DebugModeSupportedBehaviour.h"
#include "engine/ui/Text.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/graphics/SlicedFilledImage.h"
#include "tests/support/TestWindows.h"

using namespace gui;
using doctest::Approx;

namespace {

struct Bars : TestWindows {
  // Members are initialized in this order, so `root` has to come before those that search it.
  Ref<SceneObject> root = Make(R"({ "use": "progressSupply", "width": 410 })");
  Ref<SupplyProgressBar> bar = root->Get<SupplyProgressBar>();
  Ref<Image> fill = root->Find("barFill")->Get<Image>(), ghost = root->Find("barGhost")->Get<Image>();
};

struct Overlay : DebugModeSupportedBehaviour {
  void OnDebugModeChanged(bool debugMode) override { told += debugMode ? "+" : "-"; }
  std::string told;
};

}  // namespace

TEST_CASE_FIXTURE(Bars, "a bar's look changes with its fill") {
  struct Case {
    int current, max;
    bool blocked;
    float fill;
    const char* sprite;
  };
  // 9 of 4 is cut to a full bar, and its green look wins over the blocked red one. A maximum of 0
  // gives an empty bar instead of a division by zero.
  for (Case it : {Case{1, 4, false, 0.25f, "bar"},
                  {1, 4, true, 0.25f, "bar_red"},
                  {9, 4, true, 1, "bar_green"},
                  {3, 0, false, 0, "bar"}}) {
    bar->blocked = it.blocked;
    bar->SetProgress(it.current, it.max);
    CHECK(fill->fillAmount() == it.fill);
    CHECK(fill->sprite()->name() == it.sprite);
    CHECK(bar->progressText()->text() == Format("{0}/{1}", it.current, it.max));
  }

  Ref<Image> mark = root->Find("limit")->Get<Image>();
  bar->SetProgress(30, 100, 40);
  CHECK(mark->rectTransform().anchoredPosition().x == Approx(160));
  CHECK(mark->color().g < 1);
  bar->SetProgress(0.4f);
  CHECK(mark->color().g == 1);
}

TEST_CASE_FIXTURE(Bars, "a bar can show a preview, count up, and run as a timer") {
  // The ghost keeps the old 30 while the fill shows the new 50. A plain fraction leaves this
  // preview on, and the call with a current and a maximum value ends it.
  bar->SetProgressPreviewModeIncrease(30, 50, 100, true);
  CHECK(ghost->fillAmount() == Approx(0.3));
  CHECK(fill->fillAmount() == 0.5f);
  bar->SetProgress(0.6f);
  CHECK(fill->sprite()->name() == "bar_green");
  bar->SetProgress(1, 2);
  CHECK(fill->sprite()->name() == "bar");
  CHECK(!ghost->isWorking());

  bar->SetTimer(0, 100);  // the next line stops this timer
  Tween tween = bar->SetProgressAnimated(20, 60, 100, 2, CustomProgressBar::OldProgressSetup::SetToStart);
  // Two seconds are meant for the full range: a change of 40 out of 100 takes 0.8, and after 0.4
  // seconds the text is halfway between 20 and 60.
  CHECK(tween.duration() == Approx(0.8));
  Wait(0.4);
  CHECK(bar->progressText()->text() == "40 / 100");
  CHECK(ghost->fillAmount() == Approx(0.2));
  Wait(1);
  CHECK(fill->fillAmount() == Approx(0.6));

  bar->SetTimer(0.75f, 1);
  Wait(0.5);
  CHECK(fill->fillAmount() == Approx(0.875));
  CHECK(bar->progressText()->text() == "0.75");
}

TEST_CASE_FIXTURE(TestWindows, "a sliced fill shrinks its borders, or cuts them off") {
  Ref<Sprite> sprite = Sprite::Named("capped");
  sprite->border = {20, 20, 20, 20};
  // In `spans`, "15-30:85-100" is a slice from 15 to 30 units that shows the last 15% of the sprite.
  struct Case {
    const char *kind, *direction;
    float fill;
    const char* spans;
  };
  // The image is 200 units long with borders of 20. "QVSliced" at 0.15 has 30 units for two
  // borders, so each gets 15 and shows only its outer part. "Sliced" at 0.5 cuts the full image at
  // 100: 80 of the 160 middle units remain and show the sprite from 20 to 50 percent.
  for (Case it : {Case{"QVSliced", "Right", 0.5f, "0-20:0-20 20-80:20-80 80-100:80-100 "},
                  {"QVSliced", "Down", 0.5f, "100-120:0-20 120-180:20-80 180-200:80-100 "},
                  {"QVSliced", "Right", 0.15f, "0-15:0-15 15-30:85-100 "},
                  {"QVSliced", "Up", 0.15f, "0-15:0-15 15-30:85-100 "},
                  {"QVSliced", "Left", 0.0005f, ""},
                  {"Sliced", "Right", 0.5f, "0-20:0-20 20-100:20-50 "},
                  {"Sliced", "Left", 0.5f, "100-180:50-80 180-200:80-100 "},
                  {"Sliced", "Up", 0.05f, "0-10:0-10 "}}) {
    Ref<Image> image = Make(Format(R"({{ "size": 200, "sprite": "capped",
        "{0}FilledImage": {{ "fillDirection": "{1}", "fillAmount": {2:F4} }} }})",
                                   it.kind, it.direction, it.fill))
                           ->Get<Image>();
    bool isVertical = it.direction[0] == 'U' || it.direction[0] == 'D';
    auto along = [&](Vector2 point) { return isVertical ? point.y : point.x; };
    const UIMesh& mesh = image->mesh();
    std::string spans;
    // Each quad has four vertices, and the first and third are opposite corners. Adding 100 moves
    // the centre-based positions to 0-200. Quads side by side across the fill give the same span,
    // which is kept once.
    for (size_t i = 0; i < mesh.vertices.size(); i += 4) {
      const UIVertex &low = mesh.vertices[i], &high = mesh.vertices[i + 2];
      std::string span =
          Format("{0:F0}-{1:F0}:{2:F0}-{3:F0} ", along(Vector2(low.position)) + 100,
                 along(Vector2(high.position)) + 100, along(low.uv) * 100, along(high.uv) * 100);
      if (spans.find(span) == spans.npos) spans += span;
    }
    CAPTURE(it.direction);
    CHECK(spans == it.spans);
  }
}

TEST_CASE_FIXTURE(TestWindows, "the debug mode reports each change once") {
  DebugModeServices().RegisterServices(ioc);
  IDebugModeManager& manager = ioc.Require<IDebugModeManager>();
  Ref<Overlay> gone = SceneObject::Create("gone")->Add<Overlay>();
  Ref<Overlay> overlay = SceneObject::Create("overlay")->Add<Overlay>();
  // Removed before the first change, so the manager must not call it any more. Of the five calls
  // below only three change the mode, as it starts off.
  gone->RemoveNow();
  for (bool mode : {false, true, true, false, true}) manager.SetDebugMode(mode);
  CHECK(overlay->told == "+-+");
  CHECK(overlay->isDebugMode());
}
