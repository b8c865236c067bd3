/*
 * Logs in with the device's own Apple sign-in, trying stored data before asking the player. With a
 * stored user id, DoLogin asks the device for that user's credential state, and uses a stored
 * token if the state is Authorized. Otherwise AttemptQuickLogin or SignInWithApple gets a
 * credential, and CredentialSuccessParse turns it into a proof. The stored user id and tokens link
 * one session with the next: the backend's answer can replace or delete the tokens, and a
 * revocation or logout deletes everything.
 */
#include "social_sdk/providers/apple/AppleIDProvider.h"

#include "libs/base/ResettableSingleton.h"
#include "libs/tasks/BrambleTaskCompletionSource.h"
#include "social_sdk/common/Log.h"
#include "social_sdk/device/DeviceHelper.h"
#include "social_sdk/providers/CommonControllers.h"
#include "social_sdk/session/StoredToken.h"

namespace social_sdk {

namespace {

// The functions below read and delete the access token, but save only the user id and the JWT.
constexpr StoredToken storedUserId("AppleUserId"), storedAccessToken("AppleAccessToken"),
    storedJwt("AppleJWTToken");
constexpr char needsThePlayer[] =
    "Cannot login silently; User is authorized, but no stored access_token found. Need Explicit login.";

struct TestMode {
  bool forcePlatformSupported = false;
};

void ForgetAll() {
  for (const StoredToken& stored : {storedUserId, storedAccessToken, storedJwt}) stored.Delete();
}

// A callback for the functions of TheAppleSignIn(). To wait for the answer, await `source.ResultTask()`.
template <class T>
struct Question {
  struct Answer {
    std::optional<T> value;
    AppleError error;
  };
  explicit Question(const CancellationToken& token) : source(token) {}
  void operator()(const std::optional<T>& value, const AppleError& error) const {
    source.TrySetValue(Answer{value, error});
  }

