// What brings the player out of the game, and back in.
#include <doctest/doctest.h>

#include "core/platform/IGDPRService.h"
#include "external/IFirebaseBridge.h"
#include "external/IIronSourceBridge.h"
#include "game/player/IAppUpdateService.h"
#include "tests/core/start/Road.h"

using namespace core;

namespace {

struct AppUpdate final : player::IAppUpdateService {
  bool CheckForAppUpdate(const KinswayLoginResult&) override { return isTooOld; }
  bool isTooOld = false;
};

struct InGame : Road {
  InGame() {
    Share<player::IAppUpdateService>(&appUpdate);
    StartGame();
    Frames(2.5);
    REQUIRE(Told() == "login files connect game_start game_start_finish");
  }
  void Pause(double seconds) {
    engine::TheFrameLoop().ChangePause(true);
    TheClock().Advance(seconds);
    engine::TheFrameLoop().ChangePause(false);
  }
  AppUpdate appUpdate;
};

TEST_CASE("what ends the connection, what the player sees, and how he comes back") {
  constexpr const char *soft = "files connect game_start", *hard = "login files connect game_start";
  struct {
    const char* what;
    std::function<void(InGame&)> happens;
    std::string told;              // at once, with the window
    const char* toldAfterConfirm;  // none when there is nothing to confirm
  } table[] = {
      {"the line is lost", [](InGame& game) { game.server.Disconnect(); }, "; error/disconnect/description",
       soft},
      {"the server wants it", [](InGame& game) { game.server.Say("test.Disconnect.Me"); },
       "; error/disconnect/description", soft},
      {"the line is lost soon after a pause",
       [](InGame& game) {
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
       "; gui/window/user_banned_window/message/permanent", soft},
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
    game.splash().Choose(0);
    game.Frames();
    CHECK(game.Told() == row.toldAfterConfirm);
    CHECK(game.controller().inGame());
  }
}

TEST_CASE_FIXTURE(InGame, "a client that is too old") {
  SUBCASE("as a server says") {
    appUpdate.onVersionCheckFailed.Shoot(true);
    CHECK(controller().lastGameState() == GameState::update_requested);
  }
  SUBCASE("as the login says") {
    appUpdate.isTooOld = true;
    ioc.Require<GameConnection>().HardReconnect();
    Frames();
    CHECK(Told() == "login");
  }
  CHECK_FALSE(controller().inGame());
  CHECK(controller().sessionTimeMs() == 0);
}

TEST_CASE_FIXTURE(Road, "a player without a login chooses one before the game is shown") {
  login.loginState = PlatformLoginState::NoLoginFound;
  StartGame();
  REQUIRE(splash().state().window);
  CHECK(controller().lastGameState() != GameState::game_sync_completed);
  splash().Choose(0);
  CHECK(controller().lastGameState() == GameState::game_sync_completed);
}

TEST_CASE_FIXTURE(Road, "other makers' services hear who plays: after a login, and after a merge") {
  struct Outside final : external::IFirebaseBridge, external::IIronSourceBridge, IGDPRService {
    void UpdateAuthData(const std::string& userId, const std::string& servers) override {
      told += userId + "@" + servers + " ";
    }
    void Init() override {}
    bool initialized() const override { return true; }
    void LogPurchaseEvent(const std::string&, double, const std::string&) override {}
    void LogEngagedPlayerEvent() override {}
    void LogTutorCompleteEvent() override {}
    void LogEvent(const std::string&, const std::string&, int32_t) override {}
    void PushPermissionGranted() override {}
    std::optional<std::string> token() const override { return {}; }
    bool alreadyInitialized() const override { return false; }
    void SetCustomUserId(const std::string& id) override { told += "ads:" + id + " "; }
    void SetGDPRConsent(bool consent) override { told += consent ? "agreed " : "refused "; }
    void SetCCPACompliance(bool compliance) override { SetGDPRConsent(compliance); }
    void StartAdsInitializationProcess() override { told += "start "; }
    IBrambleTask<bool> NeedToAskGDPR() override { co_return false; }
    IBrambleTask<GDPRResult> ShowGDPRCompliance() override { co_return GDPRResult(); }
    bool CheckGDPRAgreed() const override { return true; }
    std::string told;
  } outside;
  Share<external::IFirebaseBridge>(&outside);
  Share<external::IIronSourceBridge>(&outside);
  Share<IGDPRService>(&outside);
  StartGame();
  CHECK(std::exchange(outside.told, "") == "42@test ads:42 agreed agreed start ");
  login.id = 7;
  login.OnMergeEnded.Raise(false);
  login.OnMergeEnded.Raise(true);
  CHECK(outside.told == "7@test ");
}

TEST_CASE_FIXTURE(InGame, "two accounts become one") {
  account::MergeConflictResolutionVariant mine{.UserId = "42"}, found{.UserId = "7"};
  login.OnMergeConflict.Raise({mine, found});
  CHECK(splash().state().window->choices.size() == 2);
  splash().Choose(1);
  CHECK(Told() == "merge:7");
  CHECK(controller().inGame());
}

}  // namespace
