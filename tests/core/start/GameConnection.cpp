// Connecting to the game, with an error in each of the steps.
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
#include "tests/core/start/StartupFixture.h"

using namespace core;

namespace {

// Naming a step in steps.closed holds the connect there, so the splash can be examined halfway;
// clearing it and running frames lets the connect finish. Told() returns what was noted since its
// last call, which is why later checks list only the new steps.
TEST_CASE("a connect goes through all steps and states, and the player sees its progress") {
  StartupFixture startup;
  startup.steps.closed = "files";
  startup.StartGame();
  CHECK(startup.splash().state().isShown);
  CHECK(startup.splash().state().progress == 0.5f);
  // Half of the download moves the bar by 0.1, from 0.5 to 0.6: the files get only a part of the
  // whole bar.
  startup.files.onDownloadProgress.Raise(0.5f);
  CHECK(startup.splash().state().progress == 0.6f);
  CHECK(startup.splash().state().description == "dict_sync_started");
  CHECK(startup.splash().state().userId == "42");
  CHECK_FALSE(startup.controller().inGame());

  startup.steps.closed = "";
  startup.Frames();
  CHECK(startup.Told() == "login files connect game_start");
  CHECK_FALSE(startup.splash().state().isShown);
  CHECK(startup.controller().inGame());
  CHECK(startup.controller().sessionTimeMs() > 0);
  CHECK(startup.scenes.scene == SceneType::shopScene);
  std::string states;
  // The crash reporter gets one line for each state, so the joined lines show the order of the
  // states as well as their names.
  for (const std::string& line : engine::TheCrashReporter().lines) states += line + " ";
  CHECK(states ==
        "app_started first_connect login_started login_success dict_sync_started dict_sync_success "
        "game_connection_started game_connection_success game_pre_sync game_sync_started game_sync_received "
        "game_sync_completed ");

  // The goal for a session comes with a delay: it isn't there after another 1.5 seconds, but it is
  // after 2.5. Goals holds a pointer because a local struct can't use the function's own
  // variables.
  int sessions = 0;
  struct Goals : Tracked {
    int* sessions;
    void OnSession(const StartGameSessionGoalTrigger&) { ++*sessions; }
  } goals;
  goals.sessions = &sessions;
  startup.dispatcher().AddHandler(&goals, &Goals::OnSession);
  startup.Frames(1.5);
  CHECK(sessions == 0);
  startup.Frames(1);
  CHECK(sessions == 1);
}

TEST_CASE("a failed step is tried again; after that the player sees an error, and can start again") {
  // A step fails as often as failures says and then works. Login and connect are tried three times
  // and files five times, so two failed logins are made good unseen, while a third brings the
  // error window. A scene that fails is not tried again. After a failed connect the tap keeps the
  // login and begins with the files; after the other errors it begins with a login. An empty last
  // column means that the player gets in without a tap.
  struct {
    const char* step;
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
    CAPTURE(row.step);
    CAPTURE(row.failures);
    base::ResetRun();
    StartupFixture startup;
    startup.steps.failures[row.step] = row.failures;
    startup.StartGame();
    CHECK(startup.Told() == row.told);
    CHECK(startup.controller().inGame() == !*row.toldAfterConfirm);
    // Also called in the rows without an error, where it must have no effect: the text expected
    // after it is empty.
    startup.splash().Choose(0);
    startup.Frames();
    CHECK(startup.Told() == row.toldAfterConfirm);
    CHECK(startup.controller().inGame());
  }
}

TEST_CASE_FIXTURE(StartupFixture,
                  "after a failed connect a new login is used again, but an old one is replaced") {
  StartGame();
  // The rows share one fixture, so the login keeps ageing until a row replaces it. At the tap in
  // the second row at least 80 + 80 = 160 seconds have passed since the login, and it is still
  // used. In the last row it is at least 400 + 80 = 480 seconds old and is replaced.
  struct {
    double age;
    bool isSilent;  // true: the servers don't answer; false: they refuse the player
    const char* toldAfterConfirm;
  } table[] = {
      {0, false, "files connect game_start"},
      {0, true, "files connect game_start"},
      {400, false, "login files connect game_start"},
      {400, true, "login files connect game_start"},
  };
  for (const auto& row : table) {
    CAPTURE(row.age);
    CAPTURE(row.isSilent);
    Frames(row.age);
    Told();
    // A closed step leaves each attempt without an answer, while three failures refuse each of the
    // three attempts. The player has to see the same in both cases.
    if (row.isSilent)
      steps.closed = "connect";
    else
      steps.failures["connect"] = 3;
    ioc.Require<GameConnection>().SoftReconnect();
    // Long enough for three attempts without an answer to run out one after the other.
    Frames(80);
    CHECK(Told() == "files connect connect connect; error/disconnect/description");
    // Opened before the tap, or the new connect would get no answer either.
    steps.closed = "";
    splash().Choose(0);
    Frames();
    CHECK(Told() == row.toldAfterConfirm);
  }
}

TEST_CASE("several requests during a connect lead to a single new connect, after the current one") {
  // The step in closed is still running when the requests come. If it is the login, the new
  // connect has to log in itself; later steps leave a login that it can use, so it begins with the
  // files.
  struct {
    const char* closed;  // the step during which the player changes the language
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
    StartupFixture startup;
    startup.steps.closed = row.closed;
    startup.StartGame();
    CHECK(startup.Told() == row.toldBefore);
    // Sent twice, but a second later nothing new has begun: the new connect waits until the closed
    // step ends, and then there is just one.
    for (int i = 0; i < 2; ++i) startup.dispatcher().DispatchCommand(localisation::ChangeLocaleTrigger());
    startup.Frames(1);
    CHECK(startup.Told() == "");
    // The new language has cancelled the first attempt to connect, so its errors have no effect.
    startup.steps.failures[row.closed] = 1;
    startup.steps.closed = "";
    startup.Frames();
    CHECK(startup.Told() == row.toldAfter);
    CHECK(startup.controller().inGame());
  }
}

TEST_CASE("of several requests to reconnect the most thorough one is carried out") {
  StartupFixture startup;
  startup.steps.closed = "files";
  startup.StartGame();
  CHECK(startup.Told() == "login files");
  auto& connection = startup.ioc.Require<GameConnection>();
  // The hard request stands between two soft ones, so neither the first nor the last request
  // decides. Soft ones alone would leave out the second login.
  connection.SoftReconnect();
  connection.HardReconnect();
  connection.SoftReconnect();
  startup.steps.closed = "";
  startup.Frames();
  CHECK(startup.Told() == "login files connect game_start");
}

TEST_CASE("after a login that can't be used the player sees why") {
  StartupFixture startup;
  const char* told = "";
  SUBCASE("without a game server") {
    // The login itself works, but its answer names no game server. Trying again wouldn't help, so
    // a single login is noted, not three.
    startup.login.data.backends.Remove("Game");
    told = "login; error/login_failed/description";
  }
  SUBCASE("to an account that will be deleted") {
    startup.login.data.delete_account_request = DeleteAccountRequest{1'800'000'000};
    // The request that cancels the deletion goes to this host, with the player's id at the end of
    // the path.
    startup.login.data.dynamic_host = "elsewhere.test";
    told = "login; deleted";
  }
  startup.StartGame();
  CHECK(startup.Told() == told);
  if (!startup.login.data.delete_account_request) return;
  // Taken back before the tap, because the login that follows the cancelling would otherwise bring
  // the same window again.
  startup.login.data.delete_account_request.reset();
  startup.splash().Choose(0);
  startup.Frames();
  CHECK(startup.Told() == "https://elsewhere.test/cancel_delete_account/42 login files connect game_start");
}

TEST_CASE("if the shop can't be shown, the start ends with an error window") {
  // Lets the first or the second change of scene fail. Only the end of the text is compared, as
  // the steps before the error don't matter here.
  for (int change : {1, 2}) {
    CAPTURE(change);
    base::ResetRun();
    StartupFixture startup;
    startup.scenes.failingChange = change;
    startup.StartGame();
    CHECK(startup.Told().ends_with("; error/initialization_failed/description"));
    CHECK_FALSE(startup.controller().inGame());
  }
}

TEST_CASE("if another player logs in, the client starts anew") {
  // known is the id saved on the device, with 0 for none, and comes is the id that the login
  // brings. In the last row 5,000,000,000 - 4,294,967,296 = 705,032,704, which is what 32 bits
  // keep of the id, so it counts as the same player.
  struct {
    int known;
    int64_t comes;
    bool isKnown;
  } table[] = {
      {0, 42, true},
      {42, 42, true},
      {7, 42, false},
      {7, 0, true},                        // nobody logs in
      {705'032'704, 5'000'000'000, true},  // the device has saved only 32 bits of the id
  };
  using enum social_sdk::ProviderType;
  // Goes through each row twice: i = 0 and 1 are the first row, as a guest and then with Google.
  for (size_t i = 0; i < 2 * std::size(table); ++i) {
    const auto& row = table[i / 2];
    const social_sdk::ProviderType provider = i % 2 ? Google : Guest;
    CAPTURE(row.known);
    CAPTURE(row.comes);
    CAPTURE(provider);
    base::ResetRun();
    // ResetRun() leaves the preferences alone, so each row writes its own id, and does so before
    // the fixture is built.
    engine::ThePreferences().SetInt("user_id", row.known);
    StartupFixture startup;
    startup.login.id = row.comes;
    startup.login.next.provider = provider;
    std::optional<NextLogin> other;
    // Has to listen before the start, since the signal comes during the login.
    Subscription listening = startup.ioc.Require<GameConnection>().onAnotherPlayer.Add(
        [&](const NextLogin& login) { other = login; });
    startup.StartGame();
    CHECK(startup.Told() == (row.isKnown ? "login files connect game_start" : "login"));
    CHECK(startup.login.merges == (row.isKnown && provider == Guest));
    CHECK(other.has_value() != row.isKnown);
    if (other) CHECK(other->provider == provider);
    // For another player the old id stays: at this point the client has only announced the change
    // and stopped after the login.
    CHECK(engine::ThePreferences().GetInt("user_id") == (row.isKnown ? int32_t(row.comes) : row.known));
  }
}

TEST_CASE("another player's data is deleted, but not the device's own settings") {
  const char* kept[] = {"gdpr_agreed", "SOCIAL_PROVIDER",    "AccessTokenGoogle",
                        "AppleUserId", "Kinsway.Device.Ids", "GAME_SETTINGS_jneslkgskgl7980"};
  for (const char* key : kept) engine::ThePreferences().SetText(key, "kept");
  engine::ThePreferences().SetInt("user_id", 42);
  WritableStorage files(*std::make_unique<PlatformStuff>());
  // One file that has to go and one that has to stay: the dictionaries are kept when the player
  // changes.
  files.writeText("heroes/1", "a face");
  files.writeText("dict/classes.json", "{}");
  ForgetPlayer();
  for (const char* key : kept) CHECK(engine::ThePreferences().GetText(key) == "kept");
  CHECK_FALSE(engine::ThePreferences().Has("user_id"));
  CHECK_FALSE(files.fileExists("heroes/1"));
  CHECK(files.fileExists("dict/classes.json"));
}

TEST_CASE_FIXTURE(StartupFixture, "a ban that comes while the game still connects ends the connect") {
  steps.closed = "connect";
  StartGame();
  server.Say("xclient.user.ban_info", R"({"reason": "bots"})");
  // The connect that was under way now ends with an error. After the ban this must cause neither
  // another attempt nor a second message.
  steps.failures["connect"] = 1;
  steps.closed = "";
  Frames();
  CHECK(Told() == "login files connect; banned");
  CHECK_FALSE(controller().inGame());
}

// A command that is never ready to be sent.
struct LateCommand : commands::Command<"test.late"> {
  bool IsReadyToSend(double) const { return false; }
};

TEST_CASE_FIXTURE(
    StartupFixture,
    "a command that still waits when the connection breaks doesn't hold up the next connection") {
  commandList.Add<LateCommand>();
  StartGame();
  server.Disconnect();
  // Sent after the break, and since IsReadyToSend() returns false it still waits while the new
  // connect runs. That connect has to reach game_start all the same.
  ioc.Require<commands::IRKCommandServer>().SendCommandToServer(LateCommand());
  CHECK(Told() == "login files connect game_start; error/disconnect/description");
  splash().Choose(0);
  Frames();
  CHECK(Told() == "files connect game_start");
}

TEST_CASE_FIXTURE(
    StartupFixture,
    "if his account can't be reached, the player may play as a guest, but not without a network") {
  using enum engine::NetworkReachability;
  login.canBeGuest = true;
  // More failures than the three attempts of one start, so each of them fails.
  steps.failures["login"] = 4;
  engine::TheDevice().reachability = NotReachable;
  StartGame();
  CHECK(Told() == "login login login; error/login_failed/description");
  // One failure is left from the first start. Setting four again makes all three attempts of the
  // second start fail too, so the network is the only difference between the two.
  steps.failures["login"] = 4;
  engine::TheDevice().reachability = ReachableThroughCarrier;
  splash().Choose(0);
  Frames();
  CHECK(Told() == "login login login; guest");
}

TEST_CASE_FIXTURE(StartupFixture, "a server that never sends the player's state is given up") {
  steps.closed = "sync";
  StartGame();
  CHECK(splash().state().description == "game_sync_started");
  // Each sign from the server starts the wait anew, first a message and then a received part. So
  // 150 seconds pass without an error, although the client waits only a minute. After the last
  // part 50 + 11 = 61 seconds go by in silence, and that ends the connect.
  Frames(50);
  server.Say("xclient.sync.begin");
  Frames(50);
  server.onPartReceived.Raise();
  Frames(50);
  CHECK(splash().state().progress > 0.85f);
  CHECK(Told() == "login files connect game_start");
  Frames(11);
  CHECK(Told() == "; error/sync_failed/description");
  CHECK_FALSE(controller().inGame());
  steps.closed = "";
  splash().Choose(0);
  Frames();
  CHECK(Told() == "files connect game_start");
}

}  // namespace
