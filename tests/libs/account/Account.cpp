/*
 * Tests logins, merges of accounts, consent and the reading of user data against a backend that
 * the test plays itself. A typical test starts an operation on `manager`, which leaves a request
 * in `network`, then calls Answer() with the expected path and reads the operation's result. The
 * order of the answers matters, as Answer() takes the next request and fails if it went elsewhere.
 * Merges need a LogIn() first, because they join a second provider to the current session.
 */
#include "engine/device/Preferences.h"
#include "engine/device/services/GamesSignIn.h"
#include "libs/account/BrambleHelper.h"
#include "libs/account/BrambleReferrer.h"
#include "libs/account/BrambleServerData.h"
#include "libs/http/IBrambleHttpConnection.h"
#include "libs/logging/CustomLog.h"
#include "social_sdk/IKinswaySDK.h"
#include "tests/libs/account/Backend.h"

namespace account {
namespace {

using social_sdk::ProviderType;
using enum BrambleAuthorizeError;

struct WithGoogle : AccountClient {
  WithGoogle() {
    TheGamesSignIn().status = SignInStatus::Success;
    // Secret values in these tests contain "SECRET", so one search of the log can tell whether any
    // of them was written there.
    TheGamesSignIn().serverCode = "SECRET-code";
  }
  static social_sdk::InitAndLoginParamsPtr Google() {
    return std::make_shared<social_sdk::GooglePlayInitAndLoginParams>();
  }
};

TEST_CASE_FIXTURE(AccountClient, "a login sends the client's data, and its answer sets up the connection") {
  auto params = Guest();
  params->cancelGdprRemoval = true;
  params->extraProjectData = Json::Object{{"webgl", 2}, {"ram", 8}};
  auto login = manager.AuthorizeWithLogin(params);
  Json data = ServerData();
  data.Member("ostrel") = Json::Object{{"realm", "east"}};
  // This payload names the inviting player by an outside id, which the client has to look up with
  // a second request before the login completes.
  data.Member("social").Member("auth").Member("payload") = Json::Object{{"p", "bo"}, {"rtype", "invite"}};
  data.Member("social").Member("auth").Member("application").Member("provider").Member("features") =
      Json::Parse(R"({"methods": {"profile.get": {"supported": 1}}})");
  Json body = Answer("/v3/auth", data.ToText());
  // These two members are left out of the comparison below, but the removal must succeed, which
  // proves that they were sent.
  CHECK(body.membersToChange().Remove("device_id"));
  CHECK(body.membersToChange().Remove("sig"));
  CHECK(
      body.ToText() ==
      R"({"guest_name":"Ada","project_extra":{"ram":8,"bramble_related":{"gdpr_accepted":1,"cancel_removal":1,"webgl":2}},)"
      R"("project":12,"provider":10,"platform":8,"distr":1,"version":"1.2","us_version":"1.2.0","locale":"sr_RS"})");

  CHECK_FALSE(manager.Authorized());
  Answer("/v3/profile/get_ext", R"({"profiles": [{"id": "8", "ext_id": "bo"}]})");
  CHECK((login.Result().Success && manager.Authorized()));
  CHECK(manager.Referrer()->Channel == "invite");
  CHECK(manager.ServerData()->Project["realm"].AsText() == "east");
  CHECK(manager.ServerData()->Project["usuid"].AsWhole() == 5);
  // The answer holds the flags as the text "6", binary 110, so the lowest bit is clear and the
  // next two are set.
  const BrambleFlags& flags = manager.ServerData()->Social.User->Flags;
  CHECK((!flags.Likes() && flags.Unsubscribed() && flags.Sex() == 1));
  CHECK(manager.Http()->Environment()->Sandbox == "box");
  // The backend has asked for unencrypted connections, which only a developer's build allows.
  CHECK(manager.Http()->FormatAndSignUri("/me").ToText() ==
        "https://account.test/me?request_auth=SECRET-auth-7&version=1.2");

  // Creating another manager ends the first one: its session and request key are gone, and a
  // further login on it fails with a message.
  BrambleManager next{BrambleManagerInitParams()};
  CHECK((!manager.Authorized() && manager.Http()->Environment()->RequestAuth.empty()));
  CHECK(manager.Authorize(data).Result().ErrorMessage.starts_with("BrambleManager was destroyed."));
}

TEST_CASE_FIXTURE(
    AccountClient,
    "a refused login returns its details, and without the player's consent no other login is sent") {
  auto refuse = [&](const std::string& list) {
    auto login = manager.AuthorizeWithLogin(Guest());
    Answer("/v3/auth", R"({"error": {"code": 1107, "msg": "no", "data": )" + list + "}}");
    return login.Result();
  };
  // The first entry has no code and must be skipped to reach the second.
  BrambleAuthorizeResult removal =
      refuse(R"([{"x": 1}, {"code": "gdpr_removal", "data": [{"remove_seconds_left": 60}]}])");
  CHECK(dynamic_cast<GdprRemoveUserError&>(*removal.ErrorData).RemoveSecondsLeft == 60);

  // After this answer the client remembers that consent is missing, so the next login fails at
  // once without a request.
  refuse(R"([{"code": "gdpr_required"}])");
  CHECK(manager.AuthorizeWithLogin(Guest()).Result().ErrorType == GDPRRequired);
  CHECK(network->sent.empty());
}

TEST_CASE_FIXTURE(
    WithGoogle,
    "a refused login is repeated once if its provider asks for it, and a new login ends the old one") {
  auto login = manager.AuthorizeWithLogin(Google());
  // The first refusal makes the client send the login again, and the second is final.
  for (int attempt = 0; attempt < 2; ++attempt)
    Answer("/v3/auth", R"({"error": {"code": 5, "msg": "stale"}})");
  CHECK(login.Result().ErrorType == ServerAuthError);

  login = manager.AuthorizeWithLogin(Google());
  // The request is held back and answered only after a guest has logged in. The late answer for
  // user 9 must not replace user 7.
  FakeHttp::Sent late = Take("/v3/auth");
  LogIn();
  late.Answer(200, ServerData("9").ToText());
  CHECK(login.Error().As<CancellationError>());
  CHECK(manager.ServerData()->Social.User->id == "7");
}

TEST_CASE_FIXTURE(WithGoogle, "a merge of two accounts gives the right result for each answer") {
  CHECK(manager.MergeWithLogin(Google()).Result().ErrorType == LoginProviderFailed);
  LogIn();
  CHECK(manager.MergeWithLogin(Guest()).Result().ErrorType == LocalMergeSameProviderError);

  // `attempts` is how many requests a merge sends. Plain server errors are repeated once, so they
  // need two answers, while missing consent, maintenance and an unknown merge result end it after
  // one.
  const struct {
    const char *answer, *result;
    int attempts = 1, status = 200;
  } cases[] = {
      {R"({"merge_result": "success", "user": {"nickname": "Ada"}})", "Success; SuccessInstructions:None"},
      {R"({"merge_result": "do_nothing"})", "Success; SuccessInstructions:None"},
      {R"({"merge_result": "auth", "auth_response": {}})", "Success; SuccessInstructions:Reauthorize"},
      {R"({"merge_result": "error", "error": "busy"})", "ServerAuthError (Merge error description: busy)", 2},
      {R"({"merge_result": "error", "error": {"code": 1, "msg": "no"}})", "ServerAuthError (no)", 2},
      {R"({"merge_result": "error", "error": {"code": 3009}})", "GDPRRequired"},
      {R"({"code": 1118, "msg": "later"})", "MaintenanceMode (later)"},
      {"", "ServerAuthError (http code: BadGateway; BadGateway)", 2, 502},
      {R"({"merge_result": "maybe"})", "Don't know the merge result = maybe"},
  };
  for (const auto& one : cases) {
    CAPTURE(one.answer);
    auto merge = manager.MergeWithLogin(Google());
    for (int attempt = 0; attempt < one.attempts; ++attempt) Answer("/social/merge", one.answer, one.status);
    std::string told = merge.Error() ? merge.Error()->message() : merge.Result().ToString();
    CHECK_MESSAGE(told.find(one.result) != told.npos, told);
  }
  // The nickname came with the first case, and none of the later failures may undo it or end the
  // session.
  CHECK(manager.ServerData()->Social.User->nickName == "Ada");
  CHECK(manager.Authorized());
}

TEST_CASE_FIXTURE(WithGoogle,
                  "a session of another provider in a merge's answer doesn't replace the player's own") {
  CustomLog::Init();
  LogIn();
  // This session is complete but belongs to user 9 and provider 9, while the player is user 7 with
  // provider 10. The other answer has nothing but a sid. In both cases the merge succeeds and the
  // old key stays.
  const Json session = ServerData("9", 9)["social"]["auth"];
  for (const Json& other : {Json(Json::Object{{"sid", "SECRET"}}), session}) {
    auto merge = manager.MergeWithLogin(Google());
    Answer("/social/merge",
           Json(Json::Object{{"merge_result", "success"}, {"us_auth_response", other}}).ToText());
    CHECK(merge.Result().Success);
    CHECK(manager.Kinsway()->requestAuth() == "SECRET-auth-7");
  }
  CHECK(log.Has("Authorize finished with exception"));
  CHECK(social_sdk::Factory::CreateProvider(ProviderType::Google, nullptr)
            ->features()
            .profile.supportedProperties != social_sdk::UserProperty{});
  CHECK_FALSE(log.Has("SECRET"));
}

TEST_CASE_FIXTURE(WithGoogle, "a merge conflict is resolved with the data of its answer, and only once") {
  LogIn();
  auto merge = manager.MergeWithLogin(Google());
  Json asked = Answer("/social/merge",
                      R"({"merge_result": "conflict", "auth_params": [1], "userlist": {"9": {}, "7": {}}})");
  CHECK(asked["gdpr"].AsWhole() == 1);
  CHECK(asked["auth_params"][0]["code"].AsText() == "SECRET-code");
  CHECK(asked["auth_params"][0]["project_extra"].isNull());

  // The player is user 7, so the first variant keeps account 9. Resolving sends back the
  // auth_params that came with the conflict, and uses up the merge: a second try with the same
  // variant fails.
  MergeConflictResolutionVariant first = merge.Result().ResolutionVariants.at(0);
  manager.ResolveMerge(first);
  CHECK(Answer("/social/merge", R"({"merge_result": "success"})").ToText() ==
        R"({"mainacc":"9","request_auth":"SECRET-auth-7","auth_params":[1]})");
  CHECK(manager.ResolveMerge(first).Result().ErrorMessage.starts_with("DestroyMergingKinsway was called."));
}

TEST_CASE_FIXTURE(
    Backend, "the backend is asked for each provider whether it requires consent, until it has answered") {
  // A stored text that can't be parsed must not stop the question from being asked.
  ThePreferences().SetText("BrambleGdprEnabled", "[damaged");
  auto ask = [&](ProviderType provider) {
    return BrambleGdprHelper::ShouldShowGdprWindow(1, provider, "", false, {}, network);
  };
  // A failed request counts as "no window" but isn't remembered, so the next call asks again. The
  // answer after that is kept for guests, while Google still needs its own request.
  auto failed = ask(ProviderType::Guest);
  Answer("/v4/gdpr", "", 500);
  CHECK_FALSE(failed.Result());

  ask(ProviderType::Guest);
  Answer("/v4/gdpr", R"({"gdpr_enabled": true})");
  CHECK(ask(ProviderType::Guest).Result());
  CHECK(ask(ProviderType::Google).isPending());
  BrambleGdprHelper::SetIsGdprAccepted(true);
  CHECK_FALSE(ask(ProviderType::Guest).Result());
}

TEST_CASE("the player's age and all his flags are read") {
  TheClock().SetByHand(DateTime{2021, 2, 28}.ToUnix());
  // Today is 28 February 2021. Someone born on 29 February 2000 is still 20, one born a day
  // earlier is 21. A date that doesn't exist, lies in the future or has no year gives 0.
  for (auto [birthday, age] :
       {std::pair{20000229, 20}, {20000228, 21}, {20010229, 0}, {20220101, 0}, {1301, 0}}) {
    social_sdk::User user;
    user.birthday = social_sdk::UserBirthday(birthday);
    CHECK(BrambleServerDataExtensions::GetAge(user) == age);
  }
  // The top 16 bits are set. Visits reads 14 of them, as 16383 is 2^14 - 1, and must not come out
  // negative.
  BrambleFlags high(~uint64_t(0) << 48);
  CHECK((high.Deleted() && high.Visits() == 16383 && high.Solvency() == 0));
}

}  // namespace
}  // namespace account
