/*
 * Checks how the player and his workers grow: experience and levels, hero slots, the limit of
 * customers, and the badges at a worker's limit. The tests set dictionaries first, since Sync
 * starts the game with them, and then send triggers or call the manager. Results are read from the
 * models, from commands caught by Listen, and from the messages sent to the server.
 */
#include <doctest/doctest.h>

#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "game/buffs/BuffData.h"
#include "game/data/player/SlotTemplate.h"
#include "game/economy/rewards/RewardCommands.h"
#include "game/goals/framework/IGoal.h"
#include "game/goals/levels/LevelGoalManagers.h"
#include "game/player/workers/IWorkerService.h"
#include "game/player/workers/Worker.h"
#include "gui/core/GUITriggers.h"
#include "tests/game/player/FakeTown.h"
#include "tests/game/player/ShoplessPlayer.h"

using namespace player;
using enum ResourceType;

namespace {

struct Levels : ShoplessPlayer {
  Levels() {
    // The goal stored with a level is the experience needed to reach it from the level before, so
    // level 1 has none and the step from 3 to 4 takes 200.
    SetDictionary("player", R"({"levels": {"1": {},
      "2": {"goal": 100, "rewards": [{"type": "resource", "item": "hard", "count": 5}]},
      "3": {"goal": 10, "rewards": [{"type": "player_exp", "count": 50}]},
      "4": {"goal": 200},
      "5": {"goal": 300, "reqs": [{"type": "marker", "item": "licence", "goal": 1}]}}})");
  }
  void Earn(int32_t exp) { dispatcher().DispatchCommand(PlayerAddExpTrigger{.exp = exp}); }
  // Shows the experience twice, from the model and from the goal, so that a difference between the
  // two is noticed.
  std::string State() {
    auto goal = Get<goals::PlayerLevelGoalManager>().GetGoal();
    return Format("level {0}: {1}, {2}/{3}", model().level(), model().experience(), goal->currentProgress(),
                  goal->goal());
  }
};

TEST_CASE_FIXTURE(Levels, "experience gives the player levels, each with a window and rewards") {
  auto& windows = Listen<economy::ShowLevelUpPlayerRewardCommand>();
  Sync({{"player", R"({"level": 1, "exp": 90})"}});
  Earn(9);
  CHECK(State() == "level 1: 99, 99/100");
  CHECK(windows.empty());

  // Level 3 needs 10 more points. Its reward of 50 points isn't enough for level 4.
  Earn(16);
  // 99 + 16 = 115 leaves 15 at level 2, then 5 at level 3, and the reward makes that 55.
  CHECK(State() == "level 3: 55, 55/200");
  CHECK(Amount(hard) == 5);
  REQUIRE(windows.size() == 2);
  CHECK(windows[1].toLevel == 3);

  Earn(145);
  Earn(5000);
  // The first 145 points complete the 200 for level 4. The next level also needs a marker, so the
  // experience stops one point below its goal of 300.
  CHECK(State() == "level 4: 299, 299/300");
  server->Say("xclient.markers.add", R"({"marker": "licence", "group": "g"})");
  Earn(5000);
  Earn(5000);
  // Level 5 is the last in the data, so neither the surplus nor the second 5000 points remain.
  CHECK(State() == "level 5: 0, 0/300");
  CHECK(TakeComplaints() == "");
}

TEST_CASE_FIXTURE(Levels, "repeated syncs count experience once, and show no window for a level") {
  auto& windows = Listen<economy::ShowLevelUpPlayerRewardCommand>();
  Sync({{"player", R"({"level": 1})"}});
  Sync({{"player", R"({"level": 1})"}});
  server->Say("xclient.sync.player", R"({"level": 3, "exp": 20, "heroes_max_level": 4})");
  Earn(7);
  // 20 + 7 = 27. If the second sync had left a second listener behind, the 7 would count twice and
  // give 34.
  CHECK(State() == "level 3: 27, 27/200");
  CHECK(model().GetMaxCharacterLevel() == 4);
  CHECK(windows.empty());
  // Levels that come from the server bring no rewards, as these were given when the levels were
  // gained.
  CHECK(Amount(hard) == 0);
}

TEST_CASE_FIXTURE(ShoplessPlayer,
                  "without the player's level, money or the time in the sync the game doesn't start") {
  // Each round spoils one message: the level is null, or the resources or the time are empty.
  for (const auto& [name, args] :
       Messages{{"player", R"({"exp": 20, "level": null})"}, {"resources", "{}"}, {"time", "{}"}}) {
    CAPTURE(name);
    Connect();
    server->Say(std::string("xclient.sync.") + name, args);
    server->Say("xclient.sync.end");
    CHECK_FALSE(dispatcher().syncComplete());
  }
}

