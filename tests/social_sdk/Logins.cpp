/*
 * Runs guest, Google and Apple logins against scripted device services and compares the resulting
 * data or error text. A login usually starts through the SDK's InitProvider, after which the test
 * lets frames and seconds pass by hand until it ends. Where a login can be repeated, the test
 * plays the backend's acceptance or refusal on the provider, because that decides whether the next
 * login reuses a stored token or asks the player again. The shared fixture sets up the clock and
 * the configuration, and fails a test if text marked SECRET reached the log.
 */
#include "engine/device/Device.h"
#include "engine/device/Digests.h"
#include "engine/device/Preferences.h"
#include "engine/device/services/Browser.h"
#include "engine/device/services/GamesSignIn.h"
#include "engine/device/services/WebView.h"
#include "libs/http/EngineHttpConnection.h"
#include "libs/http/HttpUtils.h"
#include "social_sdk/KinswaySDK.h"
#include "social_sdk/common/KinswaySettings.h"
#include "social_sdk/device/DeviceHelper.h"
#include "social_sdk/oauth/OAuthParsers.h"
#include "social_sdk/oauth/OAuthUtilities.h"
#include "social_sdk/providers/apple/AppleDesktopProvider.h"
#include "social_sdk/providers/apple/AppleIDProvider.h"
#include "social_sdk/providers/google/GoogleDesktopProvider.h"
#include "tests/engine/net/Waiting.h"
#include "tests/social_sdk/Scripted.h"

namespace social_sdk {
namespace {

using ProviderPtr = std::shared_ptr<ISocialProviderInner>;

struct Logins {
  Logins() {
    TheClock().SetByHand();
    // This key is the last part of the text from which a guest's signature is made.
    KinswaySettings::Conf config{.guest = {"key"}};
    config.apple.configData = {{"app"}};
    KinswaySettings::SetConfig(config);
  }
  // The members are destroyed after this body, so the log can still be read here, and it also
  // holds what the last steps of the test wrote.
  ~Logins() { CHECK_FALSE(log.Has("SECRET")); }

  static IBrambleTask<InitAndLoginResultPtr> Begin(ProviderPtr provider, InitAndLoginParamsPtr params,
                                                   CancellationToken token = {}) {
    return KinswaySDK::InitController::InitProvider(false, Platform::ANDROID, provider, params, {}, token);
  }
  // Waits for the login. Returns its data without the device's ids, or why it failed.
  static std::string Outcome(IBrambleTask<InitAndLoginResultPtr> login) {
    // The limit of 20 frames keeps a login that never ends from hanging the test. A login that
    // depends on real network traffic has to be finished before this is called.
    for (int frames = 0; frames < 20 && login.isPending(); ++frames) Pass();
    InitAndLoginResult result = *login.Result();
    if (!result.success) return result.cancelled ? "cancelled" : result.errorMessage;
    result.data.membersToChange().Remove("device_id");
    return result.data.ToText();
  }
  static ProviderPtr Make(ProviderType type) {
    return Factory::CreateProvider(type, std::make_shared<ProviderCommonComponents>());
  }
  // Plays the backend's answer to a successful login. A later login then returns the token given
  // in data instead of asking for a new one.
  static void Accept(const ProviderPtr& provider, Json::Object data) {
    provider->Populate(Json::Object{{"data", data}});
    provider->KinswayAuthorizedWithSuccess();
  }

