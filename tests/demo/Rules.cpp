/*
 * Exercises the rules by which the fake back ends change a player's state, from rewards to sieges.
 * Most cases use FakeBackEnds without a connection: Hear hands a command in, and a RuleContext on
 * the same back ends edits the kept messages through Change and reads them through Kept. Those
 * cases begin with xserver.game_start, then edit the state and let a rule or a further command
 * work on it.
 */
#include "tests/support/OfflineGame.h"

#include <doctest/doctest.h>

#include "demo/rules/Player.h"
#include "demo/rules/Rewards.h"
#include "game/data/player/IResourcesLibrary.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"

TEST_CASE_FIXTURE(demo::OfflineGame, "the fake servers refill the pool of random numbers") {
  Start();
  CHECK(Get<data::IResourcesLibrary>().entries().size() > 3);
  // Each round takes 12 numbers before the town can answer the ping, so the pool has to last that
  // long; the 20 rounds take 240.
  for (int round = 0; round < 20; ++round) {
    for (int i = 0; i < 12; ++i) {
      int32_t number = Get<commands::IRandomPoolModel>().GetServerRandom("default");
      REQUIRE((number >= 0 && number <= 100));
    }
    commands().SendCommandToServer(commands::RKPingCommand());
    LetTownAnswer();
  }
}

using namespace demo;

TEST_CASE("rewards that the player can't use any more are replaced") {
  FakeBackEnds backEnds;
  backEnds.Hear("xserver.game_start", {});
  RuleContext context(backEnds, {});
  // The second argument brings whole members, since the template has already written its type. The
  // third must open with the value of its type.
  auto rewards = [](const char* soft, const char* scrolls, const char* champions) {
    return Json::Parse(Format(R"([{{"type":"resource","item":"soft","count":{0}}},{{"type":"resource",{1}}},
                                  {{"type":{2}}}])",
                              soft, scrolls, champions));
  };
  const Json errand =
      rewards("100", R"("item":"scroll","count":3)", R"("champion_rank_exp","item":"champ_1","count":5)");
  CHECK(PayByLevel(context, errand) == errand);

  context.Change("xclient.sync.player").Member("level") = 15;
  for (const auto& [ident, blueprint] : context.Dictionary("blueprints").members())
    context.Change("xclient.sync.blueprints").Member("data").Member(ident).Member("status") = "purchased";
  context.Change("xclient.sync.champions").Member("data").Member("901").Member("rank") = 3;
  const char *threeTokens = R"("item":"bp_talent_coin","count":3)",
             *fiveTokens = R"("resource","item":"bp_talent_coin","count":5)";
  // 3 scrolls become 3 coins and 5 champion_rank_exp become 5. KeepWorth leaves the soft amount
  // alone, while PayByLevel pays 40 times as much at level 15.
  CHECK(KeepWorth(context, errand) == rewards("100", threeTokens, fiveTokens));
  CHECK(PayByLevel(context, errand) == rewards("4000", threeTokens, fiveTokens));
}

TEST_CASE("offers follow the player's progress") {
  FakeBackEnds backEnds;
  backEnds.Hear("xserver.game_start", {});
  RuleContext context(backEnds, {});
  auto tokensAt = [&](int level) {
    context.Change("xclient.sync.player").Member("level") = level;
    // The new level is set before this report and the price read after it, so that the back ends
    // can adapt the offers in between.
    backEnds.Hear(FakeBackEnds::Report, {});
    return context.Kept("xclient.sync.offers")["data"]["tokens"]["price"][0]["count"].AsWhole();
  };
  CHECK(tokensAt(8) < tokensAt(15));
}

