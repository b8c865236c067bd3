/*
 * Plays animations by name and samples scales, positions, colours and texts while the test itself
 * moves the clock. The fixture first writes a small table of named animations into the shared
 * settings, and all tests but the last refer to its entries. Expected numbers therefore depend on
 * that table: "grow" takes the scale from 1 to 3 in one second, so half a second reads 2.
 */
#include <doctest/doctest.h>

#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/widgets/animation/AnimationHelper.h"
#include "gui/widgets/animation/GUIAnimationAutoLoader.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"
#include "gui/widgets/animation/GUIAnimationSettings.h"
#include "gui/widgets/animation/GUIAnimationStateMachine.h"
#include "gui/widgets/animation/GUIEffectsPresenter.h"
#include "tests/support/TestWindows.h"

using namespace gui;

namespace {

struct Animations : TestWindows {
  Animations() {
    // The accessor gives a const reference, so the cast is what lets the fixture fill the shared
    // settings. "grow" names no duration, so its one second comes from the defaults.
    FillFromJson(const_cast<GUIAnimationSettings&>(GUIConstants::guiAnimationSettings()),
                 R"({"animationData": [
      {"name": "grow", "type": "Scale", "toV3": 3, "strArray": "1.2;1.5;2.4"},
      {"name": "late", "type": "Scale", "delay": 1, "startV3": 5, "fromV3": 2, "toV3": 4},
      {"name": "blink", "type": "AlphaGroup", "duration": 0.5, "start": 0.2, "from": 0.4, "to": 0, "isCondition": true},
      {"name": "slide", "type": "LocalMove", "startV3": [-100, 0, 0], "toV3": [100, 0, 0]},
      {"name": "home", "type": "MoveFromGlobalPoint", "startV3": [140, 960, 0]},
      {"name": "turn", "type": "LocalRotation", "toV3": [0, 0, 90]},
      {"name": "way", "type": "Path", "waypoints": [[0, 0, 0], [60, 0, 0]]},
      {"name": "red", "type": "ColoredFixed", "strArray": "000000", "str": "#FF0000"},
      {"name": "fall", "type": "ItemFallout", "from": 100},
      {"name": "type", "type": "PerCharacterOutput", "duration": 0.25},
      {"name": "count", "type": "NumberScroll", "duration": 9}]})");
  }

  // `settings` is pasted between the braces of the component, so it has to be a list of JSON
  // members without braces of its own.
  Ref<GUIAnimationSetter> Setter(std::string_view settings) {
    return Make(
               Format(
                   R"({{ "GUIAnimationSetter": {{ {0} }}, "Text": {{}}, "/a": {{}}, "/b": {{}}, "/c": {{}} }})",
                   settings))
        ->Get<GUIAnimationSetter>();
  }
  static std::string Scales(const Ref<GUIAnimationSetter>& setter) {
    std::string scales;
    for (const char* part : {"a", "b", "c"})
      scales += Format("{0:0.#} ", setter->object().Find(part)->transform().localScale().x);
    return scales;
  }
};

}  // namespace

TEST_CASE_FIXTURE(Animations, "each animation sets its start value at once, and ends in time") {
  using Read = std::function<float(SceneObject&)>;
  Read scale = [](SceneObject& it) { return it.transform().localScale().x; };
  Read x = [](SceneObject& it) { return it.transform().localPosition().x; };
  struct Case {
    const char* name;
    Read read;
    std::vector<float> values;  // expected every half second; -1: not checked
  };
  // "late" waits one second at its start value 5, then goes from 2 to 4, which gives 3 at 1.5
  // seconds and 4 at 2. At one second it jumps from 5 to 2, so that sample is left out. "home"
  // starts at the global x 140, which is -400 from the centre at 540.
  for (const Case& one : std::vector<Case>{
           {"grow", scale, {1, 2, 3}},
           {"late", scale, {5, 5, -1, 3, 4}},
           {"blink", [](SceneObject& it) { return it.Get<CanvasGroup>()->alpha(); }, {0.2f, 0, 1}},
           {"slide", x, {-100, 0, 100}},
           {"home", x, {-400, -200, 0}},
           {"way", x, {0, -1, 60}},
           {"turn", [](SceneObject& it) { return it.transform().localEuler().z; }, {0, 45, 90}},
           {"red", [](SceneObject& it) { return it.Get<Text>()->color().r; }, {0, 0.5f, 1}},
           {"type", [](SceneObject& it) { return it.Get<Text>()->typedPart(); }, {0, 0.5f, 1}},
           {"fall", scale, {1, 2, 1}},
           {"fall", x, {0, -22.5f, -45}},  // the direction changes with each fall
       }) {
    CAPTURE(std::string(one.name));
    Ref<SceneObject> target = Make(R"({ "CanvasGroup": {}, "Text": { "text": "Sold" }, "at": "center" })");
    AnimationHelper::GetCustomAnimation(target, one.name, false).Play();
    for (float expected : one.values) {
      if (expected != -1) CHECK(one.read(*target) == doctest::Approx(expected).epsilon(0.01));
      TheFrameLoop().Step(0.5);
    }
  }
  CHECK_FALSE(AnimationHelper::GetCustomAnimation(Make("{}"), "count", false));

  // The fall begins at the object's own position.
  Ref<SceneObject> item = Make(R"({ "at": ["center", 200, 0] })");
  AnimationHelper::GetCustomAnimation(item, "fall", false).Play();
  // Here the fall goes right, 200 + 45, while the last one above went left to -45. The direction
  // alternates, so one more or one less "fall" before this point would turn the expected sign.
  TheFrameLoop().Step(1);
  CHECK(x(*item) == doctest::Approx(245));
}

