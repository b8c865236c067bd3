/*
 * Plays the run game through its windows: scripts tap widgets and look for texts, while the
 * managers bring about the situation to be shown. A forced pause holds a battle still while a
 * script walks through windows, and has to be released before the run can go on. Several cases
 * leave the scene and return, because the widgets must then show the same state as before. The
 * list of rewards is tested alone, without a run.
 */
#include "core/commands/IRKCommandDispatcher.h"
#include "game/data/games/Segment.h"
#include "game/heroes/Hero.h"
#include "game/inventory/IStashLimitService.h"
#include "game/inventory/reagents/IReagentManager.h"
#include "game/outposts/IOutpostsManager.h"
#include "game/outposts/UnlockedOutpostRewardService.h"
#include "game/rungame/RunGameViewCommands.h"
#include "gui/rungame/rewards/RunGameRewardGrid.h"
#include "tests/play/rungame/Running.h"

using namespace rungame;

TEST_CASE("a hero who joins during a battle can use his ability in the next one, a dead hero can't") {
  Running game("1", "run-slots");
  game.Watch();
  game.Await(EncounterState::Battle);
  // Without the pause the battle could end during the taps, and the hero would arrive before the
  // script has seen him waiting.
  game.run().SetForcePause(true);
  // The player fills the second slot, changes his mind, and fills it again after the battle.
  game.Play(R"(tap RunGameGuiWindow/team
               tap slots2
               tap RunGameCharacterCard/"Tobin"
               tap RunGameTeamWindow/closeButton
               tap abilityWidgets2/button
               expect "Wait until the hero has arrived"
               shot awaited)");
  // The hero chosen last stands at the end of the pending team. He is reserved as soon as he is
  // chosen, although he doesn't fight yet.
  const HeroPtr awaited = game.team().pendingTeam().back();
  CHECK(awaited->status().state == heroes::CharacterState::InRunnerGame);  // not free for a dungeon
  // Leaving must not drop the pending hero: after the return his button still asks the player to
  // wait.
  game.run().Exit();
  game.Watch();
  game.Play(R"(tap abilityWidgets2/button
               expect "Wait until the hero has arrived"
               tap RunGameGuiWindow/team
               tap slots2
               tap removeHeroCard
               tap RunGameTeamWindow/closeButton
               expect no abilityWidgets2/button)");
  // A hero who is taken back before he arrived becomes free at once, without waiting for the
  // battle's end.
  CHECK(awaited->status().state == heroes::CharacterState::Ready);
  game.run().SetForcePause(false);
  game.WinBattle();
  game.Play("until RunGameCarExperienceWidget/\"+1\" \n wait 0.3 \n shot experience now");
  // Slots count from 0 here and from 1 in the widgets' names, so slot 1 is the one behind
  // abilityWidgets2.
  game.team().AddHeroToRun(3, 1);
  game.Await(EncounterState::Battle);
  // Only the first hero falls, so the battle goes on and one button can be tried with a living
  // hero, the other with a dead one.
  game.state().heroes.front()->TakeDamage(1e6f, false, "");
  game.Play(R"(tap abilityWidgets2/button
               expect sent xserver.use_ability
               tap abilityWidgets1/button
               expect "This hero is down")");
  game.run().SetForcePause(true);
  // The return builds the widgets anew, so the mark of the dead hero must come from the run's
  // state and not from the moment of his death.
  game.run().Exit();
  game.Watch();
  game.Play("wait 1 \n expect abilityWidgets1/deadStatus \n expect no abilityWidgets2/deadStatus");
  game.run().SetForcePause(false);
  // The last living hero falls, which makes it a defeat. The marks of the dead must then
  // disappear.
  game.state().heroes.back()->TakeDamage(1e6f, false, "");
  game.Play("until \"Defeat\" \n shot defeat now \n expect no deadStatus");
}

TEST_CASE_FIXTURE(Running, "a boss who is called in a battle is announced after it") {
  Watch();
  // The boss can be called only after boss_req victories, so as many battles are won first.
  for (uint32_t i = 0; i < facade().currentSegment()->boss_req; ++i) WinBattle();
  Await(EncounterState::Battle);
  run().SetForcePause(true);
  // The pause keeps the battle open for a second after the tap, which shows that the announcement
  // really waits for its end.
  Play("tap \"Call the boss\" \n wait 1 \n expect no \"The boss is coming!\"");
  run().SetForcePause(false);
  WinBattle();
  Play("expect \"The boss is coming!\" \n expect no bossButton");
  run().Exit();
  Watch();
  // A change of the team while the boss approaches must not bring back the buttons for the boss
  // and for fast travel.
  team().RemoveHeroFromRun(3);
  Play("expect no bossButton \n expect no fastTravelButtonWidget \n until bossPanelWidget");

  // After a defeat, the battle can be started again, even if one of the boss's companions was killed.
  Await(EncounterState::Battle);
  // One enemy dies before the heroes do, so the defeat leaves a boss battle that was partly won.
  state().enemies.back()->TakeDamage(1e6f, false, "");
  for (const HeroUnitPtr& hero : state().heroes) hero->TakeDamage(1e6f, false, "");
  Play(
      "until bossButton \n expect miniMapWidget \n expect no bossPanelWidget \n expect "
      "fastTravelButtonWidget");
}