TEST_CASE("a start renews the random numbers and adds new content of an update, but no completed quests") {
  FakeBackEnds backEnds;
  backEnds.Hear("xserver.game_start", {});
  RuleContext context(backEnds, {});
  // Held by value: a reference to the kept message could end up being compared with itself after
  // the second start.
  const Json luck = context.Kept("xclient.sync.rnd_pool");
  context.Change("xclient.sync.blueprints").Member("data").Member("bread_knife").Member("level") = 2;
  constexpr const char *Completed = "xclient.sync.completed_quests", *Running = "xclient.sync.quests";
  context.Change(Completed).Member("completed_quests") = Json::Array{"tutorial_heroes"};
  context.Change("xclient.sync.counters").Member("counters").Member("hired_heroes").Member("s") = "1";
  context.Change(Running).Member("quests").Member("nine_fingers").Member("client").Member("icon") = "";
  context.Change("xclient.sync.buffs").Member("data").Member("worker_tailor").Member("value") =
      Json::Array{0, -7};
  // The weapon rack still lists a knife, which the player has already sold.
  context.Change("xclient.sync.inventory_items").Member("data") =
      Json::Parse(R"([{"ident": "sandwich", "rarity": "common", "count": 1}])");
  // The second start has to bring content up to date, such as the buff's value from -7 to -20, yet
  // leave tutorial_heroes among the completed quests.
  backEnds.Hear("xserver.game_start", {});
  CHECK(context.Kept(Running)["quests"]["nine_fingers"]["client"]["icon"] == Json("Content/Icons/town"));
  CHECK(context.Kept(Completed)["completed_quests"] == Json(Json::Array{"tutorial_heroes", "tutorial_hire"}));
  CHECK(context.Kept("xclient.sync.rnd_pool") != luck);
  const Json blueprints = context.Kept("xclient.sync.blueprints")["data"];
  CHECK(blueprints["frying_pan"]["status"] == Json("unlocked"));
  CHECK(blueprints["machete"].isNull());
  CHECK(context.Kept("xclient.sync.buffs")["data"]["worker_tailor"]["value"] == Json(Json::Array{0, -20}));
  const Json shelves = context.Kept("xclient.sync.inventory_slots")["data"];
  CHECK(shelves["weapon_rack_1"].items().empty());
  CHECK(shelves["table_1"].items().size() == 1);
}

TEST_CASE("days are counted correctly for a player who comes at about the same hour each day") {
  constexpr double Hour = 3600, Day = 24 * Hour;
  for (int turnedAt = 0; turnedAt < 24; ++turnedAt) {
    CAPTURE(turnedAt);
    // Visits shift by an hour either way, so the counts hold only if the day began at least 1 and
    // less than 23 hours before the first visit. If it began at that visit, day 1 would give
    // int(23 / 24) = 0.
    const double first = 100 * Day, began = BeginOfDay(first, turnedAt * Hour, Day);
    for (int day = 1; day < 8; ++day)
      CHECK(int((first + day * Day + (day % 2 ? -Hour : Hour) - began) / Day) == day);
  }
}

TEST_CASE("after a won siege the next one is harder, after a lost one easier") {
  TheClock().SetByHand(1000);
  FakeBackEnds backEnds;
  backEnds.Hear("xserver.game_start", {});
  RuleContext context(backEnds, {});
  context.Change("xclient.sync.player").Member("level") = 9;
  auto next = [&] {
    for (int phase = 0; phase < 3; ++phase) TheClock().Advance(7200), backEnds.Hear(FakeBackEnds::Report, {});
    return context.Kept("xclient.sync.town_defence")["instance"]["preset"].AsText();
  };
  std::string sieges = next();
  for (int held : {4, 4, 4, 3, 2, 0, 0}) {
    Json towers;
    // Counting held down gives 1 to the first towers of the list: with 3, only tailor_shop gets 0.
    for (const char* tower : {"scrapyard", "weavery", "smithy", "tailor_shop"})
      towers.Member(tower) = held-- > 0 ? 1 : 0;
    backEnds.Hear("xserver.start_town_battle", {});
    backEnds.Hear("xserver.finish_town_battle",
                  Json::Object{{"result", Json::Object{{"buildings", towers}}}});
    sieges += " " + next();
  }
  // One name comes before the first battle and one after each of the seven. Further wins stay at
  // long_night, and a loss at first_night stays there.
  CHECK(sieges == "first_night rent_day long_night long_night long_night rent_day first_night first_night");
}

TEST_CASE("if a road becomes shorter, a player on it keeps his share of the distance") {
  FakeBackEnds backEnds;
  auto begin = [&] {
    backEnds.Hear("xserver.game_start", {});
    backEnds.Hear("xserver.init_run_session", {});
  };
  begin();
  RuleContext context(backEnds, {});
  // Looks the road up at each call, so that no reference has to outlive begin(), which works on
  // the same message.
  auto road = [&]() -> Json& {
    return context.Change("xclient.sync.runner.meta").Member("progress").Member("outpost_2");
  };
  const Json goal = road()["req"]["goal"];
  context.Notes("runGame").Member("session").Member("segments_passed") = 4;
  context.Change("xclient.sync.runner.meta").Member("progress").Member("outpost_1").Member("complete") = 1;
  road().Member("req").Member("goal") = 6;
  road().Member("current") = 4;
  begin();
  CHECK(road()["req"]["goal"] == goal);
  // He had passed 4 of 6, two thirds of the road; that share of the shorter goal comes to 1 in
  // whole steps.
  CHECK(road()["current"] == Json(1));
}