TEST_CASE_FIXTURE(
    Animations,
    "a GUIAnimationSetter plays animations with the same `order` together, and then the next ones") {
  auto lines = [](int a, int b, int c, bool useB = true) {
    return Format(R"("animations": [{{"name": "grow", "target": "a", "order": {0}}},
      {{"name": "grow", "target": "b", "order": {1}, "use": {3}}}, {{"name": "grow", "target": "c", "order": {2}}}])",
                  a, b, c, useB ? "true" : "false");
  };
  // In the `extraDelay` case all three start half a second late, so after one second they are
  // halfway, at 2. With the shared 2.4 seconds each animation gets 0.8: the second has run for 0.2
  // of it, a quarter, hence 1 + 2 / 4 = 1.5.
  for (auto [settings, afterOneSecond] : std::vector<std::pair<std::string, std::string>>{
           {lines(0, 0, 1), "3 3 1 "},
           {lines(2, 1, 1), "1 3 3 "},
           {lines(0, 1, 1, false), "3 1 3 "},
           {lines(0, 0, 0) + R"(, "extraDelay": 0.5)", "2 2 2 "},
           // The three animations share 2.4 seconds, so the second one has just begun.
           {lines(0, 1, 2) + R"(, "isComplexDuration": true)", "3 1.5 1 "},
       }) {
    CAPTURE(settings);
    Ref<GUIAnimationSetter> setter = Setter(settings);
    std::string told;
    setter->Init([&] { told += "complete "; }, [&] { told += "play "; }, false);
    Wait();
    setter->LitePlay();
    TheFrameLoop().Step(1);
    CHECK(Scales(setter) == afterOneSecond);
    TheFrameLoop().Step(2);
    CHECK(told == "play complete ");
  }
}

TEST_CASE_FIXTURE(
    Animations,
    "an animation that can't play completes at once, a cancelled one only if its setter says so") {
  // A setter cancelled with `completeOnCancel` puts its target at the end value 3, otherwise the
  // scale stays at 1. One unknown name is enough to keep the valid "grow" beside it from playing.
  for (auto [settings, completes, scales] : {
           std::tuple(R"("animations": [{"name": "grow", "target": "a"}])", false, "1 1 1 "),
           {R"("animations": [{"name": "grow", "target": "a"}], "completeOnCancel": true)", true, "3 1 1 "},
           {R"("animations": [{"name": "grow", "target": "a"}, {"name": "unknown"}])", true, "1 1 1 "},
           // "blink" needs a CanvasGroup, which "a" lacks.
           {R"("animations": [{"name": "blink", "target": "a"}])", true, "1 1 1 "},
           {R"("isComplexDuration": true)", true, "1 1 1 "},
       }) {
    CAPTURE(std::string(settings));
    Ref<GUIAnimationSetter> setter = Setter(settings);
    bool completed = false;
    setter->Init([&] { completed = true; });
    setter->Cancel();
    CHECK(completed == completes);
    Wait();
    CHECK(Scales(setter) == scales);
  }
}

