// Tests UIBlocker, and canvases on different screens.
#include <doctest/doctest.h>

#include "engine/device/Screen.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Controls.h"
#include "gui/core/canvas/IUISafeAreaManager.h"
#include "gui/core/canvas/IUIScreenModeManager.h"
#include "gui/core/canvas/UIBlocker.h"
#include "gui/widgets/QVHoleMesh.h"
#include "tests/support/TestWindows.h"

using namespace gui;

TEST_CASE_FIXTURE(TestWindows, "the screen is blocked until the last request for it has ended") {
  Ref<UIBlocker> blocker = GUICanvasGlobalContainer::uiBlocker();
  Ref<SceneObject> source = SceneObject::Create("source");
  std::shared_ptr<BlockRequest> brief = UIBlocker::BlockFor(this, 1),
                                lasting = UIBlocker::BlockFor(source.get(), 99);
  int taps = 0;
  // Both requests share one counter, so two taps giving 2 means that a tap is reported to one
  // request, not to both.
  brief->onBlockClick = lasting->onBlockClick = [&] { ++taps; };
  // With game time stopped, the request for one second must still run out, so requests have to
  // count real time.
  TheClock().SetTimeScale(0);
  hand.Tap({500, 500});
  hand.Tap({500, 500});
  CHECK(taps == 2);
  Wait(2);
  // By now the brief request has ended, and the lasting one alone keeps the screen blocked.
  CHECK(blocker->isBlocking());

  SUBCASE("cancelled") { lasting->Cancel(); }
  SUBCASE("its owner is gone") { source->DestroyNow(); }
  SUBCASE("a reconnect ends it") {
    Connect();
    server->Say("xclient.sync.end");
  }
  // The 99 seconds are far from over, so only the step in the SUBCASE can have ended the block.
  Wait(0.05);
  CHECK_FALSE(blocker->isBlocking());
}

TEST_CASE_FIXTURE(TestWindows, "while the screen is blocked, only the control in the focus stays bright") {
  Ref<SceneObject> target = Make(R"({ "size": [200, 100], "at": ["center", 100, -300] })");
  std::shared_ptr<BlockRequest> block = UIBlocker::BlockFor(this, 99, target->Get<RectTransform>());
  Wait();
  Ref<QVHoleMesh> plane = GUICanvasGlobalContainer::root()->GetInChildren<QVHoleMesh>();
  CHECK(plane->object().Get<CanvasGroup>()->alpha() == 1);
  const UIMesh& mesh = plane->mesh();
  // Four vertices for each quad: nine quads for the focus and eight for the darkened area around
  // it.
  REQUIRE(mesh.vertexCount() == (9 + 8) * 4);
  // Positions count from the middle of the screen. The target's centre is (100, -300) and half its
  // size (100, 50), so it reaches from (0, -350) to (200, -250). The first quad starts at the one
  // corner, and the ninth ends at the other.
  CHECK(mesh.vertices[0].position == Vector3(0, -350));
  CHECK(mesh.vertices[8 * 4 + 2].position == Vector3(200, -250));
  // Together the quads must still cover the whole plane, or a strip of the screen would stay
  // bright.
  CHECK(mesh.bounds() == plane->rectTransform().rect());

  block->Cancel();
  Wait(0.8);
  CHECK(plane->object().Get<CanvasGroup>()->alpha() == 0);
}

TEST_CASE_FIXTURE(TestWindows, "a blocker with a hole lets touches through only there") {
  int clicks = 0;
  Make(R"({ "use": "area" })")->Get<Button>()->onClick.Add([&] { ++clicks; }).Keep();
  Make(R"({ "fill": 0, "QVNonDrawingGraphicWithHole": {}, "/hole": { "size": 100 } })");
  // The hole is 100 wide and centred, so it ends 50 from the middle: 49 is inside and 51 is not.
  hand.Tap({540 + 49, 960});
  hand.Tap({540 + 51, 960});
  CHECK(clicks == 1);
}

TEST_CASE_FIXTURE(TestWindows, "content in the safe area avoids notches and round corners") {
  auto top = [&](std::string_view component) {
    return Make(Format(R"({{ "fill": 0, {0} }})", component))->Get<RectTransform>();
  };
  Ref<RectTransform> window = top(R"("GUIDialog": { "fitSafeArea": true })"),
                     half = top(R"("SafeAreaClient": {})"),
                     back = top(R"("RevertSafeArea": { "full": true })");
  struct Case {
    int width, height, safeTop;
    std::vector<Rect> cutouts;
    int indent;
  };
  // The indent is in canvas units, two per pixel on a screen 540 wide. In the second case the
  // notch of 40 pixels counts and not the 50 that the safe area leaves out. In the third, the
  // cutout at the bottom and the round corners are ignored, and the safe area decides: (1200 -
  // 1170) * 2 = 60.
  for (const Case& one : std::vector<Case>{
           {1080, 1920, 1920, {}, 0},
           {540, 1200, 1150, {{200, 1160, 140, 40}}, -80},  // a notch of 40 pixels takes 80 canvas units
           {540, 1200, 1170, {{200, 0, 140, 40}, {0, 1150, 100, 50}, {440, 1150, 100, 50}}, -60},
           {1080, 2000, 1993, {}, -7},
       }) {
    CAPTURE(one.indent);
    TheScreen().SetSize(one.width, one.height);
    TheScreen().SetSafeArea({0, 0, float(one.width), float(one.safeTop)}, one.cutouts);
    Wait(0.05);
    CHECK(ioc.Require<IUISafeAreaManager>().Indent() == one.indent);
    CHECK(window->offsetMax().y == one.indent);
    CHECK(window->offsetMin().y == 0);
    // Half the indent goes into the height and a quarter into the position: for -80, a rectangle
    // that is 40 lower and moved down by 20 keeps its bottom edge and loses 40 at the top. Both
    // divisions are between integers, so -7 gives -3 and -1.
    CHECK(half->sizeDelta().y == one.indent / 2);
    CHECK(half->anchoredPosition().y == one.indent / 4);
    // Growing by the indent takes back what the safe area took away, so a background can reach the
    // screen's edge.
    CHECK(back->sizeDelta().y == -one.indent);
  }
}

TEST_CASE_FIXTURE(TestWindows, "a tablet shows the canvas's whole height, a tall phone its whole width") {
  auto& modes = ioc.Require<IUIScreenModeManager>();
  RectTransform& canvas = *GUICanvasGlobalContainer::windowsContainer()->Get<RectTransform>();
  TheScreen().SetSize(720, 960);
  // 720 / 960 is wider than the reference of 1080 by 1920, so the height stays 1920 and the width
  // becomes 1920 * 0.75 = 1440. The phone below is narrower, so its width stays 1080 and the
  // height becomes 1080 * 1260 / 540 = 2520.
  CHECK(canvas.size() == Vector2{1440, 1920});
  CHECK(modes.screenMode() == GUIScreenMode::Tablet);
  TheScreen().SetSize(540, 1260);
  CHECK(canvas.size() == Vector2{1080, 2520});
  CHECK(modes.screenMode() == GUIScreenMode::Reference);
}
