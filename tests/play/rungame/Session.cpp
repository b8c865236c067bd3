/*
 * Tests the run without its scene: which commands the client sends, what survives a reconnect or a
 * restart, and which rewards the player gets. The cases change the segment or the enemies to force
 * an outcome, let time pass through Play, and compare the commands with expected text. Heard moves
 * past all commands sent so far, including those it wasn't asked for, so each call also sets the
 * starting point for the next one.
 */
#include "core/commands/IRKCommandDispatcher.h"
#include "engine/device/Preferences.h"
#include "engine/scene/FrameLoop.h"
#include "game/economy/prices/IPriceService.h"
#include "game/heroes/ICharacterManager.h"
#include "game/rungame/RunGameTimerComponent.h"
#include "game/rungame/session/RunGameCharacterManager.h"
#include "libs/base/Random.h"
#include "tests/play/rungame/Running.h"

using namespace rungame;

namespace {

TEST_CASE_FIXTURE(Running, "heroes keep the slots that the device has saved, if these are valid") {
  Play("allow \"saved slots corrupted\"");
  // The saved text maps slots to heroes, the expected one lists the slots of heroes 1, 2 and 3. In
  // the first case hero 1 has slot 2, hero 2 slot 0 and hero 3 slot 1, hence "201". In the second,
  // hero 9 and slot 7 don't exist: hero 1 keeps slot 1 and the others fill 0 and 2. The last two
  // give the usual order.
  const std::pair<const char*, const char*> cases[] = {{R"({"2": 1, "0": 2, "1": 3})", "201"},
                                                       {R"({"0": 9, "1": 1, "7": 3})", "102"},
                                                       {R"({"2": 1})", "012"},
                                                       {"{nonsense", "012"}};
  for (const auto& [saved, slots] : cases) {
    CAPTURE(std::string(saved));
    // The text has to be stored before the reconnect, since the slots are read again when the
    // session starts anew.
    ThePreferences().SetText(RunGameCharacterManager::SAVED_SLOTS_KEY, saved);
    Reconnect();
    CHECK(Format("{0}{1}{2}", team().GetSlotIndex(1), team().GetSlotIndex(2), team().GetSlotIndex(3)) ==
          slots);
  }
}

TEST_CASE_FIXTURE(Running, "a change of the team is sent after the battle; without a team the run stops") {
  Await(EncounterState::Battle);
  SUBCASE("heroes leave one by one") {
    for (uint32_t uid : {1, 2, 3}) team().RemoveHeroFromRun(uid);
  }
  SUBCASE("all heroes leave at once") { team().ClearTeam(); }
  // Nothing may be sent while the battle lasts, because the server would otherwise learn of a new
  // team before the result of the old one.
  CHECK(Heard({"change_party"}) == "");
  WinBattle();
  // The report must come first, and then a single change of the team, even when three heroes left
  // one by one. The report still speaks of the team that fought.
  CHECK(Heard({"finish_encounter", "change_party"}) ==
        "finish_encounter "
        "{\"result\":1,\"killed_enemies\":[0,1,2],\"in_fast_travel_mode\":0,\"characters_died\":0}\n"
        "change_party {\"team\":[]}\n");
  Play("wait 20");
  CHECK(Heard({"start_encounter"}) == "");
  CHECK(Get<heroes::ICharacterManager>().GetHero(1)->status().state == heroes::CharacterState::Ready);

  // Adding a hero must be enough to set the stopped run going again.
  team().AddHeroToRun(1, 2);
  Await(EncounterState::Battle);
  CHECK(state().heroes.at(0)->battlePosition.x == 0);  // a single hero stands in the middle
  CHECK(Get<heroes::ICharacterManager>().GetHero(1)->status().state == heroes::CharacterState::InRunnerGame);
}

TEST_CASE_FIXTURE(Running, "a reconnect ends the battle, but not a cooldown") {
  Await(EncounterState::Battle);
  Ref<RunGameTimerComponent> cooldown;
  // The timer arrives through the callback some time after the call, so the test has to wait for
  // it before it looks at the commands.
  run().UseAbility(1, [&](const Ref<RunGameTimerComponent>& timer) { cooldown = timer; });
  Await([&] { return bool(cooldown); });
  CHECK(Heard({"use_ability"}) == "use_ability {\"hero_id\":1,\"ability\":\"not_tonight\"}\n");
  Play("allow \"ability not ready\"");
  // The ability is still cooling down, so the client refuses it by itself: it logs the allowed
  // message and sends nothing.
  run().UseAbility(1, {});
  Play("wait 1.5");
  CHECK(Heard({"use_ability"}) == "");

  Reconnect();
  // The old timer is destroyed with the battle. Its cooldown must go on in a new timer, with the
  // time that has passed taken into account, so that less than 6.5 seconds remain.
  CHECK(!cooldown);
  CHECK(!facade().isInBattle());
  REQUIRE(run().GetAbilityCoolDownTimer(1));
  CHECK(run().GetAbilityCoolDownTimer(1)->timeLeft < 6.5f);
  // Hero 2 hasn't used his ability, so the reconnect must not give him a cooldown.
  CHECK(!run().GetAbilityCoolDownTimer(2));
}

TEST_CASE_FIXTURE(Running, "a battle that a developer pauses goes on where it was") {
  Await(EncounterState::Battle);
  // Adds up the health of both sides, so that a blow by anyone changes the sum. An exact
  // comparison works, because the same numbers are added in the same order.
  auto health = [this] {
    float sum = 0;
    for (const auto& hero : state().heroes) sum += hero->hp;
    for (const auto& enemy : state().enemies) sum += enemy->hp;
    return sum;
  };
  const float before = health();
  // The call is a switch: the first one pauses the battle and the second one lets it go on.
  facade().SwitchPauseDebug();
  Play("wait 5");
  CHECK(health() == before);
  facade().SwitchPauseDebug();
  Play("wait 5");
  CHECK(health() < before);
}

TEST_CASE_FIXTURE(Running, "after a defeat the segment starts again; unknown enemies can't be beaten") {
  // One victory moves the segment past its first encounter. Otherwise the return to position 0
  // below would be fulfilled from the start.
  WinBattle();
  Await(EncounterState::Spawned);
  // This refers to the encounter's own list. It is changed while the encounter is only spawned,
  // before the battle begins with these enemies.
  auto& enemies = state().encounter->battleInfo.enemies;
  Play("allow \"No template found for enemy\"");
  std::string report = R"({"result":0,"killed_enemies":[],"in_fast_travel_mode":0,"characters_died":0})";
  // With no known enemy there is nobody to kill, so the battle counts as lost, with no kills and
  // no dead heroes.
  SUBCASE("all enemies are unknown") { enemies = {{"nobody", 1}}; }
  SUBCASE("the team falls") {
    // The report names enemies by their place in this list. The weak jogger at 1 falls, the strong
    // landlord at 2 kills all three heroes, and the unknown one at 0 never counts as killed.
    enemies = {{"nobody", 1}, {"jogger", 0.01f}, {"landlord", 1000}};
    report = R"({"result":0,"killed_enemies":[1],"in_fast_travel_mode":0,"characters_died":3})";
  }
  // Without names it returns nothing, but skips the report of the first victory.
  Heard({});
  Await([&] { return facade().currentSegment()->current_encounter_pos == 0; });
  CHECK(Heard({"finish_encounter"}) == "finish_encounter " + report + "\n");
  // The defeat sets back the position, not the counts of what was won before.
  CHECK(facade().currentSegment()->encounters_passed == 1);
  CHECK(facade().meta().globalFinishedEncounters() == 1);
}

TEST_CASE_FIXTURE(Running,
                  "fast travel skips a number of encounters, and ends early at one that is too strong") {
  run().ActivateFastTravelByUser();
  // The number of encounters that must still be won in fast travel, counted from where `before` is
  // read.
  size_t runOver = 4;
  SUBCASE("it expires") {}
  SUBCASE("it goes on after a restart") {
    // One encounter is finished before the restart, and `before` is read only afterwards, so three
    // of the four remain.
    Play("until sent xserver.finish_encounter \n wait 2 \n restart \n wait 1"), runOver = 3;
  }
  SUBCASE("the next one is too strong") {
    // The first encounter can be run over, but the second is too strong, so fast travel ends after
    // one.
    facade().currentSegment()->encounters[1].difficulty = 100000;
    runOver = 1;
  }
  const int32_t before = facade().meta().globalFinishedEncounters();
  CHECK(state().targetAcceleration == 2.5f);
  Await([&] { return !run().inFastTRavelMode(); });
  Play("wait 0.2");
  CHECK(facade().meta().globalFinishedEncounters() - before == runOver);
  // The encounters bring 30, 20 and 40 in turn, and the fourth brings 30 again, which makes 120 in
  // one entry of the stash.
  if (runOver == 4) CHECK(facade().meta().stash().front().count == (3 + 2 + 4 + 3) * 10);
  // At an encounter that is too strong the heroes fight at once. In the other cases fast travel
  // simply runs out on the road.
  CHECK(state().isFighting() == (runOver == 1));
  CHECK(state().targetAcceleration == 1);
  CHECK(facade().meta().fastTravelPrice()->count == 5);
}

TEST_CASE_FIXTURE(Running,
                  "the player gets the team's rewards once, also those from the time when he was away") {
  auto money = [&] { return Get<economy::IPriceService>().CountByPlayer(PriceContainer::FromFreeSoft()); };
  WinBattle();
  // The client is away for an hour. Its rewards for that time must be added to those of the battle
  // that was won before.
  Play("wait 2 \n restart 1h \n wait 1");
  CHECK(facade().IsOfflineRewardAvailable());
  CHECK(facade().meta().offlineStats()->success == 80);
  const int64_t before = money();
  facade().ClaimRewardsStash();
  // The first battle brought 30 and the 80 others bring 30 on average, which makes 2430.
  CHECK(money() - before == (3 + 3 * 80) * 10);
  Play("wait 2 \n restart \n wait 1");
  CHECK(facade().meta().stash().empty());
  CHECK(money() - before == (3 + 3 * 80) * 10);

  // The player claims his rewards before the last battle's reward has arrived, and then wins another battle.
  WinBattle();
  // From here the server's messages come 30 seconds late, so the claim below happens before the
  // second battle's reward is known.
  Play("wait 1 \n trouble {\"delay\": 30}");
  WinBattle();
  facade().ClaimRewardsStash();
  WinBattle();
  // Without a team the run stops, so no further victory can change the sums while the late
  // messages arrive.
  team().ClearTeam();
  Play("wait 32 \n trouble {}");
  // Only the 30 of the last battle were left unclaimed. The late reward of the battle before must
  // not show up here again.
  CHECK(facade().meta().stash().front().count == 30);
  facade().ClaimRewardsStash();
  CHECK(money() - before == (3 + 3 * 80 + 2 + 4 + 3) * 10);
}

TEST_CASE_FIXTURE(Running,
                  "if the server refuses a victory, the player still gets the rewards of later ones") {
  auto& encounters = facade().currentSegment()->encounters;
  // The value is a copy because `fill` takes it by reference, and the original lies within the
  // range that is overwritten.
  std::ranges::fill(encounters, EncounterInfo(encounters.front()));  // all bring the same reward
  // The server answers the next report with a rollback, so this victory brings no reward.
  Play(R"(given {"answers": {"xserver.finish_encounter": {"xclient.transaction_rollback": {}}}})");
  WinBattle();
  Play("wait 1 \n given {\"answers\": {\"xserver.finish_encounter\": {}}}");
  // Two rounds show that the refused reward doesn't upset the account of later ones, neither in
  // the first claim nor after it.
  for (int claim = 0; claim < 2; ++claim) {
    WinBattle();
    Play("wait 1");
    CHECK(!facade().meta().stash().empty());
    facade().ClaimRewardsStash();
  }
  // If the server now sends the rewards that the player has just claimed, he can't claim them again.
  Play(R"(say xclient.runner.rewards_stash {"data": [{"type": "resource", "item": "soft", "count": 30}]}
          wait 0.2)");
  CHECK(facade().meta().stash().empty());
}

TEST_CASE_FIXTURE(Running, "the next outpost is the nearest one that isn't reached yet") {
  // The message lists the regions out of order, 5 before 3 and 4, so the answer has to follow from
  // their goals of 30, 10 and 20. Doubled braces stand for single ones in Format. The result is
  // the next outpost, a space, and the current region.
  auto progress = [&](int far, int near) {
    Play(Format(
        R"(say xclient.runner.meta.update_progress {{"progress": {{"5": {{"req": {{"goal": 30}}, "complete": {0}}},
                   "3": {{"req": {{"goal": 10}}, "complete": 1}}, "4": {{"req": {{"goal": 20}}, "complete": {1}}}}}}}
                   wait 0.2)",
        far, near));
    return Format("{0} {1}", facade().meta().GetFirstNonReachedOutpostId(),
                  *facade().meta().GetCurrentRegionId());
  };
  CHECK(progress(0, 0) == "4 4");
  CHECK(progress(0, 1) == "5 5");
  // When everything is reached, no outpost is left and its name is empty, while the region moves
  // on to the one after 5.
  CHECK(progress(1, 1) == " 6");
}

