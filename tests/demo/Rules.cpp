#include "tests/support/OfflineGame.h"

#include <doctest/doctest.h>

#include "game/data/player/IResourcesLibrary.h"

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
