/*
 * Checks when FirebaseAnalyticsService reports an engaged player and the end of the tutorial. Run
 * builds the service in a container of its own, with a Player that notes the reports and a clock
 * moved by hand. Its methods act out play, pauses and sessions, so hours pass within one test.
 */
#include "core/statistics/FirebaseAnalyticsService.h"

#include <doctest/doctest.h>

#include "core/application/ApplicationStatusService.h"
#include "core/loop/HomeThread.h"
#include "game/player/markers/IPlayerMarkerService.h"
#include "libs/base/Clock.h"
#include "tests/core/StatTown.h"

using namespace core;

namespace {

struct Player final : ::player::IPlayerMarkerService, IPlayTimeReport {
  std::string reported;
  bool HasMarker(std::string_view) const override { return false; }
  bool HasMarker(std::string_view, std::string_view) const override { return false; }
  void LogEngagedPlayerEvent() override { reported += "engaged "; }
  void LogTutorCompleteEvent() override { reported += "tutorial "; }
};

// One run of the program. The time played in earlier runs is saved on the device.
struct Run {
  IoC ioc;
  std::shared_ptr<StatTown> town = StatTown::In(ioc);
  std::shared_ptr<Player> player = std::make_shared<Player>();
  // Must stay below ioc and player, which Make() uses. The factories registered there hold this,
  // so a Run must not be moved or copied.
  FirebaseAnalyticsService& service = Make();

  FirebaseAnalyticsService& Make() {
    TheClock().SetByHand();
    ioc.Register<IHomeThreadHelper, HomeThread>();
    ioc.Register<IApplicationStatusService, ApplicationStatusService>();
    ioc.Register<::player::IPlayerMarkerService>(
        [this] { return std::shared_ptr<::player::IPlayerMarkerService>(player); });
    ioc.Register<IPlayTimeReport>([this] { return std::shared_ptr<IPlayTimeReport>(player); });
    ioc.Register<FirebaseAnalyticsService, FirebaseAnalyticsService>();
    return ioc.Require<FirebaseAnalyticsService>();
  }
  void Begin() {
    town->sessionTime = 0;
    service.MarkSessionStart();
  }
  void Play(double minutes) {
    // Ticks once per minute. A fraction counts as a whole minute, so Play(1.5) runs for two.
    for (; minutes > 0; --minutes) {
      TheClock().Advance(60);
      town->sessionTime += 60'000;
      ioc.Require<IHomeThreadHelper>().TickTack();
    }
  }
  void Leave(float minutes) {
    ioc.Require<IApplicationStatusService>().OnApplicationPauseEvent.Raise(true, 0);
    TheClock().Advance(minutes * 60);
    // The session time runs on during a pause, so the service has to leave that time out itself.
    town->sessionTime += minutes * 60'000;
  }
  void Pause(float minutes) {
    Leave(minutes);
    ioc.Require<IApplicationStatusService>().OnApplicationPauseEvent.Raise(false, minutes * 60);
  }
};

}  // namespace

TEST_CASE("fifteen minutes of play are reported once, summed over sessions and without pauses") {
  {
    Run first;
    first.Begin();
    first.Play(6);
    first.Pause(60);
    first.Play(3);
    first.Leave(60);  // so long that it ends the session
    // The session time is 6 + 60 + 3 + 60 = 129 minutes here, of which 9 were played.
    first.service.MarkSessionEnd(first.town->sessionTime);
    first.service.MarkSessionEnd(0);  // the servers couldn't be reached yet
    first.Begin();
    // Brings the sum to 11 minutes, which must be saved although no MarkSessionEnd follows in this
    // run.
    first.Play(2);
    first.Pause(60);  // the player never came back
    CHECK(first.player->reported == "");
  }
  Run second;
  second.service.MarkSessionEnd(0);  // the first connection failed
  second.Begin();
  second.Play(3);
  // 11 + 3 = 14 minutes are still too few; the next one reaches 15.
  CHECK(second.player->reported == "");
  second.Play(1);
  CHECK(second.player->reported == "engaged ");
  second.Play(10);
  second.service.MarkSessionEnd(second.town->sessionTime);
  second.Begin();
  CHECK(second.player->reported == "engaged ");
}

TEST_CASE("the end of the tutorial is recognised among other markers") {
  Run run;
  run.service.SubscribeOnMarkers();
  // Subscribing twice must not double the report, nor must the repeated marker below.
  run.service.SubscribeOnMarkers();
  for (const char* marker : {"first_sale", "tutorial_ended", "tutorial_ended"})
    run.player->onNewMarkerAdded.Shoot(marker);
  CHECK(run.player->reported == "tutorial ");
}
