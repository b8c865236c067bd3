/*
 * Checks logging in to the account backend: its refusals, cancelling, merging a guest with a
 * social account, and what is remembered after a restart. Connect sends a request to /v3/auth,
 * which a test answers by hand; a guest may then be merged by a request to /social/merge. Start
 * replaces the login object but keeps the settings, so tests can tell what is stored from what
 * lives in the object. Provider 10 in a request means a guest, and 9 means Google.
 */
#include "game/login/KinswayConnect.h"

#include "core/application/IApplicationHoldService.h"
#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "core/loop/CoroutineServices.h"
#include "core/platform/IGDPRService.h"
#include "core/settings/LocalUserSettings.h"
#include "core/settings/Settings.h"
#include "core/statistics/IBrambleStatService.h"
#include "core/statistics/StatDefaultFields.h"
#include "engine/device/services/GamesSignIn.h"
#include "libs/logging/CustomLog.h"
#include "libs/tasks/BrambleTasksUtilities.h"
#include "tests/libs/account/Backend.h"

namespace login {
namespace {

using social_sdk::Pass;
using social_sdk::ProviderType;

// Answers questions about the player's consent after a frame.
struct Consent final : IGDPRService {
  // The wait for a frame leaves the login unfinished between question and answer, so tests can
  // cancel it there.
  IBrambleTask<bool> NeedToAskGDPR() override {
    co_await NextFrame;
    co_return isAsked;
  }
  IBrambleTask<GDPRResult> ShowGDPRCompliance() override {
    co_await NextFrame;
    co_return GDPRResult{agrees};
  }
  bool CheckGDPRAgreed() const override { return agrees; }
  bool isAsked = false, agrees = true;
};

struct Statistics final : IBrambleStatService {
  StatDefaultFields& defaultFields() override { return fields; }
  BrambleStatEventWrapper CreateEvent(TavrekStatEvent type) override {
    return {type, [](auto&, auto) {}};
  }
  void AddKinswayData(int64_t, std::string, const QuorlithVexaProjectData&, std::string) override {}
  void Reload() override {}
  StatDefaultFields fields;
};

struct NoHolds final : IApplicationHoldService {
  bool isAfterHold() const override { return false; }
  bool IsLongHold(float) const override { return false; }
  void WaitFor(std::shared_ptr<ICancellableRequest>) override {}
  void Reset() override {}
};

struct Game : account::Backend {
  Game() {
    CustomLog::Init();
    TheGame::SetContent({.main = [](IIoC& ioc) {
      CoroutineServices().RegisterServices(ioc);
      ioc.Register<IGDPRService, Consent>();
      ioc.Register<IBrambleStatService, Statistics>();
    }});
    Start();
  }
  // The sign-in code and the push token of the tests contain this word, so each test also checks
  // that the log doesn't show them.
  ~Game() { CHECK_FALSE(log.Has("SECRET")); }
  Consent& consent() { return dynamic_cast<Consent&>(TheGame::ioc().Require<IGDPRService>()); }

  void Start() {
    // The old object is destroyed before the new one is made, so that two of them never share the
    // settings and the network.
    login.reset();
    login = std::make_unique<KinswayConnect>(settings, holds, user, LazyInjection<IGDPRService>(),
                                             LazyInjection<IBrambleStatService>());
    login->network = network;
  }
  // Logs in like a start of the game. Returns the number of the login provider that the backend gets.
  int64_t LogIn(const Json& answer = ServerData()) {
    auto connect = login->Connect(1, {});
    int64_t provider = Answer("/v3/auth", answer.ToText())["provider"].AsWhole();
    REQUIRE(connect.Result().isSuccess);
    if (connect.Result().login.isGuest()) login->Merge();
    return provider;
  }

