#include "libs/account/BrambleConstants.h"
#include "libs/account/BrambleHelper.h"
#include "libs/account/BrambleManager.h"
#include "libs/account/BrambleResultConverter.h"
#include "libs/account/BrambleServerData.h"
#include "libs/account/HarrowfenOAuthController.h"
#include "libs/http/IBrambleHttpConnection.h"
#include "libs/logging/WithoutSecrets.h"
#include "social_sdk/KinswaySDK.h"

namespace account {

using social_sdk::Platform;
using social_sdk::ProviderType;
using social_sdk::Tools;
using Converter = BrambleResultConverter;
using Instructions = BrambleMergeSuccessInstructions;

namespace {

constexpr char notSetUp[] = "BrambleManager need to be setup. Create new instance or call Setup() first.";

// The body of a merge request. Takes "project_extra" out of `login`, because the backend expects its values
// elsewhere in the body.
Json MergeBody(Json login, const std::string& requestAuth, bool forceConflict) {
  Json::Object body;
  if (Json extra = login["project_extra"]; !extra.isNull()) {
    const Json related = extra["bramble_related"];
    extra.membersToChange().Remove("bramble_related");
    body.Set("merge_extra_data", extra);
    for (const char* key : {"cancel_removal", "webgl"})
      if (related.members().Contains(key)) body.Set(key, related[key]);
    if (related.members().Contains("gdpr_accepted")) body.Set("gdpr", 1);
    login.membersToChange().Remove("project_extra");
  }
  body.Set("auth_params", Json::Array{login});
  body.Set("request_auth", requestAuth);
  if (forceConflict) body.Set("conflict", 1);
  return body;
}

BrambleAuthorizeResult ReadMergeError(const Json& error) {
  BrambleAuthorizeResult result{.ErrorType = BrambleAuthorizeError::ServerAuthError,
                                .ErrorMessage = "Merge error description: " +
                                                (Tools::JsonHasValues(error) ? WithoutSecrets(error.ToText())
                                                                             : Tools::PlainText(error))};
  if (!error.isObject()) return result;
  auto details = std::make_shared<BrambleMergeJsonError>();
  BrambleHelper::Populate<social_sdk::ApiError>(error, *details);
  if (details->code == BrambleConstants::Http::ErrorCodes::ERR_MERGE_GDPR_REQUIRED)
    return Converter::ConvertNeedGdprToBrambleAuthResult();
  if (!details->message.empty()) result.ErrorMessage = details->message;
  result.ErrorData = details;
  return result;
}

BrambleMergeResult ReadMergeAnswer(const Json& answer, const std::string& requestAuth) {
  std::string outcome = Tools::PlainText(answer["merge_result"]);
  if (outcome == "error") return ReadMergeError(answer["error"]);
  BrambleMergeResult result({.Success = true});
  if (outcome == "auth" || outcome == "success") {
    result.ReauthorizeData = answer["auth_response"];
    if (!result.ReauthorizeData.isNull()) result.SuccessInstructions = Instructions::Reauthorize;
  } else if (outcome == "conflict") {
    result.SuccessInstructions = Instructions::ResolveConflict;
    for (const auto& [userId, data] : answer["userlist"].members())
      result.ResolutionVariants.push_back({.UserId = userId,
                                           .Data = data,
                                           .AuthParams = answer["auth_params"],
                                           .PrevRequestAuth = requestAuth});
  } else if (outcome != "do_nothing") {
    throw NotSupportedError("Don't know the merge result = " + outcome);
  }
  return result;
}

// Tells the login provider that the backend has accepted the login. Some store their token only then.
void AuthorizeAside(std::shared_ptr<social_sdk::KinswaySDK> kinsway, Json session) {
  if (Tools::JsonHasValues(session["payment_services"])) session.membersToChange().Remove("payment_services");
  // The callback keeps the SDK alive until it has been called.
  kinsway->Authorize(session.ToText(), "", [kinsway](const social_sdk::AuthorizeResult& result) {
    if (!result.success)
      BrambleHelper::Log(
          "Authorize finished with exception. It wont affect the application flow, but Please investigate "
          "it! "
          "Exception:\n" +
          WithoutSecrets(result.errorMessage));
  });
}

}  // namespace

IBrambleTask<BrambleMergeResult> BrambleManager::MergeWithLogin(LoginParams authParams,
                                                                CancellationToken token) {
  if (!authParams) throw ArgumentMissingError("authParams");
  BrambleHelper::Log("MergeWithLogin(); Provider=" + NameOf(authParams->provider));
  if (auto refusal = Refusal(notSetUp)) co_return *refusal;
  if (_authorized && co_await NeedsConsent(authParams->provider, token))
    co_return Converter::ConvertNeedGdprToBrambleAuthResult();
  if (!_authorized)  // never logged in, or logged out while NeedsConsent ran
    co_return LoginFailure(
        "In order to merge, you need to be previously authorized. Please make first authorization "
        "(Bramble.AuthorizeWithLogin and then Bramble.MergeWithLogin. You can check for Authorization status "
        "with Bramble.Authorized property.");

  BrambleHelper::Log("StartMergeChain();");
  token = _mergeChain.Start(token);
  if (ProviderType current = _kinsway->provider()->id(); current == authParams->provider)
    co_return BrambleAuthorizeResult{
        .ErrorType = BrambleAuthorizeError::LocalMergeSameProviderError,
        .ErrorMessage =
            Format("Cannot merge and login the same provider ( prev provider ={0}, new provider={1}", current,
                   authParams->provider)};

  BrambleHelper::Log("Creating(cloning) temp _merging Kinsway object...");
  _mergingKinsway = _kinsway->Clone();
  BrambleMergeResult result =
      co_await MergeWithLoginInner(_mergingKinsway, _kinsway->requestAuth(), authParams, token, false);
  EndMergeUnlessConflict(result);
  co_return result;
}

IBrambleTask<BrambleMergeResult> BrambleManager::MergeWithLoginInner(SdkPtr kinsway, std::string requestAuth,
                                                                     LoginParams params,
                                                                     CancellationToken token,
                                                                     bool secondAttempt) {
  if (_initParams.platform == Platform::CANVAS || _initParams.platform == Platform::EXTCANVAS)
    params->customCanvasOAuthController = std::make_shared<HarrowfenOAuthController>();
  params->doNotEarlyInitPaymentProviders = true;
  social_sdk::InitAndLoginResultPtr login = co_await InitAndLogin(kinsway, params, token);
  if (!login->success) co_return Converter::ConvertLoginFailToBrambleAuthResult(*login);

  Json body = MergeBody(AuthBody(login->data, *params, "ResolveMerge"), requestAuth, params->forceMergeError);
  BrambleMergeResult result = co_await GetMergeServerResponse(kinsway, body, token, params->provider);
  token.ThrowIfCancelled();
  if (result.Success || secondAttempt) co_return result;

  BrambleHelper::Log("Error while requesting merge: " + WithoutSecrets(result.ErrorMessage));
  if (!kinsway->provider()) {
    BrambleHelper::Log("Provider is null. Returning");
  } else if (result.ErrorType == BrambleAuthorizeError::ServerAuthError &&
             kinsway->provider()
                 ->KinswayAuthorizedWithError(social_sdk::ApiError::FromMessage(result.ErrorMessage))
                 .canTryReauthorize) {
    BrambleHelper::Log("Second authorization attempt is requested");
    result = co_await MergeWithLoginInner(kinsway, requestAuth, params, token, true);
    token.ThrowIfCancelled();
  }
  co_return result;
}

IBrambleTask<BrambleMergeResult> BrambleManager::ResolveMerge(MergeConflictResolutionVariant mergeParams,
                                                              CancellationToken token) {
  BrambleHelper::Log("ResolveMerge; mergeParams=MergeConflictResolutionVariant: userId=" +
                     mergeParams.UserId);
  if (auto refusal = Refusal(notSetUp)) co_return *refusal;
  if (!_mergingKinsway)
    co_return LoginFailure(
        "DestroyMergingKinsway was called. You cannot call ResolveMerge any more. Initiate merge process "
        "again "
        "by calling MergeWithLogin");
  Json::Object body{{"mainacc", mergeParams.UserId},
                    {"request_auth", mergeParams.PrevRequestAuth},
                    {"auth_params", mergeParams.AuthParams}};
  if (!mergeParams.ExtraProjectData.isNull()) body.Set("merge_extra_data", mergeParams.ExtraProjectData);
  BrambleMergeResult result = co_await GetMergeServerResponse(_mergingKinsway, body, token, std::nullopt);
  EndMergeUnlessConflict(result);
  co_return result;
}

IBrambleTask<BrambleMergeResult> BrambleManager::GetMergeServerResponse(
    SdkPtr kinsway, Json data, CancellationToken token, std::optional<ProviderType> provider) {
  std::string url = UrlScheme() + "://" + _serverData->Host + BrambleConstants::ApiRequests::MERGE;
  social_sdk::ServerAuthorizeResult answer =
      Converter::ParseProjectServerResponse(co_await _http->RegisterRequestJson(url, data.ToText(), token));
  BrambleHelper::Log(answer.success ? "ServerAuthorize succeeded" : "ServerAuthorize failed");
  if (!answer.success) {
    BrambleAuthorizeResult refusal = Converter::ConvertServerResponseToBrambleAuthResult(answer);
    if (provider && refusal.ErrorType == BrambleAuthorizeError::GDPRRequired)
      SetGdprEnabledAndResetAcceptedFlag(*provider);
    co_return refusal;
  }
  BrambleMergeResult result = ReadMergeAnswer(answer.data, data["request_auth"].AsText());
  if (answer.data["us_auth_response"].isObject()) AuthorizeAside(kinsway, answer.data["us_auth_response"]);
  if (answer.data["user"].isObject()) TakeMergedUser(answer.data["user"]);
  co_return result;
}

void BrambleManager::TakeMergedUser(const Json& user) {
  if (std::shared_ptr<social_sdk::User> own = _kinsway->user()) {
    Tools::JSONPopulate(user.ToText(), *own);
    own->OnDeserialized();
  }
  if (_serverData->Social.User) BrambleServerDataExtensions::Deserialize(*_serverData->Social.User, user);
}

void BrambleManager::EndMergeUnlessConflict(const BrambleMergeResult& result) {
  if (result.SuccessInstructions != Instructions::ResolveConflict)
    DestroyMergingKinsway("We've got non-conflict merge result. Now we can release temp_kinsway.");
}

void BrambleManager::DestroyMergingKinsway(std::string_view logReason) {
  if (std::exchange(_mergingKinsway, nullptr))
    BrambleHelper::Log(
        Format("Destroying temp _mergingKinsway object{0}{1}", logReason.empty() ? "" : ": ", logReason));
}

}  // namespace account
