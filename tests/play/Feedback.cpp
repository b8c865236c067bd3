/*
 * Runs the short animations of the GUI in a small scene and checks when they call back, what they
 * show and what they leave behind. The fixture builds the scene once per test, and its objects are
 * then found by name. Callbacks add words to one string, so a single comparison covers which of
 * them ran, how often and in which order. The scripts also take pictures while the animations are
 * still moving.
 */
#include <doctest/doctest.h>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/views/ScreenConsumeAnimationCommand.h"
#include "engine/ui/Image.h"
#include "game/data/Reward.h"
#include "gui/common/rewards/RewardShowSettings.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"
#include "gui/widgets/animation/AnimationHelper.h"
#include "gui/widgets/animation/StaticTweenerBinging.h"
#include "gui/widgets/animation/TweenAnimationWatcher.h"
#include "gui/widgets/feedback/CheckWidgets.h"
#include "gui/widgets/feedback/RisingWidgets.h"
#include "tests/support/PlayedGame.h"

using namespace gui;

namespace {

struct Feedback : demo::PlayedGame, Tracked {
  Feedback() : PlayedGame("", "feedback") {
    Play(
        R"(show { "use": "dim", "/rising": { "fill": 0 }, "/check": { "size": 10, "at": ["center", -300, 400] },
      "/hazard": { "size": 10, "at": ["center", 0, 400] },
      "/consumable": { "use": "icon", "size": 110, "sprite": "potion", "at": ["center", 300, 400] } })");
  }
  Ref<SceneObject> shown(const char* name) { return SceneObject::FindByName("Showcase")->FindDeep(name); }
  // The word is copied into the delegate, but the text it adds to belongs to the fixture, so the
  // delegate must not be called after the fixture is gone.
  Delegate<> Note(std::string word) {
    return [this, word] { heard += word + " "; };
  }
  void OnPulse(float scale) { pulses.push_back(scale); }
  std::string heard;
  std::vector<float> pulses;
};
}  // namespace

TEST_CASE_FIXTURE(Feedback, "animations of a dungeon run report each step once, unless they are stopped") {
  using Helper = AnimationHelper;
  TweenAnimationWatcher watcher;
  // The moments are in the order of hearing, not of the arguments: AnimateCheck takes "ready"
  // before "start", yet "start" must be heard first.
  const struct {
    std::string name;
    std::function<void()> begin;
    std::string moments;
  } cases[] = {
      {"check",
       [&] {
         Helper::AnimateCheck(shown("check"), &watcher, 0.2f, "Content/Icons/Stats/{0}", "luck", "",
                              Note("ready"), Note("start"));
       },
       "start ready "},
      {"hazard",
       [&] {
         Helper::AnimateHazardDestroy(shown("hazard"), &watcher, 0.2f, "fire", Note("cracked"),
                                      Note("ready"));
       },
       "cracked ready "},
      {"consumable",
       [&] {
         Helper::AnimateConsumableBreak(shown("consumable"), &watcher, shown("consumable")->Get<Image>(),
                                        Note("lifted"));
       },
       "lifted "},
      {"stamina",
       [&] {
         Helper::AnimateStaminaSpend(shown("rising"), &watcher, 3, 10, -2, {270, 400}, Note("ready"),
                                     Note("shown"));
       },
       "shown ready "},
  };
  for (const auto& [name, begin, moments] : cases) {
    CAPTURE(name);
    begin();
    Play("wait 0.9 \n shot " + name + " now \n wait 3");
    CHECK(std::exchange(heard, "") == moments);
    // The second run is stopped before any time passes. Since nothing may be heard, neither
    // begin() nor KillAll() may call back directly, not even for the first step.
    begin();
    watcher.KillAll();
    Play("wait 3");
    CHECK(heard == "");
  }
  shown("consumable")->GetInChildren<AnimatedBreakConsumableWidget>()->AnimateBreakConsumable(Note("broken"));
  Play("wait 0.5 \n shot broken now \n wait 1");
  CHECK(heard == "broken ");
}

TEST_CASE_FIXTURE(Feedback,
                  "the icons of claimed rewards appear one after another, and are removed at the end") {
  const Reward rewards[] = {{.type = RewardType::resource, .item = "soft", .count = 500},
                            {.type = RewardType::inv_item, .item = "machete", .count = 3}};
  Ref<SceneObject> parent = shown("rising");
  AnimationHelper::AnimateRewardClaim(rewards, parent, {100, 300}, RewardShowSettings(), {200, 0}, 0.1f);
  // The objects exist as soon as the call returns, although they appear one after another. REQUIRE
  // ends the test here if there are fewer, because child(3) needs the fourth.
  REQUIRE(parent->childCount() == 4);
  CHECK(parent->child(3)->transform().position().x == doctest::Approx(400));
  AnimationHelper::AnimateHoverText(parent, {270, 600}, "Lucky!", 60, Note("text"));
  AnimationHelper::AnimateNewBoosterItemDrop(parent, {270, 700}, rewards[1], Note("dropped"));
  Get<IRKCommandDispatcher>().DispatchCommand(
      ScreenConsumeAnimationCommand{.icon = "soft", .iconPath = "Content/MainResources/{0}", .count = 25});
  Play(R"(wait 0.6
    expect "+500" 0
    expect GUIAnimations/"+ 25" 0
    shot rewards now
    wait 2)");
  CHECK(heard == "text dropped ");
  CHECK(parent->childCount() == 0);
  Play(R"(expect no GUIAnimations/"+ 25" 0)");
}

TEST_CASE_FIXTURE(Feedback,
                  "all slots with finished work pulse together, and the tween pauses if there are none") {
  StaticTweenerBinging& pulse = AnimationHelper::GetSlotCompleteStaticTween();
  // doctest runs the test in a class derived from the fixture, so `this` has another type. The
  // pointer to Feedback fits &Feedback::OnPulse.
  Feedback* listener = this;
  // The second round shows that the paused tween starts again. Both rounds register the same
  // callback twice and remove it once, and both must count 4 pulses, so nothing left from the
  // first round may add calls.
  for (int round = 0; round < 2; ++round) {
    pulses.clear();
    pulse.RegisterCallback(listener, &Feedback::OnPulse);
    pulse.RegisterCallback(listener, &Feedback::OnPulse);
    Play("wait 0.2");
    CHECK(pulses.size() == 4);
    CHECK(pulses.back() > 1.05f);
    pulse.RemoveCallback(listener, &Feedback::OnPulse);
    Play("wait 0.3");
    CHECK(pulse.Getter() == pulses.back());
  }
}
