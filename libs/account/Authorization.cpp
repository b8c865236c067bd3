#include "libs/account/BrambleExternalComponentsHelper.h"
#include "libs/account/BrambleHelper.h"
#include "libs/account/BrambleLocale.h"
#include "libs/account/BrambleManager.h"
#include "libs/account/BrambleReferrer.h"
#include "libs/account/BrambleResultConverter.h"
#include "libs/account/BrambleServerData.h"
#include "libs/account/consent/BrambleGdprHelper.h"
#include "libs/account/payment/BramblePaymentManager.h"
#include "libs/http/IBrambleHttpConnection.h"
#include "libs/utils/JsonSerializer.h"
#include "social_sdk/KinswaySDK.h"
#include "social_sdk/device/DeviceHelper.h"

namespace account {

using social_sdk::InitAndLoginParams;
using social_sdk::InitAndLoginResultPtr;
using social_sdk::ProviderType;
using social_sdk::ServerAuthorizeResult;
using social_sdk::Tools;
using Converter = BrambleResultConverter;

namespace {

constexpr char notSetUp[] = "BrambleManager was not setup. Create new instance or call Setup() first.";

// A social network's short name in the login page's address on `StandaloneHost`. Empty for others.
std::string_view CodeOfNetwork(ProviderType provider) {
  using enum ProviderType;
  return provider == Vkontakte       ? "vk"
         : provider == Odnoklassniki ? "ok"
         : provider == MyWorld       ? "mw"
         : provider == Facebook      ? "fb"
                                     : "";
}

Json ProjectExtraOf(const InitAndLoginParams& authParams) {
  Json::Object extra = authParams.extraProjectData.members();
  Json::Object related = authParams.extraProjectData["bramble_related"].members();
  if (BrambleGdprHelper::IsGdprAccepted()) related.Set("gdpr_accepted", 1);
  if (authParams.cancelGdprRemoval) related.Set("cancel_removal", 1);
  if (extra.Remove("webgl")) related.Set("webgl", authParams.extraProjectData["webgl"]);
  if (!related.empty()) extra.Set("bramble_related", related);
  return extra;
}

// Some servers send the key "ostrel" instead of "project". Moves its value to "project".
void OstrelServerJsonWorkAround(Json& serverData) {
  Json project = serverData["ostrel"];
  if (IsNullOrEmpty(project)) return;
  BrambleHelper::Merge(project, serverData["project"]);
  serverData.Member("project") = project;
  serverData.membersToChange().Remove("ostrel");
}

}  // namespace

IBrambleTask<BrambleAuthorizeResult> BrambleManager::AuthorizeWithLogin(LoginParams authParams,
                                                                        CancellationToken token) {
  return AuthorizeWithLoginInner(std::move(authParams), std::move(token), false);
}

IBrambleTask<BrambleAuthorizeResult> BrambleManager::AuthorizeWithLoginInner(LoginParams authParams,
                                                                             CancellationToken token,
                                                                             bool secondAttempt) {
  if (!authParams) throw ArgumentMissingError("authParams");
  BrambleHelper::Log(Format("AuthorizeWithLogin; with providerParams. Provider={0}{1}", authParams->provider,
                            secondAttempt ? "; 2nd attempt..." : ""));
  if (auto refusal = Refusal(notSetUp)) co_return *refusal;
  if (co_await NeedsConsent(authParams->provider, token))
    co_return Converter::ConvertNeedGdprToBrambleAuthResult();
  if (auto refusal = Refusal(notSetUp))
    co_return *refusal;  // Destroy may have been called while NeedsConsent ran
  if (!secondAttempt) token = StartAuthChain(token);

  InitAndLoginResultPtr login = co_await InitAndLogin(_kinsway, authParams, token);
  if (!login->success) co_return Converter::ConvertLoginFailToBrambleAuthResult(*login);
  ServerAuthorizeResult answer = co_await ServerAuthorize(login->data, authParams, token);
  token.ThrowIfCancelled();
  if (answer.success) co_return co_await AuthorizeBrambleAndKinswayWithJson(answer.data, token);

  BrambleAuthorizeResult result = Converter::ConvertServerResponseToBrambleAuthResult(answer);
  if (result.ErrorType == BrambleAuthorizeError::GDPRRequired) {
    SetGdprEnabledAndResetAcceptedFlag(authParams->provider);
  } else if (answer.canTryReathorize && !secondAttempt) {
    result = co_await AuthorizeWithLoginInner(authParams, token, true);
    token.ThrowIfCancelled();
  }
  co_return result;
}

IBrambleTask<BrambleAuthorizeResult> BrambleManager::Authorize(Json serverData, CancellationToken token) {
  std::vector<std::string> names;  // only the names are logged, because the values contain secrets
  for (const auto& [name, value] : serverData.members()) names.push_back(name);
  BrambleHelper::Log("Authorize; serverData=" + Join(names, ","));
  if (auto refusal = Refusal(notSetUp)) co_return *refusal;
  co_return co_await AuthorizeBrambleAndKinswayWithJson(std::move(serverData), StartAuthChain(token));
}

IBrambleTask<bool> BrambleManager::NeedsConsent(ProviderType provider, CancellationToken token) const {
  return BrambleGdprHelper::ShouldShowGdprWindow(_initParams.ProjectId, provider, _initParams.ClientType,
                                                 _initParams.Dev, _initParams.MobileParams.PaymentInitSKU,
                                                 _http, std::move(token));
}

void BrambleManager::SetGdprEnabledAndResetAcceptedFlag(ProviderType provider) const {
  BrambleGdprHelper::Storage()->SetGdprEnabled(_initParams.ProjectId, provider, _initParams.ClientType,
                                               _initParams.Dev, true);
  BrambleGdprHelper::SetIsGdprAccepted(false);
  BrambleHelper::Log("GDPR is automatically enabled! Approval is required from user", LogLevel::Warning);
}

IBrambleTask<InitAndLoginResultPtr> BrambleManager::InitAndLogin(SdkPtr kinsway, LoginParams authParams,
                                                                 CancellationToken token) {
  const BrambleManagerInitParams::Mobile& mobile = _initParams.MobileParams;
  authParams->paymentInitSKU = mobile.PaymentInitSKU;
  authParams->shouldUseOldPayment = mobile.ShouldUseOldPayment;
  if (std::string_view code = CodeOfNetwork(authParams->provider);
      !code.empty() && !mobile.StandaloneHost.empty()) {
    http::Uri host(mobile.StandaloneHost);
    host.scheme = "https";
    host.port = 0;
    host.fragment = Format("desktoplogin&sn={0}", code);
    authParams->customDesktopAuthHost = host.ToText();
  }
  InitAndLoginResultPtr result = co_await kinsway->InitAndLogin(authParams, token);
  token.ThrowIfCancelled();
  co_return result;
}

Json BrambleManager::PrepareAuthParamsForServer(const InitAndLoginParams& authParams) const {
  Json::Object params;
  auto addIfAny = [&](const char* key, Json value) {
    if (!IsNullOrEmpty(value)) params.Set(key, std::move(value));
  };
  addIfAny("project_extra", ProjectExtraOf(authParams));
  params.Set("project", _initParams.ProjectId);
  params.Set("provider", int32_t(authParams.provider));
  params.Set("platform", int32_t(_kinsway->platform()));
  params.Set("distr", int32_t(_kinsway->distr()));
  addIfAny("version", _initParams.Version);
  addIfAny("client_type", _kinsway->clientType());
  addIfAny("us_version", _kinsway->apiVersion());
  if (auto locale = _initParams.DeviceLocale ? _initParams.DeviceLocale : BrambleLocaleGetter::Locale())
    addIfAny("locale", BrambleLocaleExtensions::ToBrambleString(*locale));
  if (authParams.forceAuthFailure) params.Set("force_failure", 1);
  return params;
}

Json BrambleManager::AuthBody(const Json& loginData, const InitAndLoginParams& authParams,
                              const char* caller) const {
  if (!loginData.isObject() && !loginData.isNull())
    throw ArgumentError(Format("WTF! {0} got jtokenData as JToken:{1}", caller, Tools::KindName(loginData)),
                        "jtokenData");
  Json body = loginData;
  BrambleHelper::Merge(body, PrepareAuthParamsForServer(authParams));
  return body;
}

IBrambleTask<ServerAuthorizeResult> BrambleManager::ServerAuthorize(Json loginData, LoginParams authParams,
                                                                    CancellationToken token) {
  Json body = AuthBody(loginData, *authParams, "ServerAuthorize");
  if (body["device_id"].isNull()) body.Member("device_id") = social_sdk::DeviceHelper::deviceIdObfuscated();
  if (const std::string& sandbox = _initParams.MobileParams.Sandbox; _initParams.Dev && !sandbox.empty())
    body.Member("dev_host_prefix") = sandbox + "-";
  return _kinsway->LoadAuthForProject(std::move(body), std::move(token));
}

IBrambleTask<BrambleAuthorizeResult> BrambleManager::AuthorizeBrambleAndKinswayWithJson(
    Json serverData, CancellationToken token) {
  if (serverData.isNull())
    co_return BrambleAuthorizeResult{.ErrorMessage = "ServerData is null", .IsUnanswered = true};
  if (!serverData.isObject())
    co_return BrambleAuthorizeResult{.ErrorMessage =
                                         Format("ServerData should be of type Object, but it is {0} instead",
                                                Tools::KindName(serverData))};
  OstrelServerJsonWorkAround(serverData);
  _serverData = BrambleServerData::Read(serverData);
  ReadProject(_serverData->Project);
  if (_initParams.LockDevParameter) _serverData->Dev = _initParams.Dev;
  if (_serverData->Social.Auth.isNull()) throw BrambleException("Got null Auth object!");

  _kinsway->SetDev(_serverData->Dev);
  social_sdk::AuthorizeResult session =
      co_await _kinsway->Authorize(_serverData->Social.Auth.ToText(), "", token);
  token.ThrowIfCancelled();
  BrambleAuthorizeResult result = Converter::ConvertAuthJsonToBrambleAuthResult(session);
  if (!result.Success) co_return result;

  SetEnvironment();
  BrambleExternalComponentsHelper::Init(*this);
  _payment->Init(_serverData, _kinsway.get(), _http.get());
  co_await _referrer->Parse();
  token.ThrowIfCancelled();
  _authorized = true;
  co_return result;
}

void BrambleManager::SetEnvironment() {
  _http->SetEnvironment({.Host = _serverData->Host,
                         .StaticHost = _serverData->StaticHost,
                         .Scheme = UrlScheme(),
                         .Sandbox = BrambleServerDataExtensions::GetSandbox(*_serverData).value_or(""),
                         .ProjectIdent = _kinsway->project() ? _kinsway->project()->ident : "",
                         .BuildVersion = _initParams.Version,
                         .RequestAuth = _kinsway->requestAuth()});
}

}  // namespace account
