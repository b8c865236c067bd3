// The way into the game, with each of its stations failing in turn.
#include <doctest/doctest.h>

#include "core/commands/IRKCommandServer.h"
#include "core/platform/PlatformStuff.h"
#include "core/start/ForgetPlayer.h"
#include "core/start/StartGameSessionGoalTrigger.h"
#include "core/storage/WritableStorage.h"
#include "engine/device/Device.h"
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

TEST_CASE_FIXTURE(Road,
                  "a new login outlasts any trouble with the servers, an old one may be what is wrong") {
  StartGame();
  for (double age : {0, 400}) {
    CAPTURE(age);
    Frames(age);
    Told();
    stations.failures["connect"] = 3;
    ioc.Require<GameConnection>().SoftReconnect();
    Frames();
    CHECK(Told() == "files connect connect connect; error/disconnect/description");
    splash().Choose(0);
    Frames();
    CHECK(Told() == (age > 0 ? "login files connect game_start" : "files connect game_start"));
  }
}

TEST_CASE_FIXTURE(Road,
                  "servers that are silent three times don't cost an old login, but another time they do") {
  StartGame();
  Frames(400);
  Told();
  stations.closed = "connect";
  ioc.Require<GameConnection>().SoftReconnect();
  Frames(80);
  CHECK(Told() == "files connect connect connect; error/disconnect/description");
  splash().Choose(0);
  Frames(80);
  CHECK(Told() == "files connect connect connect; error/disconnect/description");
  stations.closed = "";
  splash().Choose(0);
  Frames();
  CHECK(Told() == "login files connect game_start");

  for (int silence : {1, 2}) {  // the client gives up each time
    CAPTURE(silence);
    Frames(400);
    Told();
    stations.closed = "connect";
    ioc.Require<GameConnection>().SoftReconnect();
    Frames(80);
    CHECK(Told() == "files connect connect connect; error/disconnect/description");
    stations.closed = "";
    splash().Choose(0);
    Frames();
    CHECK(Told() == "files connect game_start");
  }
}

TEST_CASE("another connect begins when the current one has ended, and only one") {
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
    road.stations.failures[row.closed] = 1;  // the old attempt may fail: it doesn't count any more
    road.stations.closed = "";
    road.Frames();
    CHECK(road.Told() == row.toldAfter);
    CHECK(road.controller().inGame());
  }
}

TEST_CASE("of several reconnect requests the hardest counts") {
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
    told = "login; error/login_failed/description";
  }
  SUBCASE("to an account that will be deleted") {
    road.login.data.delete_account_request = DeleteAccountRequest{1'800'000'000};
    road.login.data.dynamic_host = "elsewhere.test";
    told = "login; deleted";
  }
  road.StartGame();
  CHECK(road.Told() == told);
  if (!road.login.data.delete_account_request) return;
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

TEST_CASE("another player than the device knows doesn't get into this run") {
  struct {
    int known;
    int64_t comes;
    bool isKnown;
  } table[] = {
      {0, 42, true},
      {42, 42, true},
      {7, 42, false},
      {7, 0, true},                        // nobody logs in
      {705'032'704, 5'000'000'000, true},  // the device keeps 32 bits of the id
  };
  using enum social_sdk::ProviderType;
  for (size_t i = 0; i < 2 * std::size(table); ++i) {
    const auto& row = table[i / 2];
    const social_sdk::ProviderType provider = i % 2 ? Google : Guest;
    CAPTURE(row.known);
    CAPTURE(row.comes);
    CAPTURE(provider);
    base::ResetRun();
    engine::ThePreferences().SetInt("user_id", row.known);
    Road road;
    road.login.id = row.comes;
    road.login.next.provider = provider;
    std::optional<NextLogin> other;
    Subscription listening = road.ioc.Require<GameConnection>().onAnotherPlayer.Add(
        [&](const NextLogin& login) { other = login; });
    road.StartGame();
    CHECK(road.Told() == (row.isKnown ? "login files connect game_start" : "login"));
    CHECK(road.login.merges == (row.isKnown && provider == Guest));
    CHECK(other.has_value() != row.isKnown);
    if (other) CHECK(other->provider == provider);
    CHECK(engine::ThePreferences().GetInt("user_id") == (row.isKnown ? int32_t(row.comes) : row.known));
  }
}

TEST_CASE("the device forgets the player, but not what is its own") {
  const char* kept[] = {"gdpr_agreed", "SOCIAL_PROVIDER",    "AccessTokenGoogle",
                        "AppleUserId", "Kinsway.Device.Ids", "GAME_SETTINGS_jneslkgskgl7980"};
  for (const char* key : kept) engine::ThePreferences().SetText(key, "kept");
  engine::ThePreferences().SetInt("user_id", 42);
  WritableStorage files(*std::make_unique<PlatformStuff>());
  files.writeText("heroes/1", "a face");
  files.writeText("dict/classes.json", "{}");
  ForgetPlayer();
  for (const char* key : kept) CHECK(engine::ThePreferences().GetText(key) == "kept");
  CHECK_FALSE(engine::ThePreferences().Has("user_id"));
  CHECK_FALSE(files.fileExists("heroes/1"));
  CHECK(files.fileExists("dict/classes.json"));
}

TEST_CASE_FIXTURE(Road, "a ban that comes while the game still connects ends the connect") {
  stations.closed = "connect";
  StartGame();
  server.Say("xclient.user.ban_info", R"({"reason": "bots"})");
  stations.failures["connect"] = 1;
  stations.closed = "";
  Frames();
  CHECK(Told() == "login files connect; banned");
  CHECK_FALSE(controller().inGame());
}

// Waits for a time that never comes.
struct LateCommand : commands::Command<"test.late"> {
  bool IsReadyToSend(double) const { return false; }
};

TEST_CASE_FIXTURE(Road, "a command that waits on a broken connection doesn't hold up the next one") {
  commandList.Add<LateCommand>();
  StartGame();
  server.Disconnect();
  ioc.Require<commands::IRKCommandServer>().SendCommandToServer(LateCommand());
  CHECK(Told() == "login files connect game_start; error/disconnect/description");
  splash().Choose(0);
  Frames();
  CHECK(Told() == "files connect game_start");
}

TEST_CASE_FIXTURE(Road,
                  "while the player's account is out of reach he may be a guest, but not without a network") {
  using enum engine::NetworkReachability;
  login.canBeGuest = true;
  stations.failures["login"] = 4;
  engine::TheDevice().reachability = NotReachable;
  StartGame();
  CHECK(Told() == "login login login; error/login_failed/description");
  stations.failures["login"] = 4;
  engine::TheDevice().reachability = ReachableThroughCarrier;
  splash().Choose(0);
  Frames();
  CHECK(Told() == "login login login; guest");
}

TEST_CASE_FIXTURE(Road, "a server that never sends the player's state is given up") {
  stations.closed = "sync";
  StartGame();
  CHECK(splash().state().description == "game_sync_started");
  Frames(50);
  server.Say("xclient.sync.begin");
  Frames(50);
  server.onPartReceived.Raise();
  Frames(50);
  CHECK(Told() == "login files connect game_start");
  Frames(11);
  CHECK(Told() == "; error/sync_failed/description");
  CHECK_FALSE(controller().inGame());
  stations.closed = "";
  splash().Choose(0);
  Frames();
  CHECK(Told() == "login files connect game_start");
}

}  // namespace