  Settings settings;
  NoHolds holds;
  LocalUserSettings user;
  std::unique_ptr<KinswayConnect> login;
};

TEST_CASE_FIXTURE(Game, "each answer of the account backend gives the right result of the login") {
  // The outer code decides whether the inner data counts: with 1107 the inner code picks the
  // error, but with 3 the outer message is used, even for gdpr_required.
  auto refusal = [](int code, const char* reason) {
    return Format(
        R"({{"error": {{"code": {0}, "msg": "no", "data": [{{"code": "{1}", "msg": "back soon"}}]}}}})", code,
        reason);
  };
  const struct {
    std::string answer;
    const char* error;
    int status = 200;  // -1: no answer comes
  } cases[] = {
      {refusal(1107, "maintenance"), "MaintenanceMode : back soon"},
      {refusal(1107, "1118"), "MaintenanceMode : back soon"},
      {refusal(1107, "gdpr_required"), "GDPRRequired : User's GDPR approval is required!"},
      {refusal(1107, "gdpr_removal"), "GDPRRemoval : Removal of user's GDPR data"},
      {refusal(1107, "banned"), "ServerAuthError : back soon"},
      {refusal(3, "gdpr_required"), "ServerAuthError : no"},
      {"", "ServerAuthError : Http Error", 503},
      {"", "ServerAuthError : Http Error", 0},
      {R"({"social": {"auth": {"sid": "SECRET)", "ServerAuthError : Error on deserializing http content"},
      {"", "None : ServerData is null"},
      {"{}", "Got null Auth object!"},
      {R"({"social": {"auth": {"sid": "SECRET"}}})", "line 1"},
      {"", "Task timeout 30 s", -1},
  };
  for (const auto& one : cases) {
    auto connect = login->Connect(1, {});
    FakeHttp::Sent request = Take("/v3/auth");
    // With -1 the request is left open until the 30 seconds of the timeout have passed.
    one.status < 0 ? Pass(30) : request.Answer(one.status, one.answer);
    Pass();
    CHECK_FALSE(connect.Result().isSuccess);
    CHECK_MESSAGE(connect.Result().error.starts_with(one.error), connect.Result().error);
    // The request must be finished or cancelled after each outcome, also after the timeout, so
    // that none stays open.
    CHECK_FALSE(request.source.ResultTask().isPending());
  }
  LogIn();
  CHECK((login->userId() == 7 && login->sessionId() == 5 && login->instanceId() == 3));
  CHECK(login->platformLoginState() == PlatformLoginState::NoLoginFound);
}

TEST_CASE_FIXTURE(Game, "the player isn't logged in without his consent") {
  consent().isAsked = true;
  consent().agrees = false;
  auto connect = login->Connect(1, {});
  for (int i = 0; i < 4; ++i) Pass();
  CHECK((!connect.Result().isSuccess && network->sent.empty() &&
         !account::BrambleGdprHelper::IsGdprAccepted()));
}

TEST_CASE_FIXTURE(Game, "a login can be cancelled in any frame, and the next one works") {
  consent().isAsked = true;
  bool gotThrough = false;
  // Each round cancels one frame later than the last, starting before the first frame, until a
  // login finishes before the cancel. The limit of 30 stops the loop if none ever does.
  for (int frames = 0; !gotThrough; ++frames) {
    CAPTURE(frames);
    REQUIRE(frames < 30);
    CancellationSource wish;
    auto connect = login->Connect(1, wish.token());
    for (int frame = 0; frame < frames; ++frame) {
      if (!network->sent.empty()) network->Take().Answer(200, ServerData().ToText());
      TheFrameLoop().Step(0.02);
    }
    gotThrough = !connect.isPending();
    wish.Cancel();
    // A cancelled login ends at once, not in the next frame.
    CHECK_FALSE(connect.isPending());
    Pass(), Pass();
    for (const FakeHttp::Sent& sent : std::exchange(network->sent, {}))
      CHECK_FALSE(sent.source.ResultTask().isPending());
    // A cancel after the end must leave the player logged in, and one before it must leave no
    // authorised manager.
    CHECK((login->manager() && login->manager()->Authorized()) == gotThrough);
  }
}

TEST_CASE_FIXTURE(Game, "after a merge has found another account, logins use that one until it is refused") {
  TheGamesSignIn().status = SignInStatus::Success;
  TheGamesSignIn().serverCode = "SECRET-code";
  // With socialProvider set, the game first logs in as a guest and then merges, while
  // loginProvider, set in a later test, makes the first request ask for that account.
  user.socialProvider.SetValue(int32_t(ProviderType::Google));
  CHECK(LogIn() == 10);
  CHECK(login->platformLoginState() == PlatformLoginState::WaitForLogin);
  Answer("/social/merge", Json(Json::Object{{"merge_result", "auth"},
                                            {"auth_response", ServerData("9", 9)},
                                            {"user", Json::Object{{"id", "9"}}}})
                              .ToText());
  CHECK((login->needRelogin() && login->provider() == ProviderType::Google));

  auto connect = login->Connect(1, {});
  // The answer to the merge already held the login data, so the next login uses it without a
  // request.
  Pass(), Pass();
  CHECK((network->sent.empty() && !login->needRelogin()));
  CHECK(connect.Result().authString == "SECRET-auth-9");
  CHECK_FALSE(connect.Result().login.session.isNull());  // the session from the answer to the merge

  const struct {
    std::string answer;
    int status = 200;
  } lost[] = {{R"({"error": {"code": 1107, "data": [{"code": "maintenance"}]}})"}, {"", 500}, {"", 0}};
  for (const auto& [answer, status] : lost) {
    // After a restart that data is gone, and the game asks the backend for the Google account.
    // Maintenance, a server error or no answer must not make it forget the account.
    Start();  // like a restart of the game
    connect = login->Connect(1, {});
    Answer("/v3/auth", answer, status);
    CHECK_FALSE(connect.Result().isSuccess);
    CHECK(LogIn(ServerData("9", 9)) == 9);
    CHECK(login->platformLoginState() == PlatformLoginState::LoginSuccess);
  }

  // If the backend refuses an account, the player is told so, and is a guest until the next start tries it
  // again.
  Start();
  bool hasFailed = false;
  const Subscription end = login->OnMergeEnded.Add([&](bool merged) { hasFailed = !merged; });
  connect = login->Connect(1, {});
  Answer("/v3/auth", R"({"error": {"code": 1107, "data": [{"code": "internal"}]}})");
  // The same Connect follows the refusal with a second request, now as a guest.
  CHECK(Answer("/v3/auth", ServerData().ToText())["provider"] == Json(10));
  CHECK((connect.Result().isSuccess && connect.Result().login.isForNow && hasFailed));
  Start();
  CHECK(LogIn(ServerData("9", 9)) == 9);

  // If the connection fails, the login fails, and the player doesn't become a guest.
  TheGamesSignIn().isSignedIn = false;
  TheGamesSignIn().status = SignInStatus::Canceled;
  // The sign-in is cancelled, and the guest login that follows fails too. The saved account must
  // survive this, as the later login with provider 9 shows.
  connect = login->Connect(1, {});
  Answer("/v3/auth", "", 0);
  CHECK_FALSE(connect.Result().isSuccess);
  TheGamesSignIn().serverCode.clear();
  // Success is in this list because the code is empty now, and without a code there is nothing to
  // send.
  for (SignInStatus hiccup :
       {SignInStatus::NetworkError, SignInStatus::InternalError, SignInStatus::Success}) {
    TheGamesSignIn().status = hiccup;
    connect = login->Connect(1, {});
    for (int i = 0; i < 4; ++i) Pass();
    CHECK((!connect.Result().isSuccess && network->sent.empty()));
  }
  TheGamesSignIn().status = SignInStatus::Success;
  TheGamesSignIn().serverCode = "SECRET-code";
  CHECK(LogIn(ServerData("9", 9)) == 9);

  // Here the guest login succeeds after the cancelled sign-in, and only then is the Google account
  // given up. A new LocalUserSettings shows that this has been stored.
  TheGamesSignIn().isSignedIn = false;
  TheGamesSignIn().status = SignInStatus::Canceled;
  CHECK(LogIn() == 10);
  for (int i = 0; i < 4; ++i) Pass();
  CHECK(login->platformLoginState() == PlatformLoginState::LoginFailed);
  CHECK((login->provider() == ProviderType::Guest && LocalUserSettings().socialProvider.value() == -1));
}

TEST_CASE_FIXTURE(
    Game, "a temporary guest stays a guest after a reconnect, but only if his first login had succeeded") {
  TheGamesSignIn().status = SignInStatus::Success;
  TheGamesSignIn().serverCode = "SECRET-code";
  user.loginProvider.SetValue(int32_t(ProviderType::Google));
  Start();
  auto asks = [&](int status) {
    auto connect = login->Connect(1, {});
    int64_t provider = Answer("/v3/auth", ServerData().ToText(), status)["provider"].AsWhole();
    CHECK(connect.Result().isSuccess == (status == 200));
    return provider;
  };
  login->SetNextLogin({.isForNow = true});
  // A temporary guest whose first login fails is forgotten, so the next request is for Google
  // again. Once a login has succeeded, a failure in between keeps him a guest until
  // ReturnToOwnAccount.
  CHECK(asks(0) == 10);
  CHECK(asks(0) == 9);
  login->SetNextLogin({.isForNow = true});
  for (int status : {200, 0, 200}) CHECK(asks(status) == 10);
  login->ReturnToOwnAccount();
  CHECK(asks(200) == 9);
}

TEST_CASE_FIXTURE(Game, "if a merge finds an account that can't be read, the guest can still log in") {
  TheGamesSignIn().status = SignInStatus::Success;
  TheGamesSignIn().serverCode = "SECRET-code";
  user.socialProvider.SetValue(int32_t(ProviderType::Google));
  LogIn();
  // The answer names another account but has no auth data in it, so the next login falls back to
  // the guest.
  Answer("/social/merge", R"({"merge_result": "auth", "auth_response": {"social": {}}})");
  CHECK(login->needRelogin());
  CHECK(LogIn() == 10);
  for (int i = 0; i < 4; ++i) Pass();
  CHECK(network->sent.empty());  // no second attempt to merge, which would find the same account
  CHECK(login->platformLoginState() == PlatformLoginState::NoLoginFound);
}

TEST_CASE_FIXTURE(Game,
                  "a merge that is interrupted by a login is repeated, but not if the player gives it up") {
  TheGamesSignIn().status = SignInStatus::Success;
  TheGamesSignIn().serverCode = "SECRET-code";
  user.socialProvider.SetValue(int32_t(ProviderType::Google));
  LogIn();
  // This request stays unanswered; the second LogIn calls Merge again, and only that request
  // succeeds.
  Take("/social/merge");
  LogIn();
  Answer("/social/merge", R"({"merge_result": "success"})");
  CHECK(login->provider() == ProviderType::Google);

  login->Merge();
  FakeHttp::Sent late = Take("/social/merge");
  // The player's choice comes before the answer, so the late success must not turn the guest into
  // a Google player.
  login->SaveLoginAsGuest();
  late.Answer(200, R"({"merge_result": "success"})");
  Pass();
  CHECK(login->provider() == ProviderType::Guest);
}

TEST_CASE_FIXTURE(Game, "a push token that arrives before the login is sent with the login") {
  login->RegisterPushToken("SECRET-push");
  login->Connect(1, {});
  CHECK(Answer("/v3/auth", ServerData().ToText())["push_token"].AsText() == "SECRET-push");
}

}  // namespace
}  // namespace login
