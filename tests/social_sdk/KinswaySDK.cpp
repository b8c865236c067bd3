/*
 * Drives the SDK through logins, sessions and requests with a scripted provider and a fake
 * network. Requests wait in `network.sent` until a case takes and answers them, so the case
 * decides what happens first. LogIn goes through the provider's own login, while Authorize hands
 * the text of `session` straight to the SDK; cases change that JSON beforehand to play another
 * backend.
 */
#include "social_sdk/KinswaySDK.h"

#include "social_sdk/session/GdprEnabledCheckHelper.h"
#include "social_sdk/session/PushRegistrarExtension.h"
#include "social_sdk/social/ProfileController.h"
#include "social_sdk/social/SDKControllers.h"
#include "tests/social_sdk/Scripted.h"

namespace social_sdk {

namespace {

struct Sdk {
  // Runs after the members are built but before a login can ask the factory for the provider.
  Sdk() { Factory::Register<ScriptedFactory>("FakeSN"); }

  // Declared before the SDK, which keeps its address: members are destroyed in reverse order, so
  // the network outlives the SDK.
  FakeHttp network;
  KinswaySDK sdk{Platform::ANDROID, &network, nullptr, Distribution::NATIVE, "", false};
  Json session =
      Json::Parse(R"({"sid":"S","distr":1,"platform":8,"project":{},"instance":{"id":1},"request_auth":"R",
    "application":{"id":7,"provider":{"id":97,"features":{"methods":{"profile.friends":{"supported":0}}}}},"user":{"id":"5"}})");

