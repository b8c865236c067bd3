// Tests the replay of a dungeon run. Pictures go to build/tours/replay/.
#include "core/settings/ILocalUserSettings.h"
#include "game/dungeons/DungeonEndFlowViewModel.h"
#include "game/heroes/ICharacterManager.h"
#include "game/inventory/misc/IMiscItemsManager.h"
#include "gui/core/IGUIManager.h"
#include "gui/dungeons/levelup/DungeonLevelUpWindow.h"
#include "gui/dungeons/map/DungeonCheckView.h"
#include "gui/dungeons/milestones/DungeonLevelUpViewModel.h"
#include "gui/dungeons/replay/DungeonRunWalkthroughPresenter.h"
#include "gui/dungeons/replay/DungeonRunWalkthroughWindow.h"
#include "gui/dungeons/results/DungeonRunResultsPresenter.h"
#include "libs/base/Clock.h"
#include "tests/support/ExpectErrors.h"
#include "tests/support/PlayedGame.h"

using namespace dungeons_gui;

namespace {

// Dungeon run 7 has just ended. Its team was Big Norman, Hazel and Tobin.
struct HomeAgain : demo::PlayedGame {
  // The text `run` is pasted among the members of the run's data, so it must be empty or hold
  // whole members that end with a comma. The room decides the dungeon: "theatre" puts the run into
  // the hospital, and another name puts it into the mall. Checks 0 and 2 have a difficulty of 9,
  // check 1 has 90.
  explicit HomeAgain(const std::string& run = "", const std::string& room = "duct_tape_normal")
      : PlayedGame(R"(as veteran
          given {"sync": {"xclient.sync.dungeon_runs": {"data": {"7": {"ident": 7, "status": "finished",
            "started_at": "$time-60", "hazards": ["darkness", "crowd", "gremlins"],
            "checks": [{"stat": "combat", "difficulty": 9}, {"stat": "wits", "difficulty": 90},
                       {"stat": "perception", "difficulty": 9}],
            "team": {"characters": {"1": {"uid": 1, "stamina": 0, "rest_duration": 180, "exp": 20},
              "2": {"uid": 2, "stamina": 9, "rest_duration": 60}, "3": {"uid": 3, "stamina": 4, "rest_duration": 60}}},
            )" + run + R"("dungeon": ")" +
                       (room == "theatre" ? "hospital" : "mall") + R"(", "room": ")" + room + "\"}}}}}",
                   "replay") {}

  IDungeonManager& dungeons() { return Get<IDungeonManager>(); }
  // Refers to the game's own record of the run, so what a test writes into it is what the
  // presenters find when they look up run 7.
  RKDungeonRun& run() { return *dungeons().GetStartedRun(7); }
  heroes::HeroPtr Hero(uint32_t uid) { return Get<heroes::ICharacterManager>().GetHero(uid); }

  // `logs` is the inside of a JSON array without the brackets: records are separated by commas,
  // and an empty text means a run without records. The log must be replaced before the presenter
  // opens, because the presenter is told nothing but the run's number.
  void Watch(const std::string& logs) {
    run().logs = FromJson<std::vector<RKDungeonLog>>("[" + logs + "]");
    NewPresenter<DungeonRunWalkthroughPresenter>()->ShowDungeonRun(7);
  }
  // Goes straight to the results, so these tests don't have to sit through a replay first.
  void ShowResults() { NewPresenter<DungeonRunResultsPresenter>()->Show(7); }
};

// Sends character 1 to checks 0 and 1 and nobody to check 2. There is no comma at the end, so a
// test that adds records has to begin with one.
const std::string NormanEverywhere = R"(
  {"type": "character_to_check", "args": {"check": 0, "character": 1, "character_stat_value": 9, "difficulty": 9}},
  {"type": "character_to_check", "args": {"check": 1, "character": 1, "character_stat_value": 9, "difficulty": 90}})";

}  // namespace

TEST_CASE("the replay of a run comes to its end, even if the run's log is damaged") {
  ExpectErrors expected("of a run's");
  HomeAgain game;
  game.Play(R"(allow "has no check"
    allow "team has no character"
    allow "a record of a run's log")");
  // The run has checks 0 to 2 and characters 1 to 3. So checks -1, 3 and 9 and character 44 point
  // to nothing, while other records lack their arguments, have arguments of the wrong kind or have
  // an unknown type.
  const std::string logs[] = {
      "",
      R"({"type": "character_to_check", "args": {"check": 0, "character": 44}}, {"type": "stat_check", "args": {"check": 0}})",
      R"({"type": "character_to_check", "args": {"check": 9, "character": 1}})",
      R"({"type": "stat_check", "args": {"check": -1}}, {"type": "spend_stamina", "args": {"check": 3}},
         {"type": "throw_luck", "args": {"check": 3, "is_lucky": 1}},
         {"type": "reagent_reward", "args": {"check": 3, "value": 1}},
         {"type": "throw_bonus_from_hazard", "args": {"check": 3, "hazard": "crowd"}})",
      // Nobody was sent to the third skill check.
      NormanEverywhere +
          R"(, {"type": "spend_stamina", "args": {"check": 2, "character": 44, "is_death": 1}})",
      R"({"type": "spawn_skill"}, {"type": 77}, {"type": "dance"}, {"type": "stat_check", "args": [1]},
         {"type": "add_rewards"}, {"type": "wait_for_seconds", "args": "long"}, null)",
      R"({"type": "throw_bonus_from_hazard", "args": {"hazard": "gremlins"}},
         {"type": "consumable_bonus_from_hazard", "args": {"hazard": "gremlins"}},
         {"type": "consumable_bonus_from_hazard", "args": {"hazard": "crowd"}},
         {"type": "add_rewards", "args": {"nodes": [{"count": -2}]}})",
  };
  // One game serves all logs. Each pass replaces the log of the same run and closes the windows at
  // its end, so that the next replay starts from an empty stack.
  for (const std::string& log : logs) {
    CAPTURE(log);
    game.Watch(log);
    // The replay has to be on the screen first and then give way to the results by itself, as
    // nothing is tapped here.
    game.Play("wait 1.5 \n expect DungeonRunWalkthroughWindow 0 \n until DungeonEndWindow 9");
    game.Get<IGUIManager>().CloseWindowsInStack();
  }
}

TEST_CASE("the replay shows consumables against hazards, all finds, and injuries") {
  // The consumable is part of the run's data because the log below has two hazards countered by
  // one.
  HomeAgain game(R"("consumables": [{"ident": "consumable_no_hazards", "count": 1}],)", "theatre");
  // The finds have the counts 3, 4 and 2, and the script looks for each of them: the gold_tooth
  // from two hazards isn't added up to 7. Character 1 fails check 0 with 3 against 10 and is
  // injured there, though check 1 was his as well. The pause at the end keeps the window open
  // while the script looks at the final state.
  game.Watch(R"({"type": "hazard_flow"},)" + NormanEverywhere + R"(,
    {"type": "consumable_bonus_from_hazard", "args": {"hazard": "darkness", "nodes": [{"type": "reagent", "item": "gold_tooth", "count": 3}]}},
    {"type": "consumable_bonus_from_hazard", "args": {"hazard": "crowd", "nodes": [{"type": "reagent", "item": "gold_tooth", "count": 4},
      {"type": "inv_item", "item": "lab_coat", "count": 2, "args": {"rarity": "epic"}}]}},
    {"type": "stat_check", "args": {"check": 0, "character_stat_value": 3, "difficulty": 10}},
    {"type": "spend_stamina", "args": {"check": 0, "character": 1, "character_stamina_prev": 4, "value": 9, "is_death": 1}},
    {"type": "wait_for_seconds", "args": 5})");
  // Check 0 ends as "Done" although its hero was hurt in it. Check 1 shows "Injured" because the
  // same hero can't come any more, and check 2 shows "Nobody" because no record ever gave it a
  // character.
  game.Play(R"(until AnimatedHazardDisableWidget#2
    wait 0.7
    shot hazards now
    until DungeonCheckView_0/"Under way"
    wait 1.7
    shot hard now
    until AnimatedInjuredWidget
    wait 1
    shot injured now
    until DungeonCheckView_0/"Done"
    expect DungeonCheckView_1/"Injured"
    expect DungeonCheckView_2/"Nobody"
    expect rewards/"3"
    expect rewards/"4"
    expect rewards/"2"
    expect no activeBadge
    shot over)");
}

TEST_CASE("fast forward ends when the button is released or the window closes") {
  HomeAgain game;
  game.Watch(R"({"type": "wait_for_seconds", "args": 4})");
  // Kept from before the button is held, so that the test can tell later whether this same window
  // is still there.
  const auto window = game.Get<IGUIManager>().currentWindow().As<DungeonRunWalkthroughWindow>();
  game.Play("hold fastForwardButton 3");
  CHECK(TheClock().timeScale() == 1);
  // Fast forward doesn't shorten the replay's pause of 4 seconds, so the window is still open.
  REQUIRE(window);

  // Raises the event without the one for a release, so that closing the window is all that can
  // bring the clock back to normal speed.
  window->onFastForwardStart.Raise();
  game.Play("wait 0.6");
  CHECK(TheClock().timeScale() == window->maxTimeScale);
  game.Get<IGUIManager>().CloseWindowsInStack();
  // Waits longer than the replay's pause of 4 seconds. A replay that went on after its window was
  // closed would open the results in this time.
  game.Play("wait 5 \n expect no DungeonEndWindow 0");
  CHECK(TheClock().timeScale() == 1);
}

TEST_CASE("the bar of experience goes on from level to level") {
  HomeAgain game;
  // The mall's level 2 needs 10 points of experience, level 3 needs 25, and the last 320.
  Dungeon& mall = *game.dungeons().GetDungeon("mall");
  using Segments = DungeonEndFlowModelHelper::Segments;
  // A segment holds a level, where the bar starts and ends, and the points that the level needs,
  // followed by flags. With 6 points at level 1, a gain of 32 makes 38: 10 fill level 1, 25 fill
  // level 2, and 3 of 45 remain for level 3. With a cap of 2 the bar stops at 24 of 25, one point
  // short of the next level.
  const struct {
    int32_t level, exp, gain;
    std::optional<int32_t> cap;
    Segments expected;
  } cases[] = {
      {1, 6, 0, {}, {{1, 6, 6, 10}}},
      {1, 6, 4, {}, {{1, 6, 10, 10, true}, {2, 0, 0, 25}}},
      {1, 6, 32, {}, {{1, 6, 10, 10, true}, {2, 0, 25, 25, true}, {3, 0, 3, 45}}},
      {1, 6, 32, 2, {{1, 6, 10, 10, true}, {2, 0, 24, 25, false, true}}},
      {9, 300, INT32_MAX, {}, {{9, 300, 320, 320, true}, {10, 0, 320, 320, false, false, true}}},
      {11, 0, 5, {}, {}},
  };
  for (const auto& [level, exp, gain, cap, expected] : cases) {
    // The cases share one dungeon, so its level and experience are set anew each time. The case
    // with INT32_MAX would overflow if the gain were simply added to the 300 points in 32 bits.
    mall.SetLevel(level, true), mall.SetExp(exp);
    CHECK(DungeonEndFlowModelHelper::GrabLevelUpData(mall, gain, false, cap) == expected);
  }
}

TEST_CASE("each new level of a dungeon has a window, in order, even if the player taps quickly") {
  // From level 1 with no experience, 85 points pay for three levels: 10 + 25 + 45 = 80. The 5
  // points left over are what the script finds at its end as "5 / 70" on level 4.
  HomeAgain game(R"("dungeon_exp": 85,)");
  Dungeon& mall = *game.dungeons().GetDungeon("mall");
  mall.SetLevel(1, true), mall.SetExp(0);
  game.ShowResults();
  // Each new level has to wait for its own pair of taps. The second tap follows the first without
  // a pause, which must neither skip the window for level 3 nor the one that presents the
  // hospital.
  game.Play(R"(wait 1
    shot first_level now
    until "A new place!"
    wait 1.5
    shot new_place
    tap commitButton
    tap tapButton
    expect toLevel/"Level 3"
    tap commitButton
    tap tapButton
    expect localtionName/"Hospital"
    wait 1.5
    shot new_dungeon
    expect no "What it took" 0
    tap commitButton
    expect expCount/"5 / 70"
    until grabButton)");

  game.Get<IGUIManager>().CloseWindowsInStack();
  game.Play("expect no DungeonEndWindow");
  // Level 10 is the mall's last. The run's 85 points have nowhere to go, so the bar has to stay
  // full instead of starting another level.
  mall.SetLevel(10, true);
  game.ShowResults();
  game.Play(R"(until grabButton
    expect expCount/"320 / 320"
    shot last_level)");

  // Shows a single card on its own, without the chain of windows that the results put around it.
  const auto card = game.Get<IGUIManager>().LoadWindow<DungeonLevelUpWindow>();
  card->Init(game.Get<DungeonLevelUpViewModelService>().CreateViewModel(mall, 2), true, false);
  card->Show();
  game.Play("wait 1.5 \n expect dropName/\"Batteries\" \n shot plain_card");
}

TEST_CASE("after a run, new levels and finds are shown once, and given when the player collects them") {
  // Two entries are the same reagent, 2 and 5 pieces of duct_tape. They must share one cell, which
  // the script recognizes by its "7".
  HomeAgain game(R"("rewards": [{"type": "inv_misc", "item": "consumable_map", "count": 2},
    {"type": "reagent", "item": "duct_tape", "count": 2}, {"type": "reagent", "item": "duct_tape", "count": 5},
    {"type": "inv_item", "item": "cap", "count": 1, "args": {"rarity": "rare"}}, {"type": "reagent", "item": "batteries"},
    {"type": "reagent", "item": "glow_mould", "count": 1}, {"type": "reagent", "item": "gold_tooth", "count": 1},
    {"type": "inv_item", "item": "cap", "count": 1}, {"type": "inv_item", "item": "plasters", "count": 1},
    {"type": "inv_item", "item": "lab_coat", "count": 1},
    {"type": "inv_misc", "item": "booster_tier_01", "count": 1}],)");
  auto& team = game.run().team.characters;
  // Character 2 gets just enough for one level, and character 3 enough for two in a row. Both
  // amounts are read from the game's data, so the test doesn't depend on the numbers in it.
  team.At(2).exp = game.Hero(2)->expToNextLevel();
  team.At(3).exp = game.Hero(3)->expToNextLevel() + game.Hero(3)->GetByLevel(4)->goal;
  // Counts the maps in the storage. The player has to own one already, since there is no stack to
  // ask when he has none.
  auto maps = [&] { return game.Get<inventory::IMiscItemsManager>().GetItemStack("consumable_map")->count; };
  const int32_t before = maps();

