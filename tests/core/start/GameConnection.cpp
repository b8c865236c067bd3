// The way into the game, with each of its stations failing in turn.
#include <doctest/doctest.h>

#include "core/start/StartGameSessionGoalTrigger.h"
#include "engine/device/Preferences.h"
#include "engine/device/services/CrashReporter.h"
#include "libs/base/Text.h"
#include "tests/core/start/Road.h"

using namespace core;

namespace {

TEST_CASE("the way into the game: its stations, its states, what the player sees") {
  Road road;
  road.stations.closed = "files";
  road.StartGame();
  CHECK(road.splash().state().isShown);
  CHECK(road.splash().state().progress == 0.5f);
  CHECK(road.splash().state().description == "dict_sync_started");
  CHECK(road.splash().state().userId == "42");
  CHECK_FALSE(road.controller().inGame());

  road.stations.closed = "";
  road.Frames();
  CHECK(road.Told() == "login files connect game_start");
  CHECK_FALSE(road.splash().state().isShown);
  CHECK(road.controller().inGame());
  CHECK(road.controller().sessionTimeMs() > 0);
  CHECK(road.scenes.scene == SceneType::shopScene);
  std::string states;
  for (const std::string& line : engine::TheCrashReporter().lines) states += line + " ";
  CHECK(states ==
        "app_started first_connect login_started login_success dict_sync_started dict_sync_success "
        "game_connection_started game_connection_success game_pre_sync game_sync_started game_sync_received "
        "game_sync_completed ");

  int sessions = 0;
  struct Goals : Tracked {
    int* sessions;
    void OnSession(const StartGameSessionGoalTrigger&) { ++*sessions; }
  } goals;
  goals.sessions = &sessions;
  road.dispatcher().AddHandler(&goals, &Goals::OnSession);
  road.Frames(1.5);
  CHECK(sessions == 0);
  road.Frames(1);
  CHECK(sessions == 1);
}

TEST_CASE("a station that fails is tried again; then the player is told, and begins anew") {
  struct {
    const char* station;
    int failures;
    const char* told;
    const char* toldAfterConfirm;
  } table[] = {
      {"login", 2, "login login login files connect game_start", ""},
      {"login", 3, "login login login; error/login_failed/description", "login files connect game_start"},
      {"files", 4, "login files files files files files connect game_start", ""},
      {"files", 5, "login files files files files files; error/sync_failed/description",
       "login files connect game_start"},
      {"connect", 2, "login files connect connect connect game_start", ""},
      {"connect", 3, "login files connect connect connect; error/disconnect/description",
       "files connect game_start"},
      {"scenes", 1, "login files connect; error/initialization_failed/description",
       "login files connect game_start"},
  };
  for (const auto& row : table) {
    CAPTURE(row.station);
    CAPTURE(row.failures);
    base::ResetRun();
    Road road;
    road.stations.failures[row.station] = row.failures;
    road.StartGame();
    CHECK(road.Told() == row.told);
    CHECK(road.controller().inGame() == !*row.toldAfterConfirm);
    road.splash().Choose(0);
    road.Frames();
    CHECK(road.Told() == row.toldAfterConfirm);
    CHECK(road.controller().inGame());
  }
}

TEST_CASE("another way begins when the one under way has ended, and only one") {
  struct {
    const char* closed;  // where the player changes the language
    const char* toldBefore;
    const char* toldAfter;
  } table[] = {
      {"login", "login", "login files connect game_start"},  // nobody has logged in yet
      {"files", "login files", "files connect game_start"},
      {"connect", "login files connect", "files connect game_start"},
  };
  for (const auto& row : table) {
    CAPTURE(row.closed);
    base::ResetRun();
    Road road;
    road.stations.closed = row.closed;
    road.StartGame();
    CHECK(road.Told() == row.toldBefore);
    for (int i = 0; i < 2; ++i) road.dispatcher().DispatchCommand(localisation::ChangeLocaleTrigger());
    road.Frames(1);
    CHECK(road.Told() == "");
    road.stations.failures[row.closed] = 1;  // what comes of the old way is nobody's business
    road.stations.closed = "";
    road.Frames();
    CHECK(road.Told() == row.toldAfter);
    CHECK(road.controller().inGame());
  }
}

TEST_CASE("of several requests the hardest counts") {
  Road road;
  road.stations.closed = "files";
  road.StartGame();
  CHECK(road.Told() == "login files");
  auto& connection = road.ioc.Require<GameConnection>();
  connection.SoftReconnect();
  connection.HardReconnect();
  connection.SoftReconnect();
  road.stations.closed = "";
  road.Frames();
  CHECK(road.Told() == "login files connect game_start");
}

TEST_CASE("a login that leads nowhere") {
  Road road;
  const char* told = "";
  SUBCASE("without a game server") {
    road.login.data.backends.Remove("Game");
    told = "login";
  }
  SUBCASE("to an account that will be deleted") {
    road.login.data.delete_account_request = DeleteAccountRequest{1'800'000'000};
    road.login.data.dynamic_host = "elsewhere.test";
    told = "login; deleted";
  }
  road.StartGame();
  CHECK(road.Told() == told);
  if (!road.splash().state().window) return;
  road.login.data.delete_account_request.reset();
  road.splash().Choose(0);
  road.Frames();
  CHECK(road.Told() == "https://elsewhere.test/cancel_delete_account/42 login files connect game_start");
}

TEST_CASE("a shop that can't be shown ends the start with a window, before and after its scene has come") {
  for (int change : {1, 2}) {
    CAPTURE(change);
    base::ResetRun();
    Road road;
    road.scenes.failingChange = change;
    road.StartGame();
    CHECK(road.Told().ends_with("; error/initialization_failed/description"));
    CHECK_FALSE(road.controller().inGame());
  }
}

TEST_CASE("what the device keeps for one player is gone when another comes") {
  struct {
    int known;
    int64_t comes;
    bool isKept;
  } table[] = {
      {0, 42, true},
      {42, 42, true},
      {7, 42, false},
      {7, 0, true},
      {705'032'704, 5'000'000'000, true},  // the device keeps 32 bits of the id
  };
  for (const auto& row : table) {
    CAPTURE(row.known);
    CAPTURE(row.comes);
    base::ResetRun();
    engine::Preferences& preferences = engine::ThePreferences();
    preferences.DeleteAll();
    preferences.SetInt("user_id", row.known);
    preferences.SetInt("tab", 5);
    preferences.SetInt("gdp_ignore", 1);
    preferences.SetText("gdpr_agreed", "yes");
    Road road;
    road.login.id = row.comes;
    road.StartGame();
    CHECK(preferences.Has("tab") == row.isKept);
    CHECK(preferences.GetInt("gdp_ignore") == 1);
    CHECK(preferences.GetText("gdpr_agreed") == "yes");
    CHECK(preferences.GetInt("user_id") == int32_t(row.comes));
  }
}

}  // namespace
