/*
 * Adds bubbles to a test scene and checks where they stand, which of them lies on top and which
 * are active. The tests then change an input, such as the anchor object, the camera, the scene or
 * the allowed tags, and look again, without a wait where the effect has to be immediate.
 */
#include <doctest/doctest.h>

#include "engine/device/Screen.h"
#include "engine/ui/Canvas.h"
#include "tests/support/TestBubbles.h"

using namespace gui;

namespace {

// Returns "101" if the first and the third bubble are visible.
std::string Shown(std::initializer_list<Ref<UIBubble>> bubbles) {
  std::string shown;
  // A bubble that no longer exists counts as hidden, so its reference is tested before it is used.
  for (const Ref<UIBubble>& bubble : bubbles) shown += bubble && bubble->object().isActive() ? '1' : '0';
  return shown;
}

bool IsAt(const Ref<UIBubble>& bubble, Vector2 pixel) {
  return Distance(Vector2(bubble->transform().position()), pixel) < 0.5f;
}

}  // namespace

TEST_CASE_FIXTURE(TestBubbles, "a bubble follows its object, and is removed with it") {
  TheScreen().SetSize(540, 960);
  Ref<Transform> thing = ThingAt({100, 200});
  Ref<UIBubble> bubble = Add({.anchorTransform = thing, .constantUIOffset = {0, 40}}), other = Add();
  // On this screen of half size the offset of 40 units makes 20 pixels: 200 + 20 = 220.
  CHECK(IsAt(bubble, {100, 220}));
  thing->SetPosition(ThingAt({300, 400})->position());
  Wait();
  CHECK(IsAt(bubble, {300, 420}));
  CHECK(bubble->state() == UIBubble::BubbleState::Ready);

  // The bubble stays at its object while a finger drags the camera.
  const Camera& camera = *scene::CameraManager::instance()->MainCamera();
  // The camera moves within the frame, in the touches phase. The bubble must be placed later in
  // the same frame, or it would lag one step behind the position computed below.
  Subscription drag = TheFrameLoop().at(FramePhase::touches).Add([&] {
    camera.transform().SetPosition(camera.transform().position() + Vector3{0.1f, 0, 0});
  });
  for (int frame = 0; frame < 3; ++frame) {
    hand.Frames();
    CHECK(IsAt(bubble, Vector2(camera.WorldToScreen(thing->position())) + Vector2{0, 20}));
  }
  drag = {};

  thing->object().DestroyNow();
  Wait();
  CHECK(!bubble);

  bubbles().DeleteBubble(other);
  CHECK(Shown({other}) == "1");  // the bubble's hide animation is still running
  bubbles().ClearAllBubbles();
  CHECK(Shown({other}) == "0");
  CHECK_THROWS(Add({.cameraType = scene::GameCameraType::PhotoCamera}));
  Wait();
  // Covers the Add that threw as well: a failed call must leave no object behind.
  CHECK(GUICanvasGlobalContainer::bubbleRoot()->childCount() == 0);
}

TEST_CASE_FIXTURE(TestBubbles,
                  "nearer bubbles are on top, and those that point off the screen above all others") {
  TheTemplates().Put("GUI/GUIWidget/Pointing", R"({"use": "bubble", "/offscreenDirectionIndicator": "icon",
    "/offscreenBubbleGroup": "icon", "UIBubble": {"positionType": "OffscreenOnly", "offscreenMaxOffsets": 80}})");
  // The object lies right of the screen. Its bubble stops 80 units before the edge, at 1080 - 80 =
  // 1000, and is on top although its object is farther away than that of `near`, 50 against 10.
  Ref<Transform> beyond = ThingAt({2000, 900}, 50);
  Ref<UIBubble> pointing = Add({.anchorTransform = beyond}, "Pointing");
  Ref<UIBubble> near = Add({.anchorTransform = ThingAt({500, 900}, 10)}), far = Add();
  Wait();
  CHECK(far->object().siblingIndex() < near->object().siblingIndex());
  CHECK(near->object().siblingIndex() < pointing->object().siblingIndex());

  Ref<CanvasGroup> group = pointing->object().GetInChildren<CanvasGroup>();
  CHECK(IsAt(pointing, {1000, 900}));
  CHECK(pointing->offscreenDirectionIndicator()->transform().up().x == doctest::Approx(-1));
  CHECK(group->alpha() == 1);
  TheScreen().SetSize(1400, 1920);
  Wait();
  CHECK(pointing->transform().position().x > 1250);  // at the wider screen's edge
  beyond->SetPosition(ThingAt({500, 900})->position());
  Wait();
  CHECK(group->alpha() == 0);
}

TEST_CASE_FIXTURE(TestBubbles, "bubbles are visible in their scenes if the window allows all of their tags") {
  using enum BubbleTag;
  const SceneType shopScene = SceneType::shopScene, cityScene = SceneType::cityScene;
  Ref<UIBubble> plain = Add(), expand = Add({.bubbleTag = ShopExpand}), untagged = Add({.bubbleTag = None});
  Ref<UIBubble> both = Add({.bubbleTag = ShopExpand | BubbleTag::Default});
  Ref<UIBubble> city = Add({.sceneType = {cityScene}, .bubbleTag = ShopExpand});
  Ref<UIBubble> everywhere = Add({.sceneType = {shopScene, cityScene}, .bubbleTag = ShopExpand});
  auto shown = [&] { return Shown({plain, expand, untagged, both, city, everywhere}); };
  ISceneController& places = ioc.Require<ISceneController>();

  CHECK(shown() == "111101");
  // `plain` lacks the allowed tag, and `both` carries a second one that isn't allowed, so these
  // two disappear. The untagged one has nothing to forbid and stays; `city` belongs to the other
  // scene.
  bubbles().SetVisibleBubbleTags(ShopExpand);
  CHECK(shown() == "011001");
  // Added while its tag is hidden, so the filter has to apply to new bubbles too.
  Ref<UIBubble> late = Add();
  places.ChangeScene(cityScene);
  CHECK(shown() == "000011");
  places.ChangeScene(shopScene);
  CHECK(Shown({late, expand}) == "01");
  bubbles().EnableBubbleWithTag(true, BubbleTag::Default);
  CHECK(Shown({late, plain}) == "11");
  places.ResyncScenes();
  Wait();
  CHECK(shown() == "000000");
}

TEST_CASE_FIXTURE(TestBubbles, "only the most urgent bubble of a group is visible") {
  auto add = [&](int priority) {
    return Add({.isOverWindows = true, .bubbleGroup = BubbleGroup::OverWindows, .bubblePriority = priority});
  };
  // 1 is the most urgent. The least urgent is added first, so the result can't come from the order
  // of the calls.
  Ref<UIBubble> third = add(3), first = add(1), second = add(2);
  bubbles().SetVisibleBubbleTags(BubbleTag::Default);
  CHECK(Shown({first, second, third}) == "100");
  // `true` skips the hide animation, so the next bubble takes the place at once.
  bubbles().DeleteBubble(first, true);
  CHECK(Shown({first, second, third}) == "010");
  CHECK(GUICanvasGlobalContainer::canvasOverWindows()->isEnabled());
  bubbles().ClearAllBubbles();
  CHECK(!GUICanvasGlobalContainer::canvasOverWindows()->isEnabled());
}