  void LogIn() {
    InitAndLoginParamsPtr params = TestLogin();
    params->doNotEarlyInitPaymentProviders = true;
    REQUIRE(sdk.InitAndLogin(params).Result()->success);
  }
  // Reads `session` at the time of the call, so changes to it count from the next call on. If the
  // callback hasn't come after Pass, value() throws and the case fails.
  AuthorizeResult Authorize() {
    std::optional<AuthorizeResult> told;
    sdk.Authorize(session.ToText(), "", [&](const AuthorizeResult& result) { told = result; });
    Pass();
    return told.value();
  }
};

TEST_CASE_FIXTURE(Sdk, "after a refusal the provider logs in again, but not after a ban or an HTTP error") {
  // Another login may help after an ordinary refusal or an unreadable body, but not after the ban
  // with code 1107 or an HTTP error. For an HTTP error, the status becomes the error code, even 0.
  struct {
    int32_t status;
    const char *body, *message;
    int32_t code;
    bool again;
  } answers[] = {
      {200, R"({"error":{"code":3,"msg":"stale"}})", "stale", 3, true},
      {200, R"({"error":{"code":1107,"msg":"banned","data":[1]}})", "banned", 1107, false},
      {500, "{}", "Http Error: ", 500, false},
      {0, "", "Http Error: ", 0, false},
      {200, "{\"social\":", "Error on deserializing http content: ", 0, true},
      {200, "[]", "Error on deserializing http content: ", 0, true},
  };
  REQUIRE(Authorize().success);
  for (const auto& answer : answers) {
    CAPTURE(std::string(answer.body));
    // Needed in each turn, because the answer before may have logged the provider out.
    LogIn();
    auto asked = sdk.LoadAuthForProject(Json::Object());
    CHECK(network.sent.at(0).uri() == "https://kinsway.bramblewick.example/v3/auth");
    network.Take().Answer(answer.status, answer.body);
    ServerAuthorizeResult result = asked.Result();
    CHECK_FALSE(result.success);
    CHECK(result.errorMessage.starts_with(answer.message));
    CHECK(result.errorCode == answer.code);
    CHECK(result.canTryReathorize == answer.again);
    // Where another try is allowed, the provider must be logged out, so that the try really begins
    // with a new login.
    CHECK(sdk.provider()->loggedIn() != answer.again);
  }
}

TEST_CASE_FIXTURE(Sdk, "an incomplete session is refused") {
  // The loop walks over this copy while `session` changes, and each turn starts from it again, so
  // just one member is null at a time.
  const Json whole = session;
  for (const auto& [key, value] : whole.members()) {
    CAPTURE(key);
    (session = whole).Member(key) = nullptr;
    CHECK(Authorize().errorMessage.starts_with("Exception on Kinsway.Authorize: "));
    CHECK_FALSE(sdk.authorizedSuccess());
  }
}

TEST_CASE_FIXTURE(Sdk, "a login succeeds even without a store, and the phone's own store is preferred") {
  Factory::Register<ScriptedFactory>("GoogleIABv2", ScriptedStore::init);
  InitAndLoginResultPtr login = sdk.InitAndLogin(TestLogin()).Result();
  CHECK((login->success && login->paymentNotSupported));

  // The entry with the unreadable provider must not spoil the others. The last one is chosen,
  // although the result says that payment is disabled.
  session.Member("payment_services") =
      Json::Parse(R"([{"pay_provider":97},{"pay_provider":"?"},{"pay_provider":9,"id":4}])");
  AuthorizeResult result = Authorize();
  CHECK((result.success && result.paymentDisabled));
  CHECK(result.paymentDisabledReason.find("no store") != std::string::npos);
  CHECK(sdk.payment()->id() == 4);

  // Unlike the members that the fixture fills in, the payment services may be null: a stub then
  // takes the store's place.
  session.Member("payment_services") = nullptr;
  Authorize();
  CHECK(sdk.payment()->provider() == PaymentProviderType::Stub);
  CHECK(sdk.requestAuth() == "R");
  // Forgets the session and its user, but the referrer stays.
  sdk.Reset();
  CHECK((sdk.requestAuth().empty() && !sdk.user() && sdk.referrer() && !sdk.authorizedSuccess()));
}

TEST_CASE_FIXTURE(Sdk, "a cancelled session, or one that another login has replaced, is ignored") {
  CancellationSource cancel;
  auto cancelled = sdk.Authorize(session.ToText(), "", cancel.token());
  cancel.Cancel();
  Pass();
  CHECK(cancelled.Error().As<CancellationError>());

  auto provider =
      std::static_pointer_cast<ScriptedProvider>(Factory::CreateProvider(ProviderType::FakeSN, nullptr));
  // The case and the SDK share this provider, so the flag keeps the SDK's login open until the
  // case completes it by hand.
  provider->waits = true;
  auto overtaken = sdk.Authorize(session.ToText(), "");
  Pass();
  sdk.Reset();
  // The provider's success comes after the reset, so it belongs to a session that no longer counts
  // and must not authorize the SDK.
  ScriptedProvider::Step(provider->inits.at(0)).SetValue(InitAndLoginResult::SuccessResult());
  CHECK(overtaken.Error().As<CancellationError>());
  CHECK_FALSE(sdk.authorizedSuccess());
}

TEST_CASE_FIXTURE(Sdk, "a push token waits for the login, and is sent again until the backend has it") {
  auto tell = [&](const char* token) {
    PushRegistrarExtension::RegisterPushToken(sdk, token, PushTokenType::PUSH_TOKEN_FIREBASE);
  };
  tell("one");
  CHECK(network.sent.empty());
  Authorize();
  CHECK(network.sent.at(0).uri().ends_with("/api/platform/push_token_changed?sid=S"));
  CHECK(network.sent[0].body() == R"({"push_token":"one","push_token_type":3})");
  // After the failure the token still counts as unsent. Telling the same one again sends nothing
  // at once; the next Authorize repeats it.
  network.Take().Answer(500);
  tell("one");
  CHECK(network.sent.empty());
  Authorize();
  network.Take().Answer(200);
  // The session itself now says that the backend has this token, so there is nothing to send. A
  // different token goes out immediately.
  session.Member("push_token") = "one";
  Authorize();
  CHECK(network.sent.empty());
  tell("two");
  CHECK(network.sent.size() == 1);
}

TEST_CASE_FIXTURE(Sdk, "functions that the provider doesn't support are answered without a request") {
  Authorize();
  // In `session`, the provider doesn't support "profile.friends".
  CHECK(sdk.profile()->Friends().Result().success());
  CHECK(sdk.profile()->Get({""}).Result().users.empty());
  CHECK(sdk.viral()->SendInvite({}).Result().errorMessage ==
        "Invite requests not supported for provider  FakeSN");
  std::optional<Permission> granted;
  // The answer must come within the call itself, as no time passes before the check.
  sdk.permission()->Request(Permission::PHOTO, [&](Permission told) { granted = told; });
  CHECK((granted == Permission::NONE));
  CHECK(network.sent.empty());

  // Both properties travel as one number, and the empty id is sent along here, while Get above
  // dropped it. The photo's address comes without a scheme and gets https.
  auto found = sdk.profile()->GetExt({"", "a"}, {UserProperty::NICKNAME, UserProperty::PHOTO});
  CHECK(network.sent.at(0).body() == R"({"properties":5,"ext_ids":["","a"],"application":"7"})");
  network.Take().Answer(200, R"({"profiles":[{"id":1,"photo":"//a/b"},{"id":2}]})");
  CHECK(found.Result().ToString() == "Success : True. 1, 2");
  CHECK(found.Result().users[0].photo.value() == "https://a/b");
}

TEST_CASE_FIXTURE(Sdk, "the request about consent contains the store's currency, if it is known") {
  auto store = std::make_shared<ScriptedStore>(std::make_shared<PaymentCommonComponents>());
  GdprEnabledCheckHelper helper(store);
  // The clock must stand still before the check begins, so that its wait for the store ends only
  // when a case lets time pass.
  TheClock().SetByHand();
  auto check = helper.GdprEnabledCheck(&network, 3, ProviderType::Guest, "phone", {"gems"}, false);
  std::string currency;
  // The text brings its own comma, so the expected body below is right with and without a
  // currency.
  SUBCASE("the store answers") { store->Offer({{"gems", 1}}), currency = R"("cur":"EUR",)"; }
  SUBCASE("the store has no products") { store->Offer({}); }
  // After 11 seconds the helper must have given up on the store and sent the request without a
  // currency.
  SUBCASE("the store doesn't answer") { Pass(11); }
  CHECK(network.sent.at(0).uri().ends_with("/v4/gdpr"));
  CHECK(network.sent[0].body() ==
        R"({"platform":"8","provider":"10","project":"3",)" + currency + R"("client_type":"phone"})");
  network.Take().Answer(200, R"({"gdpr_enabled":true})");
  CHECK((check.Result().success && check.Result().data));
}

}  // namespace

}  // namespace social_sdk
