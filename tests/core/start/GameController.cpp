// Events that end the connection, and the player's way back into the game.
#include <doctest/doctest.h>

#include "core/platform/GDPRService.h"
#include "core/settings/GameSettingsManagerHelper.h"
#include "core/settings/IGameSettingsManager.h"
#include "engine/device/Preferences.h"
#include "engine/device/services/Analytics.h"
#include "engine/device/services/RewardedAds.h"
#include "external/adapters/FirebaseBridge.h"
#include "external/adapters/IronSourceBridge.h"
#include "game/player/IAppUpdateService.h"
#include "tests/core/start/StartupFixture.h"

using namespace core;

namespace {

// Announces the old version itself and also returns true, which ends the connect after the login.
// It shoots false, whereas the test that plays a server's complaint shoots true.
struct AppUpdate final : player::IAppUpdateService {
  bool CheckForAppUpdate(const KinswayLoginResult&) override {
    if (isTooOld) onVersionCheckFailed.Shoot(false);
    return isTooOld;
  }
  bool isTooOld = false;
};

// Does nothing but count in taken how often a login's settings are handed over.
struct PlayerSettings final : IGameSettingsManager {
  std::optional<commands::RKGameSettings> CloneCurrentGameSettings() const override { return {}; }
  void ApplyNewClientSettings(const commands::RKGameSettings&) override {}
  void CommitSettings() override {}
  std::string currentLocale() const override { return "en_US"; }
  GameSettingsManagerHelper& raw() override { return helper; }
  void InitStarUpSettings() override {}
  void SyncGameSettingsOnLoginBeforeSync(const commands::RKGameSettings&) override { ++taken; }
  GameSettingsManagerHelper helper{TheGame::ioc()};
  int taken = 0;
};

// Begins each test in the running game. The update service is shared before the start because the
// login's result is checked with it. The 2.5 seconds let game_start_finish arrive, and reading
// Told() here leaves an empty text for the test.
struct InGame : StartupFixture {
  InGame() {
    Share<player::IAppUpdateService>(&appUpdate);
    StartGame();
    Frames(2.5);
    REQUIRE(Told() == "login files connect game_start game_start_finish");
  }
  // Moves the clock between the two changes without running frames itself, so the game learns only
  // on its return how long it was away.
  void Pause(double seconds) {
    engine::TheFrameLoop().ChangePause(true);
    TheClock().Advance(seconds);
    engine::TheFrameLoop().ChangePause(false);
  }
  AppUpdate appUpdate;
};

TEST_CASE("after each kind of disconnect the player sees the right message, and can reconnect") {
  constexpr const char *soft = "files connect game_start", *hard = "login files connect game_start";
  // A semicolon in told stands before a message, so rows without one reconnect by themselves or do
  // nothing. soft keeps the login, hard makes a new one. A pause of 30 seconds has no effect,
  // while 30.5 already lead to a hard reconnect. An error from the server allows a soft one unless
  // it is marked as fatal.
  struct {
    const char* what;
    std::function<void(InGame&)> happens;
    std::string told;              // what Told() returns after the event
    const char* toldAfterConfirm;  // what Told() returns after a tap on the message's button
  } table[] = {
      {"the line is lost", [](InGame& game) { game.server.Disconnect(); }, "; error/disconnect/description",
       soft},
      {"the server wants it", [](InGame& game) { game.server.Say("test.Disconnect.Me"); },
       "; error/disconnect/description", soft},
      {"the line is lost soon after a pause",
       [](InGame& game) {
         // The line breaks three seconds after the return. So soon after a pause the player sees
         // no message, and the game makes a hard reconnect on its own.
         game.Pause(3);
         TheClock().Advance(3);
         game.server.Disconnect();
       },
       hard, ""},
      {"a short pause", [](InGame& game) { game.Pause(30); }, "", ""},
      {"a long pause", [](InGame& game) { game.Pause(30.5); }, hard, ""},
      {"another language",
       [](InGame& game) {
         game.dispatcher().DispatchCommand(localisation::ChangeLocaleTrigger());
         game.Frames(0.4);
       },
       soft, ""},
      {"an error with a text of its own",
       [](InGame& game) {
         // Has both a text key and a code: the key wins, and the general message with the code
         // isn't used.
         game.server.Say("xclient.error",
                         R"({"type": "shop", "local_key": "error/closed", "error_code": 7})");
       },
       "; error/closed", soft},
      {"an error with a code",
       [](InGame& game) { game.server.Say("xclient.error", R"({"type": "shop", "error_code": 7})"); },
       "; error/message/default_with_code", soft},
      {"a fatal error without anything",
       [](InGame& game) { game.server.Say("xclient.error", R"({"type": "shop", "fatal": 1})"); },
       "; error/message/default", hard},
      {"a ban", [](InGame& game) { game.server.Say("xclient.user.ban_info", R"({"reason": "bots"})"); },
       "; banned", soft},
      {"a sync that a handler fails on", [](InGame& game) { game.dispatcher().onSyncFailedToParse.Raise(); },
       "; error/sync_failed/description", hard},
      {"another account was found", [](InGame& game) { game.login.OnReauthRequest.Raise(Json::Object{}); },
       "; ", hard},
  };
  for (const auto& row : table) {
    CAPTURE(row.what);
    base::ResetRun();
    InGame game;
    row.happens(game);
    game.Frames();
    CHECK(game.Told() == row.told);
    // Where no message is shown, this must change nothing, hence the empty texts in the last
    // column.
    game.splash().Choose(0);
    game.Frames();
    CHECK(game.Told() == row.toldAfterConfirm);
    CHECK(game.controller().inGame());
  }
}

TEST_CASE_FIXTURE(StartupFixture,
                  "if the player's state brings another language, its texts are downloaded first") {
  StartGame();
  Told();
  // Runs each time the player's state arrives. The first time the language really changes, so
  // files and connect are done once more; the second time it is de_DE already, and the connect
  // ends. Without that difference it would go round for ever.
  const Subscription state = dispatcher().onPreSync.Add(
      [this] { ioc.Require<localisation::ILocalization>().SetLocale("de_DE", false, true); });
  ioc.Require<GameConnection>().SoftReconnect();
  Frames(0.2);
  CHECK(Told() == "files connect game_start files connect game_start");
  CHECK(controller().inGame());
}

TEST_CASE_FIXTURE(InGame, "a client that is too old") {
  SUBCASE("a server says so") {
    appUpdate.onVersionCheckFailed.Shoot(true);
    CHECK(controller().lastGameState() == GameState::update_requested);
  }
  SUBCASE("the login says so") {
    appUpdate.isTooOld = true;
    // A soft reconnect would use the recent login again, but the version is checked with the
    // result of a new one.
    ioc.Require<GameConnection>().HardReconnect();
    Frames();
    CHECK(Told() == "login");
  }
  CHECK_FALSE(controller().inGame());
  // Outside the game there is no session, so its time reads zero.
  CHECK(controller().sessionTimeMs() == 0);

  appUpdate.isTooOld = false;  // the client isn't too old after all
  // Just over the 30 seconds that a pause may last without effect, so the return makes the client
  // connect again, and this time the check lets it through.
  Pause(31);
  Frames();
  CHECK(controller().inGame());
}

TEST_CASE_FIXTURE(InGame, "a player who tries again soon while the servers are down needs no new login") {
  // The login lasts through the short wait but not through the long one.
  for (int pause : {60, 700}) {
    CAPTURE(pause);
    server.Disconnect();
    Pause(pause);
    // Both pauses are longer than 30 seconds, yet nothing reconnects by itself: the message came
    // first and waits for the player's tap.
    CHECK(Told() == "; error/disconnect/description");
    splash().Choose(0);
    Frames();
    CHECK(Told() == (pause < 600 ? "files connect game_start" : "login files connect game_start"));
  }
}

TEST_CASE_FIXTURE(StartupFixture, "a player without a login chooses one before the game is shown") {
  login.loginState = PlatformLoginState::NoLoginFound;
  StartGame();
  REQUIRE(splash().state().window);
  CHECK(controller().lastGameState() != GameState::game_sync_completed);
  // A copy of the choice, so that it can still be called when its window has gone.
  Delegate<> late = splash().state().window->choices[0];
  steps.closed = "files";
  ioc.Require<GameConnection>().SoftReconnect();
  Frames();
  late();  // a tap on the window of the earlier connection
  CHECK(splash().state().isShown);
  steps.closed = "";
  Frames();
  // Only the choice in the new window completes the sync.
  splash().Choose(0);
  CHECK(controller().lastGameState() == GameState::game_sync_completed);

  login.loginState = PlatformLoginState::LoginFailed;  // a known player, whose login fails this time
  ioc.Require<GameConnection>().SoftReconnect();
  Frames();
  CHECK_FALSE(splash().state().window);
}

TEST_CASE_FIXTURE(StartupFixture, "an error during the sync is the message that the player sees") {
  login.loginState = PlatformLoginState::NoLoginFound;
  // Lets the sync fail while the state is being handled. Without a known login a window with a
  // choice would be due as well, but the error must be the one that stays. Keep() is there because
  // no Subscription holds the listener.
  dispatcher().onPreSync.Add([&] { dispatcher().onSyncFailedToParse.Raise(); }).Keep();
  StartGame();
  CHECK(Told() == "login files connect game_start; error/sync_failed/description");
}

TEST_CASE_FIXTURE(StartupFixture, "external services get the player's id after a login and after a merge") {
  ioc.Register<external::IFirebaseBridge, external::FirebaseBridge>();
  ioc.Register<external::IIronSourceBridge, external::IronSourceBridge>();
  ioc.Register<IGDPRService, GDPRService>();
  PlayerSettings settings;
  Share<IGameSettingsManager>(&settings);
  // Gives the login some settings to hand over, which taken then counts.
  login.data.client_settings.emplace();
  ioc.Require<external::IFirebaseBridge>().Init();
  // The saved consent has to be there before the start, as it is passed on to the ads as "True".
  ThePreferences().SetText("gdpr_agreed", "yes");
  StartGame();
  CHECK(TheAnalytics().userId == "42");
  CHECK(TheRewardedAds().isStarted);
  CHECK(TheRewardedAds().userId == "42");
  CHECK(TheRewardedAds().metadata.At("consent") == "True");
  // The new id alone changes nothing. A merge that ended with false leaves 42 in place, and only
  // true passes on 7.
  login.id = 7;
  login.OnMergeEnded.Raise(false);
  CHECK(TheAnalytics().userId == "42");
  login.OnMergeEnded.Raise(true);
  CHECK(TheAnalytics().userId == "7");
  CHECK(ThePreferences().GetInt("user_id") == 7);  // saved for the next login
  CHECK(settings.taken == 1);                      // the merge doesn't replace the player's settings
}

TEST_CASE_FIXTURE(InGame, "after two accounts were merged, the game reconnects with the right one") {
  account::MergeConflictResolutionVariant mine{.UserId = "42"}, found{.UserId = "7"};
  login.OnMergeConflict.Raise({mine, found});
  CHECK(splash().state().window->choices.size() == 2);
  // The choices follow the order of the raised variants, so 1 stands for found, the account with
  // id 7.
  splash().Choose(1);
  CHECK(Told() == "merge:7");
  CHECK(controller().inGame());
}

}  // namespace