TEST_CASE_FIXTURE(Animations, "a number counts up for two seconds, and ends at the exact value") {
  Ref<GUIAnimationSetter> setter = Setter(R"("animations": [{"name": "count"}])");
  Ref<Text> label = setter->object().Get<Text>();
  // The scroll takes two seconds whatever the 9 in the settings says. Halfway to 1501 is 750.5,
  // and the text shows 750.
  setter->InitNumberScroll(0, 1501, "x{0}");
  TheFrameLoop().Step(1);
  CHECK(label->text() == "x750");
  // This number is 2^53 + 1, which a double can't hold, so the final text has to come from the
  // integer itself. The call also replaces the scroll that is still halfway.
  setter->InitNumberScroll(0, 9007199254740993, [](int64_t value) { return std::to_string(value); });
  TheFrameLoop().Step(2);
  CHECK(label->text() == "9007199254740993");
  setter->InitNumberScroll(0, 2000000, "", true);
  TheFrameLoop().Step(2);
  CHECK(label->text().ends_with("M"));
}

TEST_CASE_FIXTURE(Animations, "an animation state begins when all its values are set, and always ends") {
  // The state needs both values. `setOnEnd` clears "sold" when it ends, so the requirement no
  // longer holds and the state doesn't begin again during the long wait below.
  auto machine = Make(R"({ "GUIAnimationStateMachine": { "states": [
    { "stateName": "sold", "requirement": ["sold", "shown"], "setOnEnd": [{ "value": "sold", "set": false }],
      "targets": [{ "animationName": "grow", "target": ".", "wait": true }] }] } })")
                     ->Get<GUIAnimationStateMachine>();
  std::string told;
  machine->GetState("sold")->onStateStart.Add([&] { told += "start "; }).Keep();
  machine->GetState("sold")->onStateEnd.Add([&] { told += "end "; }).Keep();
  machine->SetValue("sold");
  Wait();
  CHECK(told == "");
  machine->SetValue("shown");
  Wait(0.5);

  bool interrupted = false;
  // doctest runs the whole test once for each subcase. Uninterrupted, the scale reaches 3; cleared
  // after half a second, it stays near 2, and the end is still reported.
  SUBCASE("to its end") {}
  SUBCASE("interrupted") { machine->ClearValue("shown"), interrupted = true; }
  Wait(3);
  CHECK(told == "start end ");
  CHECK(machine->transform().localScale().x == doctest::Approx(interrupted ? 2 : 3).epsilon(0.05));
}

TEST_CASE_FIXTURE(Animations, "the animations of children play one after the other, in a loop") {
  Ref<SceneObject> row = Make(R"({ "GUIAnimationAutoLoader": { "delayInit": 3, "delayPlay": 1 },
    "/a": { "GUIAnimationSetter": { "animations": [{ "name": "grow" }] } }, "/b": {},
    "/c": { "GUIAnimationSetter": { "animations": [{ "name": "grow" }] } } })");
  auto size = [&](const char* child) { return row->Find(child)->transform().localScale().x; };
  Wait(2.5);
  CHECK(size("a") == 1);
  // Rounds begin at 3 and 6 seconds: a grows for one second, c for the next, then `delayPlay` adds
  // one second of rest. The samples at 3.5 and 4.5 seconds thus meet each of them halfway.
  for (int round = 0; round < 2; ++round) {
    Wait(1);
    CHECK(size("a") == doctest::Approx(2).epsilon(0.2));
    CHECK(size("c") == 1);
    Wait(1);
    CHECK(size("c") == doctest::Approx(2).epsilon(0.2));  // b has no animation, so c follows at once
    Wait(0.9);
    for (const Ref<SceneObject>& child : row->children()) child->transform().SetLocalScale(Vector3::One());
    Wait(0.1);
  }
  // At 8.5 seconds the loader is half a second from its third round; without this call a would be
  // near 2 at the next check.
  row->Get<GUIAnimationAutoLoader>()->SetEnabled(false);
  Wait(1);
  CHECK(size("a") == 1);
}

TEST_CASE_FIXTURE(Animations, "buttons flash while any of them is shown") {
  auto flashes = [&] {
    // The strength lives in one shared material, so it tells whether something flashes, not which
    // button does.
    auto strength = [] {
      return GUIConstants::settings().materials.buttonFlashMaterial->GetFloat("_Strength");
    };
    auto before = strength();
    Wait(0.1);
    return strength() != before;
  };
  Ref<SceneObject> first = Make(R"({ "ButtonFleshEffect": {} })"), second = first->Copy();
  first->SetActive(false);
  CHECK(flashes());
  second->SetActive(false);
  dispatcher().DispatchCommand(FreeButtonEffect());
  CHECK_FALSE(flashes());
  first->SetActive(true);
  CHECK(flashes());
}