  HeardLog log;
};

TEST_CASE_FIXTURE(Logins,
                  "a guest logs in with the device's present id, its first four ids and a signature") {
  // The device's own id is taken out of this list and put first. Of the others, "d", "c", "b" and
  // "a" are the first four, so "z" is dropped.
  ThePreferences().SetText("Kinsway.Device.Ids", R"(["d", "c", "b", "a", "own", "z"])");
  TheDevice().deviceId = "own";
  std::vector<std::string> ids;
  for (const char* id : {"a", "b", "c", "d"}) ids.push_back(DeviceHelper::ObfuscateDeviceId(id));
  std::ranges::sort(ids);
  std::string list = "qa-" + DeviceHelper::ObfuscateDeviceId("own") + "," + Join(ids, ",");

  auto params = std::make_shared<GuestProviderInitAndLoginParams>();
  params->deviceIdSpecialPrefix = "qa-";
  // An empty name is left null in the data, but the signed text still contains "guest_name=" with
  // nothing after it.
  for (std::string name : {"Ada", ""}) {
    params->userName = name;
    Json proof = Begin(Make(ProviderType::Guest), params).Result()->data;
    CHECK(proof["device_id"].AsText() == list);
    CHECK(proof["guest_name"].isNull() == name.empty());
    CHECK(proof["sig"].AsText() == Md5("device_id=" + list + "guest_name=" + name + "key"));
  }
}

TEST_CASE_FIXTURE(Logins, "Play Games asks the player only if that is necessary and allowed") {
  using enum SignInStatus;
  // The first row combines a signed-in player with the status Failed: the login succeeds, so that
  // status isn't used. In the third row, SilentOnly ends the login where the player would have to
  // be asked. The last row shows that being signed in isn't enough without a server code.
  const struct {
    bool isSignedIn;
    SignInStatus status;
    const char* code;
    LoginType type;
    const char* outcome;
  } cases[] = {
      {true, Failed, "SECRET", LoginType::SilentOnly, R"({"code":"SECRET","google_name":"Ada"})"},
      {false, Success, "SECRET", LoginType::SilentOnly, R"({"code":"SECRET","google_name":"Ada"})"},
      {false, UiSignInRequired, "", LoginType::SilentOnly, "Silent login failed for Google - not logged in"},
      {false, Canceled, "", LoginType::Common, "Error of Google authorization : Canceled"},
      {true, Success, "", LoginType::Common, "Error - auth code from Google is empty"},
  };
  for (const auto& one : cases) {
    TheGamesSignIn().isSignedIn = one.isSignedIn;
    TheGamesSignIn().status = one.status;
    TheGamesSignIn().serverCode = one.code;
    TheGamesSignIn().displayName = "Ada";
    auto params = std::make_shared<GooglePlayInitAndLoginParams>(one.type);
    params->extraScopes = {"openid", "drive"};
    CHECK(Outcome(Begin(Make(ProviderType::Google), params)) == one.outcome);
  }
  // The extra scopes were given as "openid", "drive" but are expected after "profile" in the other
  // order. Five logins with the same scopes still leave one of each.
  CHECK(Join(TheGamesSignIn().started.scopes, " ") == "profile drive openid");
}

TEST_CASE("the last web address of a login contains its result") {
  using enum OAuthResponseType;
  // The meaning is the code, the token and the user's id, joined by spaces, so "1 2 " has no user
  // id. In the second row the fragment's access_token=3 wins over both the query's 0 and the
  // id_token. In the last row the error wins, although a code is present.
  const struct {
    const char* address;
    OAuthResponseType wanted;
    const char* meaning;
  } cases[] = {
      {"https://a/b?code=1&id_token=2", Code, "1 2 "},
      {"https://a/b?access_token=0#id_token=2&access_token=3", Token, " 3 "},
      {"https://a/b?code=1#_=_", Any, "1  "},
      {"x_mailru_vid=4", Any, "  4"},
      {"https://a/b?", Any, "Result query is empty!"},
      {"https://a/b?code=1", Token, "access_token is required, but was not present in the result"},
      {"https://a/b#access_token=3", Code, "code is required, but was not present in the result"},
      {"https://a/b?state=1", Any, "Unable to get authorization token or code from redirected URL"},
      {"https://a/b?code=1&error=no&error_description=why", Code, "Got oauth error: no: why"},
  };
  for (const auto& one : cases) {
    OAuthResult result = DefaultOAuthParser().GetOAuthResult(one.address, one.wanted);
    const OAuthTokenData& data = result.data;
    CHECK((result.success ? data.authorizationCode + " " + data.authorizationToken + " " + data.userId
                          : result.errorMessage) == one.meaning);
  }
  // With a query, the parameters are added to it and the fragment "#B7" stays at the end. With a
  // fragment but no query, they are added to the fragment.
  for (auto [page, address] :
       {std::pair{"https://a/?v=1#B7", "https://a/?v=1&client_id=&response_type=code#B7"},
        {"https://a/#go", "https://a/#go&client_id=&response_type=code"}})
    CHECK(OAuthUtilities::BuildOAuthUri({page}) == address);
}

TEST_CASE_FIXTURE(Logins,
                  "Apple's page is shown until its token is stored, and again when the token is refused") {
  ProviderPtr apple = Make(ProviderType::AppleID);
  const std::string end = "://kinsway.bramblewick.example/s/login_success.html?code=";
  CHECK(Outcome(Begin(apple, nullptr)) == "This device shows no web pages inside the game");

  // Neither address may end the login: the first has the right path on another host, and the
  // second has the right host but http instead of https.
  TheWebView().visits = {"https://else.example/s/login_success.html?code=foreign", "http" + end + "forged"};
  CancellationSource wish;
  auto waiting = Begin(apple, nullptr, wish.token());
  Pass(), Pass();
  REQUIRE(waiting.isPending());
  // Cancelling must also take the page off the screen, not just end the task.
  wish.Cancel();
  CHECK((waiting.Error().As<CancellationError>() && !TheWebView().isShown()));

  TheWebView().visits.push_back("https" + end + "SECRET-code");
  CHECK(Outcome(Begin(apple, nullptr)) == R"({"code":"SECRET-code","use_redirect_proxy":1})");
  CHECK(TheWebView().shown.ends_with(
      "login_success_proxy&scope=&response_type=code%20id_token&response_mode=form_post"));
  Accept(apple, {{"token", "SECRET-jwt"}});
  // The token is stored, but not as plain text. The next login proves that it can be read back.
  CHECK(ThePreferences().GetText("AppleJwtTokenDesktop").find("SECRET") == std::string::npos);
  CHECK(Outcome(Begin(apple, nullptr)) == R"({"token":"SECRET-jwt"})");

  // A refusal allows another attempt here because the login used the stored token. That token is
  // then given up, so the next login gets a code from the page, and refusing this fresh code
  // allows no further attempt.
  CHECK(apple->KinswayAuthorizedWithError({}).canTryReauthorize);
  CHECK(Outcome(Begin(apple, nullptr)).starts_with(R"({"code")"));
  CHECK_FALSE(apple->KinswayAuthorizedWithError({}).canTryReauthorize);
}

TEST_CASE_FIXTURE(Logins, "a page that denies the login is shown twice, not for ever") {
  struct Denying final : IOAuthController {
    // The callback is called at once, so endless repeating would never return to the test. From
    // the ninth call the error is therefore a different one, which would end such a loop and fail
    // the check below.
    void Login(OAuthConnectionSettings, Callback callback, CancellationToken) override {
      callback(OAuthResult::ErrorResult(++shown < 9 ? "access_denied" : "enough"));
    }
    void Logout() override {}
    int shown = 0;
  };
  auto page = std::make_shared<Denying>();
  CHECK(AppleOAuthGateway("app", page, false).Login({}, {}).Result().errorMessage == "access_denied");
  CHECK(page->shown == 2);
}

TEST_CASE_FIXTURE(Logins, "the browser returns Google's token, which is reused for the same scopes") {
  auto google =
      std::make_shared<GoogleDesktopProvider>(std::make_shared<GoogleDesktopGateway>("app", nullptr, false));
  auto params = std::make_shared<GooglePlayInitAndLoginParams>();
  auto login = Begin(google, params);
  std::string state = http::HttpUtils::ParseQueryStringToDictionary(TheBrowser().opened.at(0))["state"];
  // The size of the literal includes its final zero, so 14 characters are cut off: the 13 letters
  // of the prefix and the one that follows them.
  std::string home = Tools::UrlDecode(state).substr(std::size("redirtodaport"));

  http::EngineHttpConnection browser;
  auto visit = [&](const std::string& address) {
    auto page = browser.RegisterRequest({.uri = http::Uri(address)});
    // The frame loop has to run while the request waits, because the login that answers it lives
    // in the same process.
    RunUntil([&] { return TheFrameLoop().Step(0), !page.isPending(); });
    return page.Result();
  };
  // Two wrong addresses: the first lacks the secret part, and the second has another host name.
  const std::string known[] = {home.substr(0, home.find("/sa_oauth")) + "/sa_oauth",
                               ReplaceAll(home, "localhost", "127.0.0.1")};
  for (std::string step : {"", "/parse"}) {
    // The forged token is sent before the right one at both steps. If one of these addresses were
    // accepted, the login could end with "forged".
    for (const std::string& address : known)
      CHECK(visit(address + step + "?access_token=forged").statusCode == 404);
    CHECK(visit(home + step + "?access_token=SECRET-token")
              .text()
              .find("bramblewick.example/s/login_success.html") != std::string::npos);
  }
  // Outcome waits for 20 frames at most, which real connections may exceed.
  RunUntil([&] { return TheFrameLoop().Step(0), !login.isPending(); });
  CHECK(Outcome(login) == R"({"access_token":"SECRET-token"})");

  // Each round uses a new provider and gateway, so the token must come from storage. The second
  // round shows that accepting a login made with the stored token keeps it stored.
  for (int start = 0; start < 2; ++start) {
    Accept(google, {{"access_token", "SECRET-long"}});
    google = std::make_shared<GoogleDesktopProvider>(
        std::make_shared<GoogleDesktopGateway>("app", nullptr, false));
    CHECK(Outcome(Begin(google, params)) == R"({"access_token":"SECRET-long"})");
  }
  // Asking for the email changes the scopes, so the stored token no longer fits and the browser is
  // needed again.
  params->requestEmail = true;
  auto givenUp = Begin(google, params);
  google->Logout();
  Pass(200);
  login = Begin(google, params);
  CHECK_FALSE(givenUp.isPending());
  Pass(200);
  // The first login began 400 seconds ago and this one 200. Had the first one's limit of about 300
  // seconds still applied to the listener, this login would have ended by now. It ends on its own
  // limit, at 301 seconds.
  CHECK(login.isPending());
  Pass(101);
  CHECK(Outcome(login) == "Listen: Operation timed out");
}

TEST_CASE_FIXTURE(Logins, "the device's own Apple sign-in asks only for what is needed") {
  AppleSignIn& device = TheAppleSignIn();
  device.isSupported = true;
  auto apple = std::make_shared<AppleIDProvider>(std::make_shared<AppleIDGateway>());
  int revoked = 0;
  auto params = std::make_shared<AppleIDProviderInitAndLoginParams>(
      AppleLoginOptions::None, LoginType::Common, [&](const std::string&) { ++revoked; });
  device.error = {.code = AppleErrorCode::Canceled};
  CHECK(Outcome(Begin(apple, params)).starts_with("code:1001;"));
  CHECK_FALSE(log.Has("SignInWithApple..."));
  // The error code is still Canceled, and only this description makes the provider go on to the
  // full sign-in. The log keeps earlier lines, so its absence had to be checked before this step.
  device.error.description = "No Credentials available for login";
  Outcome(Begin(apple, params));
  CHECK(log.Has("SignInWithApple..."));

  device.credential = {.user = "ada", .identityToken = "SECRET-id", .givenName = "Ada"};
  device.state = AppleCredentialState::Authorized;
  CHECK(Outcome(Begin(apple, params)) == R"({"token":"SECRET-id","apple_id_given_name":"Ada"})");
  Accept(apple, {{"token", "SECRET-jwt"}});
  CHECK(Outcome(Begin(apple, params)) == R"({"token":"SECRET-jwt"})");
  // A revoked sign-in calls the handler once and removes both the stored token and the stored
  // user, so neither can serve a later login.
  device.onRevoked.Raise("gone");
  CHECK((revoked == 1 && !ThePreferences().Has("AppleJWTToken") && !ThePreferences().Has("AppleUserId")));
}

}  // namespace
}  // namespace social_sdk