  game.ShowResults();
  // The order is fixed: injuries, new levels of the heroes, the parcel and only then the finds.
  // The finds must not show behind the parcel before it is collected.
  game.Play(R"(until "What it took"
    wait 3
    shot hurt now
    until "What they learnt"
    tap tapButton
    expect nextRank/"5"
    wait 2
    shot hazel
    tap nextButton
    expect nextRank/"4"
    wait 2
    shot tobin
    tap nextButton
    until "Lost Parcel"
    expect no rewardPanelWidget 0
    tap "Collect"
    until grabButton
    wait 1
    shot finds
    expect rewardPanelWidget/"7"
    expect no DungeonRewardItemWidget#10 0)");
  // Everything has been shown by now, but nothing has been given: that happens with the tap on
  // grabButton below.
  CHECK(maps() == before);
  CHECK(game.Hero(3)->level() == 2);

  // Must be saved before the tap on grabButton, since that tap leads to the preparation of the
  // next run, which reads this choice of room and booster.
  game.Get<ILocalUserSettings>().dungeonData.Save("mall", "duct_tape", "duct_tape_normal", "consumable_bag",
                                                  {});
  game.Play(R"(tap grabButton
    wait 3
    expect no CharacterLevelUpWindow 0
    expect DungeonPreviewWindow/"NORMAL"  # as it was remembered
    expect "Boosted")");
  // Hero 3 goes from level 2 to 4 in one step, and no window announces it again because the
  // results have done so.
  CHECK(maps() == before + 2);
  CHECK(game.Hero(3)->level() == 4);
}

TEST_CASE("finds that don't fit into the storage aren't lost if the player presses the back key") {
  HomeAgain game(R"("rewards": [{"type": "reagent", "item": "duct_tape", "count": 999}],)");
  game.ShowResults();
  // The back key closes the results without collecting. The run must remain among the started
  // ones, as it still holds the 999 pieces.
  game.Play("until grabButton \n key back \n expect no DungeonEndWindow");
  CHECK(game.dungeons().GetStartedRun(7));
}
