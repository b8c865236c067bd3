#include "social_sdk/providers/google/GooglePlayGameServicesProvider.h"

#include "libs/tasks/BrambleTaskCompletionSource.h"
#include "social_sdk/common/Log.h"
#include "social_sdk/providers/CommonControllers.h"

namespace social_sdk {

namespace {

// Whether the player has cancelled the sign-in, or isn't signed in on this device.
bool IsSignedOut(SignInStatus status) {
  using enum SignInStatus;
  return status == Canceled || status == UiSignInRequired || status == NotAuthenticated;
}

}  // namespace

GooglePlayGameServicesProvider::GooglePlayGameServicesProvider(std::shared_ptr<IProviderGateway> gateway)
    : Provider(ProviderType::Google, std::move(gateway)) {
  _permission = std::make_unique<NoPermissionsController>(*this);
}

IBrambleTask<InitAndLoginResultPtr> GooglePlayGameServicesProvider::DoInit(Platform, Json,
                                                                           InitAndLoginParamsPtr) {
  games().InitPlatform(ParamsAs<GooglePlayInitAndLoginParams>());
  co_return InitAndLoginResult::SuccessResult();
}

IBrambleTask<InitAndLoginResultPtr> GooglePlayGameServicesProvider::DoLogin(InitAndLoginResultPtr,
                                                                            CancellationToken token) {
  if (games().IsAuthenticated()) {
    std::string code = co_await RequestCode(token);
    Log::Trace(code.empty() ? "Getting Auth Code failed, will login now via common flow..."
                            : "Got extra quick code!");
    if (!code.empty()) co_return FinalizeLogin(code);
  }
  if (co_await SignIn(SignInInteractivity::NoPrompt, token) == SignInStatus::Success)
    if (std::string code = co_await RequestCode(token); !code.empty()) co_return FinalizeLogin(code);
  if (initParams()->loginType == LoginType::SilentOnly)
    co_return InitAndLoginResult::ErrorResult("Silent login failed for Google - not logged in");

  SignInStatus status = co_await SignIn(SignInInteractivity::CanPromptAlways, token);
  if (status != SignInStatus::Success) {
    auto result = InitAndLoginResult::ErrorResult(Format("Error of Google authorization : {0}", status));
    result->isUnanswered = !IsSignedOut(status);
    co_return result;
  }
  co_return FinalizeLogin(co_await RequestCode(token));
}

IBrambleTask<SignInStatus> GooglePlayGameServicesProvider::SignIn(SignInInteractivity interactivity,
                                                                  CancellationToken token) {
  token.ThrowIfCancelled();
  BrambleTaskCompletionSource<SignInStatus> answer(token);
  games().Authenticate(interactivity, [answer](SignInStatus status) { answer.TrySetValue(status); });
  return answer.ResultTask();
}

IBrambleTask<std::string> GooglePlayGameServicesProvider::RequestCode(CancellationToken token) {
  BrambleTaskCompletionSource<std::string> answer(token);
  games().GetAnotherServerAuthCode(true, [answer](const std::string& code) { answer.TrySetValue(code); });
  return answer.ResultTask();
}

InitAndLoginResultPtr GooglePlayGameServicesProvider::FinalizeLogin(const std::string& code) const {
  if (code.empty()) {
    auto failure = std::make_shared<GooglePlayLoginResult>(
        Result<>::ErrorResult("Error - auth code from Google is empty"));
    failure->isUnanswered = true;  // the player is signed in, so another attempt may get the code
    return failure;
  }
  auto result =
      std::make_shared<GooglePlayLoginResult>(Result<>::SuccessResult(Json::Object{{"code", code}}));
  auto tell = [&](const char* key, const std::string& value) {
    if (!value.empty()) result->data.Member(key) = value;
    return value;
  };
  result->userName = tell("google_name", games().GetUserDisplayName());
  result->userPhotoUrl = tell("google_photo", games().GetUserImageUrl());
  result->userEmail = tell("email", games().GetUserEmail());
  return result;
}

void GooglePlayGameServicesProvider::DoLogout() {
  if (gateway()) games().SignOut();
}

}  // namespace social_sdk
