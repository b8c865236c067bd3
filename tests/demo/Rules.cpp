#include "tests/support/OfflineGame.h"

#include <doctest/doctest.h>

#include "game/data/player/IResourcesLibrary.h"
#include "libs/base/Clock.h"

TEST_CASE_FIXTURE(demo::OfflineGame, "the town keeps the pool of chance filled") {
  Start();
  CHECK(Get<data::IResourcesLibrary>().entries().size() > 3);
  for (int round = 0; round < 20; ++round) {
    for (int i = 0; i < 12; ++i) {
      int32_t number = Get<commands::IRandomPoolModel>().GetServerRandom("default");
      REQUIRE((number >= 0 && number < 100));
    }
    commands().SendCommandToServer(commands::RKPingCommand());
    LetTownAnswer();
  }
}

using namespace demo;

TEST_CASE("a siege that was held brings a harder one, a lost one an easier one") {
  TheClock().SetByHand(1000);
  TownHall hall;
  hall.Hear("xserver.game_start", {});
  Turn turn(hall, {});
  turn.Change("xclient.sync.player").Member("level") = 9;
  auto next = [&] {
    for (int phase = 0; phase < 3; ++phase) TheClock().Advance(7200), hall.Hear(TownHall::Report, {});
    return turn.Kept("xclient.sync.town_defence")["instance"]["preset"].AsText();
  };
  std::string sieges = next();
  for (int held : {4, 4, 4, 3, 2, 0, 0}) {
    Json towers;
    for (const char* tower : {"scrapyard", "weavery", "smithy", "tailor_shop"})
      towers.Member(tower) = held-- > 0 ? 1 : 0;
    hall.Hear("xserver.start_town_battle", {});
    hall.Hear("xserver.finish_town_battle", Json::Object{{"result", Json::Object{{"buildings", towers}}}});
    sieges += " " + next();
  }
  CHECK(sieges == "first_night rent_day long_night long_night long_night rent_day first_night first_night");
}