TEST_CASE_FIXTURE(Running, "in the background the run goes on for an hour, and reports each encounter once") {
  int victories = 0;
  bool started = false;
  for (int cuts = 0; cuts < 12; ++cuts) {
    // 1200 steps of a quarter second are five minutes, so twelve rounds make an hour. The 7 extra
    // steps per round move the interruption to a different moment of the battle each time.
    for (int frame = 0; frame < 1200 + cuts * 7; ++frame) TheFrameLoop().Step(0.25);
    // After a short interruption the session goes on. After a long one the client begins a new session.
    Play(cuts % 2 == 0 ? "cut \n wait 3"
                       : "trouble {\"silent\": true} \n until no ready 2m \n trouble {} \n until ready 2m");
    int battles = 0;
    for (const std::string& line :
         Split(Heard({"init_run_session", "start_encounter", "finish_encounter"}), '\n')) {
      if (line.empty()) continue;
      // `started` tells whether the last line was a start, and is kept between rounds, as a battle
      // may begin before a cut and end after it.
      const bool wasStarted = std::exchange(started, line.starts_with("start"));
      // A start must follow something else, and a finish must follow a start. A new session drops
      // an open battle, so its line is exempt and merely resets `started`.
      if (!line.starts_with("init")) REQUIRE(wasStarted != started);
      battles += line.starts_with("finish");
      victories += line.starts_with("finish_encounter {\"result\":1");
    }
    // Five minutes must bring at least ten battles, which would fail if the run got stuck after an
    // interruption.
    CHECK(battles >= 10);
    if (cuts % 2 == 0) continue;
    // The client may not have reported a victory in the last second before a long interruption.
    const int kept = facade().meta().globalFinishedEncounters();
    CHECK((kept == victories || kept == victories - 1));
    // The count goes on from what the server has kept, so one lost report doesn't add up with
    // later ones.
    victories = kept;
  }
}

TEST_CASE_FIXTURE(Running, "the same random seed gives the same battles") {
  // The log's lines about damage serve as a record of the battles: who struck, when and how hard
  // must all agree.
  auto blows = [&](uint64_t seed) {
    Chance().Seed(seed);
    Play("wait 90");
    std::string all;
    for (const std::string& line : client().log)
      if (line.find("took dmg") != std::string::npos) all += line + "\n";
    return all;
  };
  static std::string first;  // static, because the test case runs anew for each subcase
  SUBCASE("first run") { first = blows(1); }
  SUBCASE("second run with the same seed") { CHECK(blows(1) == first); }
  // Like the subcase before it, this one needs the first to have run in the same process, or it
  // would compare with an empty text.
  SUBCASE("run with another seed") { CHECK(blows(2) != first); }
}

}  // namespace