  BrambleTaskCompletionSource<Answer> source;
};

// The code Canceled isn't enough: the device also reports it if no login is stored there.
bool PlayerHasCancelled(const AppleError& error) {
  // The text is put in lower case, so the phrase must be too. Canceled with the description "No
  // credentials available for login" gives false, and AttemptQuickLogin goes on to the full
  // sign-in. Canceled with other text gives true and ends the login.
  return error.code == AppleErrorCode::Canceled &&
         ToLower(error.failureReason + "\n" + error.description).find("no credentials available for login") ==
             std::string::npos;
}

// Logs the error, and returns its text.
std::string CredentialErrorParse(const AppleError& error, bool makeFullRelogin) {
  Log::Trace("AppleIDProvider.CredentialErrorParse(makeFullRelogin=={0})", makeFullRelogin);
  std::string text = Format(
      "code:{0}; domain:{1}; description:{2}; reason:{3}; recoverySuggestion:{4}; recoveryOptions:{5}{6}",
      int32_t(error.code), error.domain, error.description, error.failureReason, error.recoverySuggestion,
      error.recoveryOptions.empty() ? "null" : Join(error.recoveryOptions, "|"),
      makeFullRelogin ? "\nWill do full relogin" : "");
  Log::Warning("Sign in with Apple failed: " + text);
  return text;
}

// Returns null when no token is stored.
InitAndLoginResultPtr AttemptCachedLogin(const std::string& appleUid) {
  std::string jwt = storedJwt.Load(), accessToken = storedAccessToken.Load();
  if (jwt.empty() && accessToken.empty()) return nullptr;
  Log::Trace("AppleIDProvider.AttemptCachedLogin...");
  // The JWT is preferred and is enough alone. The access token is sent with the user id and the
  // device id beside it.
  if (!jwt.empty()) return InitAndLoginResult::SuccessResult(Json::Object{{"token", jwt}});
  return InitAndLoginResult::SuccessResult(
      Json::Object{{"access_token", accessToken},
                   {"apple_uid", appleUid},
                   {"apple_device_id", DeviceHelper::deviceIdObfuscated()}});
}

}  // namespace

AppleIDProvider::AppleIDProvider(std::shared_ptr<AppleIDGateway> gateway)
    : Provider(ProviderType::AppleID, std::move(gateway)) {
  _permission = std::make_unique<PermissionProviderControllerDefault>(*this);
}

bool& AppleIDProvider::PlayTestModeForcePlatformSupported() {
  return ResettableSingleton<TestMode>().forcePlatformSupported;
}

AppleIDProvider::Step AppleIDProvider::DoInit(Platform, Json, InitAndLoginParamsPtr) {
  if (!PlayTestModeForcePlatformSupported() && !AppleIDProviderInitAndLoginParams::IsCurrentDeviceSupported())
    co_return InitAndLoginResult::ErrorResult(
        "Apple ID is not supported for current device/platform. Check it with "
        "\"AppleIDProviderInitAndLoginParams.IsCurrentDeviceSupported\" in advance.");
  TheAppleSignIn().onRevoked.Add(this, &AppleIDProvider::OnRevoked);
  co_return InitAndLoginResult::SuccessResult();
}

// The stored login is deleted whether or not the player is logged in. The login state itself
// doesn't change here, so loggedIn() is still true when the callback starts.
void AppleIDProvider::OnRevoked(const std::string& text) {
  Log::Trace("AppleIDProvider: Received revoked callback " + text);
  ForgetAll();
  if (!loggedIn())
    return Log::Trace(
        "AppleIDProvider: not logged in, so will not call _initAndLoginParams.CredentialsRevokedCallback");
  // A cast that can give null is used instead of ParamsAs, so parameters of another type skip the
  // callback and don't throw.
  if (auto params = std::dynamic_pointer_cast<AppleIDProviderInitAndLoginParams>(initParams()))
    params->credentialsRevokedCallback(text);
}

AppleIDProvider::Step AppleIDProvider::DoLogin(InitAndLoginResultPtr, CancellationToken token) {
  if (std::string userId = storedUserId.Load(); !userId.empty()) {
    Log::Trace("AppleIDProvider: we have an Apple User Id available, get the credential status for it");
    return CheckCredentialStatusForUserId(userId, token);
  }
  Log::Trace("AppleIDProvider: we do not have an stored Apple User Id, attempt a quick login");
  return AttemptQuickLogin(token);
}

// The id is passed by value because this is a coroutine: DoLogin returns the task without awaiting
// it, so its local `userId` can be gone before the device answers.
AppleIDProvider::Step AppleIDProvider::CheckCredentialStatusForUserId(std::string appleUserId,
                                                                      CancellationToken token) {
  Question<AppleCredentialState> question(token);
  TheAppleSignIn().GetCredentialState(appleUserId, question);
  auto answer = co_await question.source.ResultTask();
  // A failed query says nothing about the user, so the stored id and tokens are kept while the
  // player signs in again.
  if (!answer.value) {
    Log::Trace(
        "AppleIDProvider.CheckCredentialStatusForUserId:Error while trying to get credential state {0} {1}",
        answer.error.code, answer.error.description);
    co_return co_await SignInWithApple(token);
  }
  switch (AppleCredentialState state = *answer.value) {
    case AppleCredentialState::Authorized:
      Log::Trace("AppleIDProvider.CheckCredentialStatusForUserId: state={0}. login with that user id", state);
      // This is the only path on which SilentOnly can succeed, since AttemptQuickLogin and
      // SignInWithApple both refuse it.
      if (InitAndLoginResultPtr cached = AttemptCachedLogin(appleUserId)) co_return cached;
      co_return co_await AttemptQuickLogin(token);
    case AppleCredentialState::Revoked:
    case AppleCredentialState::NotFound:
    case AppleCredentialState::Transferred:
      Log::Trace(
          "AppleIDProvider.CheckCredentialStatusForUserId: state={0}. Discard previous apple user id and "
          "SignInWithApple()",
          state);
      // Deleted before the sign-in, so that if it fails, the next login doesn't ask about the old
      // id again.
      ForgetAll();
      co_return co_await SignInWithApple(token);
  }
  throw OutOfRangeError("state");
}

AppleIDProvider::Step AppleIDProvider::AttemptQuickLogin(CancellationToken token) {
  if (initParams()->loginType == LoginType::SilentOnly)
    co_return InitAndLoginResult::ErrorResult(needsThePlayer);
  Log::Trace("AppleIDProvider.AttemptQuickLogin...");
  Question<AppleCredential> question(token);
  TheAppleSignIn().QuickLogin(question);
  auto answer = co_await question.source.ResultTask();
  if (answer.value) co_return CredentialSuccessParse(*answer.value);
  bool makeFullRelogin = !PlayerHasCancelled(answer.error);
  std::string error = CredentialErrorParse(answer.error, makeFullRelogin);
  if (!makeFullRelogin) co_return InitAndLoginResult::ErrorResult(error);
  co_return co_await SignInWithApple(token);
}

AppleIDProvider::Step AppleIDProvider::SignInWithApple(CancellationToken token) {
  if (initParams()->loginType == LoginType::SilentOnly)
    co_return InitAndLoginResult::ErrorResult(needsThePlayer);
  Log::Trace("AppleIDProvider.SignInWithApple...");
  Question<AppleCredential> question(token);
  // QuickLogin takes no options, so this is the only request that asks for the name or email.
  TheAppleSignIn().Login(ParamsAs<AppleIDProviderInitAndLoginParams>().loginOptions, question);
  auto answer = co_await question.source.ResultTask();
  co_return answer.value ? CredentialSuccessParse(*answer.value)
                         : InitAndLoginResult::ErrorResult(CredentialErrorParse(answer.error, false));
}

// The gateway's fields and a non-empty user id are stored before the checks, so they remain even
// if the credential is refused. An identity token is required; the authorization code may be
// empty, and is then left out of the proof.
InitAndLoginResultPtr AppleIDProvider::CredentialSuccessParse(const AppleCredential& credential) {
  Log::Trace("AppleIDProvider.CredentialSuccessParse");
  GatewayAs<AppleIDGateway>().lastLoggedInUserId = credential.user;
  GatewayAs<AppleIDGateway>().lastLoggedInCredential = credential;
  if (!credential.user.empty()) storedUserId.Save(credential.user);
  if (!credential.isAppleId)
    return InitAndLoginResult::ErrorResult("extended credentials bad type: PasswordCredential");
  if (credential.identityToken.empty())
    return InitAndLoginResult::ErrorResult("extended credentials AuthorizationCode & JWT == null");
  Json::Object proof{
      {"code", credential.authorizationCode},        {"token", credential.identityToken},
      {"apple_id_email", credential.email},          {"apple_id_family_name", credential.familyName},
      {"apple_id_given_name", credential.givenName}, {"apple_id_nickname", credential.nickname}};
  // Apple gives the name and email only on the first sign-in to an app, so later proofs often have
  // just the code and the token.
  proof.RemoveIf([](const auto& entry) { return entry.value.AsText().empty(); });
  return InitAndLoginResult::SuccessResult(proof);
}

// AttemptCachedLogin prefers the stored JWT, so the access token is no longer needed. Without a
// token in the data, the stored ones stay.
void AppleIDProvider::DoKinswayAuthorizedWithSuccess() {
  const std::string& token = data()["token"].AsText();
  if (token.empty()) return;
  storedJwt.Save(token);
  storedAccessToken.Delete();
}

ProviderAuthFeedBack AppleIDProvider::DoKinswayAuthorizedWithError(const ApiError&) {
  // A stored token may be what the backend rejected, so the tokens are deleted and a retry is
  // allowed. If the retry is rejected too, no token is stored any more and the answer is empty,
  // which ends the retries. The user id is kept, so the next login still checks its state.
  if (storedAccessToken.Load().empty() && storedJwt.Load().empty()) return {};
  storedAccessToken.Delete();
  storedJwt.Delete();
  return {.canTryReauthorize = true};
}

// The user id goes as well, so the next DoLogin starts with AttemptQuickLogin.
void AppleIDProvider::DoLogout() { ForgetAll(); }

}  // namespace social_sdk
