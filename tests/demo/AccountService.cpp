/*
 * Takes the social SDK through a whole session against fake servers on this machine: consent
 * check, login, authorisation, profile, payload, token renewal and purchase. The order matters, as
 * later steps use the session, the user and the data that earlier ones brought. Answers arrive
 * while frames are played, so the helpers step the frame loop until a result is there. All the
 * while a log is kept, which is searched for secrets at the end.
 */
#include "demo/FakeServers.h"
#include "engine/net/HostMap.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/controls/Controls.h"
#include "libs/http/EngineHttpConnection.h"
#include "libs/logging/EngineConsoleLogger.h"
#include "libs/utils/ITickProvider.h"
#include "social_sdk/KinswaySDK.h"
#include "social_sdk/api/IPayloadSerializer.h"
#include "social_sdk/session/AccessTokens.h"
#include "social_sdk/session/GdprEnabledCheckHelper.h"
#include "social_sdk/session/PushRegistrarExtension.h"
#include "social_sdk/session/Session.h"
#include "social_sdk/social/ProfileController.h"
#include "tests/engine/net/Waiting.h"
#include "tests/social_sdk/Scripted.h"

namespace social_sdk {

namespace {

template <class Ready>
void PlayUntil(Ready ready) {
  // The comma runs a frame before each look at the condition and drops the frame's own result.
  RunUntil([&] { return TheFrameLoop().Step(0), ready(); });
}

template <class T>
T Await(IBrambleTask<T> task) {
  PlayUntil([&] { return !task.isPending(); });
  return task.Result();
}

TEST_CASE("The social SDK works with the fake servers, and no log shows a secret") {
  SimpleTickProvider ticks;
  demo::FakeServers town(ticks);
  // Sends every host name to the fake servers, so this must come before the first request.
  TheHostMap().Set("*", town.address());
  Factory::Register<ScriptedFactory>("FakeSN");
  Factory::Register<ScriptedFactory>("GoogleIABv2");
  // Has to listen before the first request, or an early secret would be missed.
  HeardLog log;
  LogManager::Instance().RegisterLogHandler(std::make_shared<EngineConsoleLogger>());
  http::EngineHttpConnectionWithLogging network;
  KinswaySDK sdk(Platform::ANDROID, &network, nullptr, Distribution::NATIVE, "", false);

  CHECK(Await(GdprEnabledCheckHelper().GdprEnabledCheck(&network, "", {}, false)).success);
  // The push token is given before there is a session; the wait further down checks that the
  // session gets it after the login.
  PushRegistrarExtension::RegisterPushToken(sdk, "SECRET-push", PushTokenType::PUSH_TOKEN_FIREBASE);
  // The innermost call runs first: the login's data is exchanged for the project's authorisation,
  // and the text from that answer then authorises the user.
  ServerAuthorizeResult answer = Await(sdk.LoadAuthForProject(Await(sdk.InitAndLogin(TestLogin()))->data));
  AuthorizeResult result = Await(sdk.Authorize(answer.data["social"]["auth"].ToText(), "SECRET-signature"));
  // The second pair of parentheses makes this one bool, as doctest can't take apart an expression
  // with &&.
  REQUIRE((result.success && !result.paymentDisabled));
  PlayUntil([&] { return sdk.session()->pushToken == "SECRET-push"; });
  CHECK(Await(sdk.profile()->Get({sdk.user()->id, "7"})).users.size() == 1);

  Json payload = Json::Object{{"gift", "a sword"}};
  // Serialize and Deserialize must give back an equal payload, but the result is ready only after
  // some frames.
  auto back = sdk.payloadSerializer()->Deserialize(*sdk.payloadSerializer()->Serialize(payload, 4));
  PlayUntil([&] { return back->isReady(); });
  CHECK((back->result->data == payload));

  std::optional<TokenResponse> renewed;
  TokenRequestExtensions::SendUpdateAccessTokenRequest(
      &network, "SECRET-access", sdk.apiSession(),
      [&](const TokenResponse& response) { renewed = response; });
  PlayUntil([&] { return renewed.has_value(); });
  CHECK(renewed->accessToken == "SECRET-access");

  sdk.SetDev(true);
  std::optional<PaymentResponse> bought;
  sdk.payment()->Buy({.amount = 1,
                      .currency = "USD",
                      .productId = "gems",
                      .onComplete = [&](const PaymentResponse& response) { bought = response; }});
  // No frame passes between Buy and this line, so Buy must have built the button at once.
  SceneObject::FindByName("Emulate success")->Get<Button>()->Click();
  PlayUntil([&] { return bought.has_value(); });
  CHECK((bought->status == PaymentResponseStatus::SUCCESS));

  demo::AccountService fullDisk;
  // Returning false stands for a purchase that couldn't be stored. The servers must then answer
  // the payment with result 0, and not report it as done.
  fullDisk.onPaid = [](const Json&) { return false; };
  auto ask = [&](const char* what, const char* body) {
    return *fullDisk.Answer({.target = what, .body = body});
  };
  ask("/api/payment/create", R"({"data": {"product_id": "gems"}})");
  CHECK(ask("/payment/update/1", R"({"fake": "1"})")["result"] == Json(0));

  // Shows that requests do reach the log; without this, finding no secret would prove nothing.
  CHECK(log.Has("/v3/auth POST"));
  // Push token, signature and access token all contain "SECRET", so one search covers them. The
  // other two values are made during the run.
  for (const std::string& secret : {std::string("SECRET"), sdk.requestAuth(), sdk.session()->id})
    CHECK_FALSE(log.Has(secret));
}

}  // namespace

}  // namespace social_sdk
