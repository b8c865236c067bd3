#pragma once

#include <doctest/doctest.h>

#include <algorithm>
#include <filesystem>

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "demo/tour/Tour.h"
#include "game/economy/rewards/IRewardTaskService.h"

namespace demo {

// The whole client in the game, connected to the fake servers, with a clock that the test controls. It needs
// every layer: tests with it are in tests/play/ or a folder below.
//
//   TEST_CASE_FIXTURE(demo::PlayedGame, "a sale counts") {
//     Play("tap sell");  // any steps of a tour
//     CHECK(Get<ICounterService>().GetCounter("items_sold") == 1);
//   }
//
// An error in the log fails the test, unless `allow "a part of it"` was played; `client().log` has all lines.
class PlayedGame {
 public:
  // `setUp` are steps before the game starts, such as "as veteran". If `pictures` isn't empty, the test can
  // play `shot`, and the pictures go to build/tours/PICTURES/.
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
  // Runs some frames, and lets the player collect all rewards that wait for their windows.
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
