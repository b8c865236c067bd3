#pragma once

#include <doctest/doctest.h>

#include <algorithm>
#include <filesystem>

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "demo/tour/Tour.h"
#include "game/economy/rewards/IRewardTaskService.h"

namespace demo {

// The whole client, connected to the fake servers, with a clock that the test controls. Because it needs all
// layers of the code, tests that use it are in tests/play/ or a folder below.
//
//   TEST_CASE_FIXTURE(demo::PlayedGame, "a sale counts") {
//     Play("tap sell");  // any steps from docs/tours.md
//     CHECK(Get<ICounterService>().GetCounter("items_sold") == 1);
//   }
//
// The test fails if an error is logged, unless the step `allow "a part of the error"` was played before.
class PlayedGame {
 public:
  // `setUp` are steps before the game starts, such as "as veteran". If `pictures` isn't empty, the test can
  // play `shot`, which saves a picture in build/tours/PICTURES/.
  explicit PlayedGame(std::string_view setUp = "", const std::string& pictures = "")
      : _tour({.name = "Play",
               .folder = std::filesystem::absolute("build/tours/" + (pictures.empty() ? "tests" : pictures)),
               .client = {.shown = pictures.empty() ? PlayedClient::Shown::never
                                                    : PlayedClient::Shown::atShots}}) {
    Play(setUp);
    Play("wait 0");
  }
  ~PlayedGame() { CHECK_NOTHROW(Play("wait 0")); }

  void Play(std::string_view steps) { _tour.Play(steps); }
  // Waits for the windows of new rewards, and taps their buttons until the player has all rewards.
  void TakeRewards() {
    Play("wait 1.5");
    while (Get<economy::IRewardTaskService>().hasPendingRewards()) Play("tap commitButton \n wait 1.5");
  }
  bool HasLogged(std::string_view part) {
    return std::ranges::any_of(client().log,
                               [&](const std::string& line) { return line.find(part) != line.npos; });
  }
  PlayedClient& client() { return _tour.client(); }
  template <class Service>
  Service& Get() {
    return core::TheGame::ioc().Require<Service>();
  }

 private:
  Tour _tour;
};

}  // namespace demo
