/*
 * Remembers the newest push token for the whole process and sends it to the backend once the
 * player is logged in. RegisterPushToken stores the token and tries to send it; before the login,
 * UpdatePushToken skips the sending. FinalizePushTokenOnAuthSuccess then compares the stored token
 * with the session's and sends it if they differ.
 */
#include "social_sdk/session/PushRegistrarExtension.h"

#include "libs/base/ResettableSingleton.h"
#include "social_sdk/api/HttpExtentions.h"
#include "social_sdk/common/KinswayConstants.h"
#include "social_sdk/common/Log.h"
#include "social_sdk/session/Session.h"

namespace social_sdk {

namespace {

struct PushToken {
  std::string value;
  PushTokenType type;
};
std::optional<PushToken>& LastToken() { return ResettableSingleton<std::optional<PushToken>>(); }

IBrambleTask<> UpdatePushToken(IKinswaySDK& anySdk, CancellationToken cancellation) {
  std::string token = LastToken() ? LastToken()->value : "";
  // The log shows only whether there is a token, never its text.
  auto trace = [&](const char* what) {
    Log::Trace("UpdatePushToken({0}) {1}", token.empty() ? "" : "***", what);
  };
  if (token.empty()) co_return trace("skip... token is null");
  auto* sdk = dynamic_cast<IKinswaySDKInner*>(&anySdk);
  if (!sdk)
    throw ArgumentError("UpdatePushToken(sdk) is not of type KinswaySDK. Dont know what to do.", "sdk");
  if (!sdk->authorizedSuccess())
    co_return trace(
        "skip... (token will be added to InitAndLoginResult.Data for further remote authorization)");
  // This copy keeps the session alive during the request, and makes sure that the token is noted
  // in the session for which it was sent.
  std::shared_ptr<Session> session = sdk->session();
  if (token == session->pushToken) co_return trace("skip... (tokens are equal no need to update)");

  trace("- sending...");
  ApiRequest request(sdk->apiSession(), KinswayConstants::ApiRequests::PUSH_TOKEN_CHANGED,
                     PushRegistrarExtension::GetRawPushData());
  ApiResponseBase answer =
      co_await HttpExtentions::RegisterRequest(sdk->httpManager(), request, cancellation);
  // The error message may repeat the token, so it is masked before logging.
  if (answer.error)
    co_return Log::Error("UpdatePushToken - Error on sending token: " +
                         ReplaceAll(answer.error->message, token, "***"));
  // Set only after a success. After a failure the session keeps its old value, so
  // FinalizePushTokenOnAuthSuccess still sees a difference.
  session->pushToken = token;
  Log::Trace("UpdatePushToken - Token was sent successfully!");
}

}  // namespace

IBrambleTask<> PushRegistrarExtension::RegisterPushToken(IKinswaySDK& sdk, std::string token,
                                                         PushTokenType type, CancellationToken cancellation) {
  if (LastToken() && LastToken()->value == token)
    co_return Log::Trace("Value equals to the last sent push token");
  // Stored before the sending, because GetRawPushData reads the token from here.
  LastToken() = {token, type};
  co_await UpdatePushToken(sdk, cancellation);
}

void PushRegistrarExtension::FinalizePushTokenOnAuthSuccess(IKinswaySDKInner& sdk) {
  // The task isn't awaited, so the caller goes on while the token is being sent.
  if (LastToken() && LastToken()->value != sdk.session()->pushToken) UpdatePushToken(sdk, {});
}

Json PushRegistrarExtension::GetRawPushData() {
  if (!LastToken()) return {};
  // The type is sent as its number: 2 for PUSH_TOKEN_APN, 3 for PUSH_TOKEN_FIREBASE.
  return Json::Object{{"push_token", LastToken()->value}, {"push_token_type", int32_t(LastToken()->type)}};
}

}  // namespace social_sdk