TEST_CASE_FIXTURE(Running, "the region changes once and the run goes on, even if the player leaves") {
  // The stays let the player leave at different moments of the change, two of them only 0.05
  // seconds apart.
  for (const char* stay : {"0.1", "0.5", "0.55", "2"}) {
    CAPTURE(std::string(stay));
    Watch();
    int changes = 0;
    // The command is dispatched directly, so no boss has to be beaten for each stay. The callback
    // counts into a local variable, which is why the loop waits for it before the round ends.
    Get<commands::IRKCommandDispatcher>().DispatchCommand(
        RKRunGameChangeBiomVisual{.onChangeReady = [&] { ++changes; }});
    Play(Format("wait {0}", stay));
    run().Exit();
    // Leaving must take back a pause that the change may have set, at once and not only when the
    // change is over.
    CHECK_FALSE(state().forcePause);
    Play("wait 1");
    // Zero would mean that leaving lost the change, two that both the scene and the exit carried
    // it out.
    CHECK(changes == 1);
    CHECK_FALSE(state().forcePause);
  }
}

TEST_CASE_FIXTURE(Running,
                  "a tap on fast travel opens the bank if the player lacks gems, and works when it is free") {
  // The price is put into the text of a server message. The wait of 0.3 seconds lets the button
  // receive it.
  auto offer = [this](int price) {
    Play(R"(say xclient.runner.update_fast_travel {"fast_travel": {"encounters_count": 4, "current_price":
            [{"type": "resource", "item": "hard", "count": )" +
         std::to_string(price) + "}]}} \n wait 0.3");
  };
  Watch();
  run().SetForcePause(true);
  offer(5000);
  // The run's window gives way to the bank, so its absence shows that the tap didn't try to buy.
  // The back key returns to the run for the next offers.
  Play("tap fastTravelButtonWidget/\"5,000\" \n expect no RunGameGuiWindow \n wait 1 \n key back");
  // A price that arrives during the button's animation is shown, too.
  offer(0);
  offer(7);
  // The second price came 0.3 seconds after the first, and the last one must win: "7" stays and
  // "Free" is gone.
  Play("wait 2 \n expect fastTravelButtonWidget/\"7\" \n expect no fastTravelButtonWidget/\"Free\"");
  offer(0);
  Play("wait 2 \n expect no fastTravelButtonWidget/\"7\" \n tap fastTravelButtonWidget/\"Free\"");
  Play("expect sent xserver.runner_try_buy_fast_travel");
}

TEST_CASE("a new outpost is announced on the road and on the map") {
  Running game("1, 2, 3", "run-outpost");
  // The outpost is opened through its service, whatever screen is shown at the time. The window
  // has to be closed before the next call, as it would cover the buttons used in between.
  auto reach = [&](const std::string& outpost) {
    game.Play("wait 2");
    game.Get<outposts::IOutpostsManager>().unlockOutpostRewardService().OpenOutpost(outpost);
    game.Play("expect OutpostOpenRewardWindow \n shot " + outpost +
              " \n tap commitButton \n until no OutpostOpenRewardWindow");
  };
  game.Watch();
  // The first outpost is reached on the map. For the second one the player goes back to the road.
  game.Play("tap globalMapBtn");
  reach("outpost_1");
  game.Play("tap navigationButton \n tap areas/runner/buttonProxy");
  reach("outpost_2");
}

TEST_CASE("the list of a run's rewards shows which ones have no room, and adds those for a video") {
  demo::PlayedGame game("as veteran");
  // The room is what the stash may still take: with a limit of 50 and 10 rolls owned it would be
  // 40.
  const int32_t room = game.Get<inventory::IStashLimitService<data::ReagentTemplate>>().overallLimit() -
                       game.Get<inventory::IReagentManager>().GetCount("duct_tape");
  REQUIRE(room > 2);
  auto tape = [](int32_t count) {
    return Reward{.type = RewardType::reagent, .item = "duct_tape", .count = count};
  };
  // Hides the old list first, so that the texts expected later can't come from it. The grid's last
  // argument is true only if there are extra rewards.
  auto show = [&](const std::vector<Reward>& common, const std::vector<Reward>& extra = {}) {
    game.Play("hide \n show {\"use\": \"runRewardList\", \"size\": [860, 360]}");
    auto grid = engine::SceneObject::FindAll<rungame_gui::RunGameOfflineRewardsListWidget>().back();
    grid->Init(common, extra, !extra.empty());
    return grid;
  };

  // The two lists test both sides of the limit. With room for 40, a reward of 39 has no mark,
  // while 40, which fills the stash exactly, is already marked as full.
  show({tape(room - 1)});
  game.Play(Format("expect rewardAmountText/\"{0}\" \n expect no \"FULL\"", room - 1));
  show({tape(room)});
  game.Play("expect \"FULL\"");

  auto grid =
      show({{.item = "soft", .count = 3}}, {{.item = "soft", .count = 2}, {.item = "hard", .count = 9}});
  game.Play("expect lockIcon \n expect rewardAmountText/\"2\"");
  // The extra rewards join the common ones: 3 and 2 soft become a single 5, and the 9 hard keep a
  // cell of their own. The separate "2" and the locks must go.
  grid->TransformAdditionalRewards();
  game.Play(R"(wait 1.5
               expect rewardAmountText/"5"
               expect rewardAmountText/"9"
               expect no rewardAmountText/"2"
               expect no lockIcon)");
}

TEST_CASE("the text of a critical hit stays visible while the run game is paused") {
  Running game("1", "run-crit");
  game.Watch();
  game.Await(EncounterState::Battle);
  // A chance of 1 makes the hero's next blow critical, so the test needn't wait for luck. It is
  // set back to 0 below, or new texts could appear after the pause and the last line would fail.
  game.state().heroes.front()->critChance = 1;
  game.Play("until \"Crit!\"");
  game.state().heroes.front()->critChance = 0;
  game.run().SetForcePause(true);
  // The pause lasts twice as long as the 1.5 seconds in which the text must vanish afterwards. A
  // text that ignored the pause would be gone by now.
  game.Play("wait 3 \n expect \"Crit!\" \n shot crit");
  game.run().SetForcePause(false);
  game.Play("until no \"Crit!\" 1.5");
}