TEST_CASE_FIXTURE(ShoplessPlayer,
                  "a hero slot is paid, added and requested from the server, or nothing happens") {
  // Level 3 stands before level 2 here, so the next level must be found by its number and not by
  // its place.
  SetDictionary("slots", R"({"heroes": {"levels": {"1": {"size": 2}, "3": {"size": 4},
    "2": {"size": 3, "price": [{"type": "resource", "item": "soft", "count": 100}],
          "hard_price": [{"type": "resource", "item": "hard", "count": 9}]}}}})");
  auto& warnings = Listen<gui::ShowWarningTrigger>();
  Sync({{"player", R"({"level": 1, "current_slots": {"heroes": 1}})"}});
  SetAmount(soft, 100);
  // There is no price in guild coins, so this does nothing and gives no warning. The one warning
  // below comes from the missing 9 hard.
  manager().BuyNextHeroSlot(DealType::deal_guildcoin);
  manager().BuyNextHeroSlot(DealType::deal_hard);
  REQUIRE(warnings.size() == 1);
  CHECK(warnings[0].code == "not_enough_hard");
  CHECK(TakeSent() == "");

  manager().BuyNextHeroSlot(DealType::deal_soft);
  CHECK(Amount(soft) == 0);
  CHECK(manager().heroSlot()->size == 3);
  CHECK(TakeSent() == "xserver.buy_slot_heroes {\"deal_type\":\"deal_soft\"}\n");

  // The third level of slots is free, and there is no fourth.
  for (int i = 0; i < 2; ++i) manager().BuyNextHeroSlot(DealType::deal_hard);
  CHECK(manager().HeroSlotLevel() == 3);
  // The callback would run after a purchase, which can't happen without data for dungeon slots.
  manager().BuyNextDungeonSlot(DealType::deal_soft, [] { FAIL_CHECK("The data has none"); });
}

TEST_CASE_FIXTURE(ShoplessPlayer, "prestige and furniture raise the limit of customers, until a reconnect") {
  SetDictionary("prestige",
                R"({"levels": {"1": {"customers_count": 1}, "2": {"goal": 60, "customers_count": 3}}})");
  Sync();
  manager().ChangePrestige(60);
  manager().ChangeStaticCustomerLimitModifier(2);
  CHECK(manager().GetCustomerLimit() == 6);
  // The limit must fall with the new connection, before another Sync.
  Connect();
  CHECK(manager().GetCustomerLimit() == 2);
}

TEST_CASE_FIXTURE(ShoplessPlayer, "a worker gains levels up to his building's limit, where a badge appears") {
  SetDictionary("workers",
                R"({"smith": {"buildings": ["smithy"], "client": {"title": "smith/name"}, "levels": {"1": {},
    "2": {"goal": 30, "reqs": [{"type": "building_level", "item": "smithy", "action": ">=", "goal": 2}]},
    "3": {"goal": 90}}}})");
  FakeTown& town = AddFakeTown(ioc);
  auto& raised = Listen<NewNotificationCommand>();
  auto& disposed = Listen<DisposeNotificationCommand>();
  auto& cheers = Listen<gui::WorkerLevelTrigger>();
  // The dictionary has no "ghost", so he causes a complaint, but the smith after him is still
  // loaded.
  Sync({{"workers", R"({"data": {"ghost": {"level": 1}, "smith": {"level": 1, "exp": 16}}})"}});
  CHECK(Says(TakeComplaints(), "ghost"));
  auto& workers = Get<IWorkerService>();
  Worker& smith = *workers.GetWorker("smith");
  auto teach = [&](int32_t exp) {
    dispatcher().DispatchCommand(FreeSlotTrigger{.devExp = exp, .devIdent = "smith"});
  };

  // A modifier of 250 adds a quarter. 10 points become 12.5, of which 12 count, so 16 grows to 28.
  smith.ModifyBuff(ModFunction::buff_exp_gain, {.percentageMod = 250});
  teach(10);
  CHECK(smith.experience() == 28);
  CHECK(raised.empty());
  teach(10);
  // Another 12 points would reach the goal of 30, but the smithy is at level 1 and level 2 is
  // required. The experience waits at 29, and both the worker and the building get a badge.
  CHECK(smith.experience() == 29);
  REQUIRE(raised.size() == 2);
  CHECK(raised[0].checkFunc == GameNotificationCheckFunc::WorkerBuildingCap);
  CHECK(raised[1].pattern == "bubble_city.building.smithy");

  // The higher level removes the worker's badge. It doesn't raise his level by itself; that takes
  // the next experience.
  town.SetLevel(2);
  CHECK(disposed.at(0).pattern == raised[0].pattern);
  CHECK(raised.size() == 2);
  teach(4);
  CHECK(smith.level() == 2);
  // 4 points become 5, and 29 + 5 = 34 leaves 4 after the goal of 30.
  CHECK(smith.experience() == 4);
  CHECK(cheers.at(0).titleKey == "smith/name");
}

}  // namespace
