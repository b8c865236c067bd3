/*
 * Takes a player from a provider's login to a running session. InitAndLogin creates a provider and
 * lets it log the player in, LoadAuthForProject posts JSON to the backend and sorts its errors,
 * and Authorize parses a session from text, takes the provider and the payment provider from it
 * and initialises both. What belongs to one login lies in `_login`, which Reset empties early in
 * InitAndLogin and Authorize. A co_await can give up control, so another login may replace
 * `_login` meanwhile: what is needed afterwards is held in local pointers or checked again.
 */
#include "social_sdk/KinswaySDK.h"

#include "social_sdk/api/HttpExtentions.h"
#include "social_sdk/api/PayloadSerializer.h"
#include "social_sdk/common/KinswaySettings.h"
#include "social_sdk/common/Log.h"
#include "social_sdk/providers/Factory.h"
#include "social_sdk/session/PushRegistrarExtension.h"
#include "social_sdk/session/Session.h"
#include "social_sdk/social/FeaturesExtensions.h"
#include "social_sdk/social/ProfileController.h"
#include "social_sdk/social/SDKControllers.h"
#include "social_sdk/web/JSBridge.h"

namespace social_sdk {

namespace {

std::string OutcomeText(const Result<>& result) {
  return result.success ? "True" : "False, Error: " + WithoutSecrets(result.errorMessage);
}

// Empty both for an answer without an error and for one that can't be cast, so LoadAuthForProject
// treats the two alike.
std::optional<ApiError> ErrorIn(const Json& answer) {
  try {
    return Tools::JSONDeserialize<ApiResponseBase>(answer).error;
  } catch (const JsonError&) {
    Log::Error("Unable to cast response to ApiResponseBase");
    return std::nullopt;
  }
}

}  // namespace

IBrambleTask<InitAndLoginResultPtr> KinswaySDK::InitController::InitProvider(
    bool withServerDataAuth, Platform platform, std::shared_ptr<ISocialProviderInner> provider,
    InitAndLoginParamsPtr initParams, Json applicationData, CancellationToken token) {
  if (!provider) throw ArgumentMissingError("provider");
  ProviderType type = provider->id();
  Log::Trace("InitController.InitProvider() Start Init and Login for Provider:{0}", type);
  // Serves twice: as the model for the type check, and as the parameters if the caller gave none.
  InitAndLoginParamsPtr expected = Factory::CreateProviderInitParams(type, LoginType::Common);
  // The class names must be equal, so parameters of a derived class are refused too. The caller
  // gets a failed result here, not an exception as for a missing provider.
  if (initParams && FullClassName(*initParams) != FullClassName(*expected)) {
    std::string error = Format("InitController.InitProvider: Use initParams with type {0} instead of {1}",
                               ClassName(*expected), ClassName(*initParams));
    Log::Error(error);
    Log::Trace("InitController.InitProvider() Finished:{0}", type);
    co_return InitAndLoginResult::ErrorResult(error);
  }

  // Init gets no token, so a cancellation can take effect in Login at the earliest. If Init fails,
  // Login isn't tried.
  InitAndLoginResultPtr result =
      co_await provider->Init(platform, applicationData, initParams ? initParams : expected);
  if (!result->success) co_return result;
  // Authorize passes true and accepts an existing login. InitAndLogin passes false, so there Login
  // runs even if the provider reports that it is logged in.
  if (withServerDataAuth && provider->loggedIn()) {
    Log::Trace("InitController.InitProvider() Finished Login (success:was already logged in) for {0}", type);
    co_return provider->lastLoginResult();
  }
  result = co_await provider->Login(token);
  Log::Trace("InitController.InitProvider() Finished Login. Provider:{0}, Success: {1}", type,
             OutcomeText(*result));
  co_return result;
}

IBrambleTask<Result<>> KinswaySDK::InitController::InitPayment(std::shared_ptr<IPaymentProviderInner> payment,
                                                               PaymentInitParams initParams) {
  // This trace runs before the null check, so it has to cope with a null `payment` itself.
  Log::Trace("InitController.InitPayment() PaymentProvider:{0}", payment ? NameOf(payment->provider()) : "");
  if (!payment) throw ArgumentError("InitPayment was given null payment parameter!", "payment");
  Result<> result = co_await payment->Init(initParams);
  Log::Trace("InitController.InitPayment() Finished. Provider: {0}, Success: {1}", payment->provider(),
             OutcomeText(result));
  co_return result;
}

KinswaySDK::KinswaySDK(Platform platform, Ref<IHttpManager> httpManager,
                       std::shared_ptr<IKinswayLogger> logger, Distribution distr, std::string clientType,
                       bool dev, std::string sandbox)
    : _httpManager(std::move(httpManager)),
      _distr(distr),
      _apiSession(std::make_shared<ApiRequestSession>(ApiRequestSession{.sandbox = std::move(sandbox)})),
      _applicationConfig(std::make_shared<ApplicationConfig>(
          ApplicationConfig{.clientType = std::move(clientType), .platform = platform})),
      _payloadSerializer(std::make_shared<PayloadSerializer>(_httpManager, _apiSession)) {
  // Comes first, so that the check of the platform already uses this logger.
  Log::SetLogger(std::move(logger));
  Log::Assert(platform != Platform::UNKNOWN, "Unknown platform!");
  // These calls also change settings outside this object, so with several SDKs the one constructed
  // last decides them, a clone included.
  SetDev(dev);
  JSBridge::SetDebugLog(dev);
  Factory::UpdateCache(dev);
}

// Goes through the constructor with the present values: if CheckPlatform has changed CANVAS to
// DESKTOP, the clone starts with DESKTOP. The HTTP manager is shared, the request session is a new
// one.
std::unique_ptr<KinswaySDK> KinswaySDK::Clone() const {
  return std::make_unique<KinswaySDK>(platform(), _httpManager, Log::logger(), _distr, clientType(), dev());
}

std::string_view KinswaySDK::apiVersion() const { return KinswayConstants::Versions::ApiVersion; }
std::shared_ptr<IPayloadSerializer> KinswaySDK::payloadSerializer() const { return _payloadSerializer; }
std::string KinswaySDK::requestAuth() const { return _session ? _session->requestAuth : ""; }

void KinswaySDK::SetRequestAuth(std::string requestAuth) {
  if (_session) _session->requestAuth = std::move(requestAuth);
}

// A login that InitAndLogin has already begun works with its own request session, which keeps the
// old flag.
void KinswaySDK::SetDev(bool dev) {
  KinswaySettings::SetIsDev(dev);
  _apiSession->isDev = dev;
}

// `session` is a parameter because InitAndLogin passes a fresh request session and Authorize
// passes `_apiSession`. The serializer is the same in both cases and was built with `_apiSession`.
ProviderComponentsPtr KinswaySDK::NewProviderComponents(ApiRequestSessionPtr session) const {
  return std::make_shared<ProviderCommonComponents>(ProviderCommonComponents{
      .http = _httpManager, .serializer = _payloadSerializer, .session = std::move(session)});
}

// The gateway is left out, because it comes from the provider: callers set it before they call
// InitPayment.
PaymentComponentsPtr KinswaySDK::NewPaymentComponents(ApiRequestSessionPtr session) const {
  return std::make_shared<PaymentCommonComponents>(
      PaymentCommonComponents{.platformConfig = _platformConfig,
                              .apiSession = std::move(session),
                              .applicationConfig = _applicationConfig,
                              .httpManager = _httpManager});
}

IBrambleTask<InitAndLoginResultPtr> KinswaySDK::InitAndLogin(InitAndLoginParamsPtr params,
                                                             CancellationToken token) {
  if (!params) throw ArgumentMissingError("params");
  Log::Trace("KinswaySDK.InitAndLogin() Provider={0}", params->provider);
  // Has to run before the new provider is stored, since it empties `_login`.
  Reset();
  // A new object, so that the login's requests don't contain the last session's id.
  auto session = std::make_shared<ApiRequestSession>(ApiRequestSession{_apiSession->sandbox, dev()});
  ProviderComponentsPtr components = NewProviderComponents(session);
  components->customCanvasOAuthController = params->customCanvasOAuthController;
  components->customDesktopAuthHost = params->customDesktopAuthHost;
  // The local pointer keeps this provider alive and in use below, even if another login replaces
  // `_login.provider` during a co_await.
  std::shared_ptr<ISocialProviderInner> provider = _login.provider =
      Factory::CreateProvider(params->provider, components);

  InitAndLoginResultPtr result =
      co_await InitController::InitProvider(false, platform(), provider, params, {}, token);
  if (!result->success || result->cancelled) co_return result;
  std::optional<PaymentProviderType> store = StoreOf(platform());
  if (params->doNotEarlyInitPaymentProviders || !store) {
    Log::Trace("No payment providers for early init. Finish login.");
    co_return result;
  }

  // Uses the login's own request session, like the provider's components, and not `_apiSession`.
  PaymentComponentsPtr paymentComponents = NewPaymentComponents(session);
  paymentComponents->gateway = provider->gateway();
  paymentComponents->shouldUseOldPayment = params->shouldUseOldPayment;
  // This payment provider isn't stored in `_login`, so payment() stays null until Authorize. The
  // call only finds out whether payments work.
  Result<> payment = co_await InitController::InitPayment(
      Factory::CreatePaymentProvider(*store, paymentComponents), {params->paymentInitSKU});
  // A payment failure doesn't undo the login: `success` stays true, and the reason travels in
  // separate fields.
  if (!payment.success) {
    result->paymentNotSupported = true;
    result->paymentNotSupportedReason = payment.errorMessage;
  }
  co_return result;
}

IBrambleTask<ServerAuthorizeResult> KinswaySDK::LoadAuthForProject(Json data, CancellationToken token) {
  if (!data.isObject() && !data.isNull()) throw InvalidCastError("The data of a login must be a JSON object");
  ApiRequest request(_apiSession, KinswayConstants::ApiRequests::AUTH_REQUEST, data);
  http::HttpResponse response =
      co_await _httpManager->RegisterRequest(HttpExtentions::ToHttpRequest(request), token);
  ParseResponseResult<Json::Object> parsed = HttpExtentions::ParseHttpMessage<Json::Object>(response);

  ServerAuthorizeResult result;
  // The data is moved out first, so ErrorIn below must read `result.data` and not `parsed.data`.
  if (parsed.data) result.data = std::move(*parsed.data);
  // An error from parsing the response takes precedence. Only without one is the answer itself
  // searched for an error.
  std::optional<ApiError> error = parsed.error ? parsed.error : ErrorIn(result.data);
  result.success = !error;
  if (!error) co_return result;

  // Checked before the providers are told, so a malformed error throws without having reached
  // them.
  if (!error->data.isArray() && !error->data.isNull())
    throw InvalidCastError("The data of the backend's error are no JSON array");
  result.errorMessage = error->message;
  result.errorCode = error->code;
  result.errorData = error->data;
  // True if the error came from parsing the response, false if the backend's answer contained it.
  result.isUnanswered = parsed.error.has_value();
  Log::Error("Error while requesting auth: {0}. Code: {1}", WithoutSecrets(error->message), error->code);
  // InitAndLogin empties `_login.payment`, so this reaches a payment provider only if an Authorize
  // has set one since the last InitAndLogin.
  if (_login.payment) _login.payment->KinswayAuthorizedWithError(*error);
  // Tells the provider that the backend has refused the login, but not if the connection has failed, or only
  // the game's server refuses the player.
  if (_login.provider && error->code != KinswayConstants::Http::ErrorCodes::ERR_AUTH_PROJECT_ERROR &&
      response.statusCode == 200)
    result.canTryReathorize = _login.provider->KinswayAuthorizedWithError(*error).canTryReauthorize;
  co_return result;
}

IBrambleTask<AuthorizeResult> KinswaySDK::Authorize(std::string authResult, std::string authSig,
                                                    CancellationToken token) {
  Log::Trace("KinswaySDK.Authorize()");
  Result<> featuresLoaded = co_await FeaturesExtensions::LoadClientFeaturesAsync(token);
  // The last use of the token. A cancellation up to here leaves the previous login as it was; from
  // Reset on, the token can't stop the login.
  token.ThrowIfCancelled();
  Log::Assert(featuresLoaded.success, featuresLoaded.errorMessage);
  // Must come before `_session` is replaced: Reset empties `requestAuth` in the session that
  // `_session` points to, and later that would be the new one.
  Reset();

  std::shared_ptr<Session> session = _session =
      std::make_shared<Session>(Session{.authString = authResult, .authSig = authSig});
  Tools::JSONPopulate(authResult, *session);
  // A session without a user ends here, before its id gets into `_apiSession`. The previous login
  // is already gone by then.
  if (!session->user) throw FormatError("The session is null");
  // Changed in place, because the serializer was given this same object and the components below
  // get it too.
  _apiSession->sessionId = session->id;
  _payloadSerializer->settings().userId = session->user->id;
  // Filled in stages: it starts with the last session's platform config, TakeSession puts in the
  // new one, and the gateway follows after InitProvider. All of this is done before InitPayment.
  PaymentComponentsPtr paymentComponents = NewPaymentComponents(_apiSession);
  session->OnDeserialized(paymentComponents, NewProviderComponents(_apiSession));
  // Runs before TakeSession and InitProvider, because both pass on platform(), which this call may
  // change.
  CheckPlatform();
  TakeSession(paymentComponents);

  // Recognises the login by its application pointer. If InitAndLogin has run during a co_await,
  // `_login.application` is null; after another Authorize it belongs to the other session. Either
  // way this login must stop before it touches `_login` again.
  auto throwIfReplaced = [&] {
    if (_login.application != session->application)
      throw CancellationError("Another login has begun meanwhile");
  };
  // With null, the provider could ask the player to log in, although the backend has accepted him.
  Json applicationData = session->application->data.isNull() ? Json::Object() : session->application->data;
  InitAndLoginResultPtr login =
      co_await InitController::InitProvider(true, platform(), _login.provider, nullptr, applicationData, {});
  throwIfReplaced();
  paymentComponents->gateway = _login.provider->gateway();
  // On EXTCANVAS and DESKTOP the backend's consent is enough. This looks at the corrected
  // platform: an SDK built for CANVAS with a DESKTOP session counts as DESKTOP, so a failed
  // provider login doesn't end Authorize.
  if (!login->success && platform() != Platform::EXTCANVAS && platform() != Platform::DESKTOP)
    co_return AuthorizeResult{
        Result<>::ErrorResult("Authorize success but initAndLoginResult.Success is false")};

  Result<> payment;
  if (_login.payment)
    payment = co_await InitController::InitPayment(_login.payment);
  else
    Log::Warning("Authorization complete. Beware, no payment provider supplied by server.");
  throwIfReplaced();

  // Set after the second check, so that a replaced login can't mark its successor as authorized.
  _login.authorizedSuccess = true;
  _login.provider->KinswayAuthorizedWithSuccess();
  if (_login.payment) _login.payment->KinswayAuthorizedWithSuccess();
  PushRegistrarExtension::FinalizePushTokenOnAuthSuccess(*this);
  co_return AuthorizeResult{Result<>::SuccessResult(), AuthorizeResultError::Unknown, !payment.success,
                            payment.errorMessage};
}

// A mismatch doesn't stop the login. With CANVAS here and DESKTOP in the session, platform()
// returns DESKTOP from now on, for later sessions too. With CANVAS in both but a different
// `distr`, there is just a log entry.
void KinswaySDK::CheckPlatform() {
  if (_session->platform == platform() && _session->distr == _distr) return;
  if (platform() == Platform::CANVAS &&
      (_session->platform == Platform::DESKTOP || _session->platform == Platform::EXTCANVAS))
    _applicationConfig->platform = _session->platform;
  else
    Log::Error("should not happen; platform =  {0}, Session.patform = {1}, distr = {2}, Session.distr = {3}",
               platform(), _session->platform, _distr, _session->distr);
}

void KinswaySDK::TakeSession(const PaymentComponentsPtr& paymentComponents) {
  const Session& session = *_session;
  const std::shared_ptr<ISocialProviderInner>& provider = session.application->provider;
  // Payment providers that share these components get the new config through them.
  paymentComponents->platformConfig = _platformConfig = session.platformConfig;
  _applicationConfig->applicationId = session.application->id;
  // An empty referrer replaces a missing one, so referrer() isn't null after this.
  _referrer = session.referrer ? session.referrer : std::make_shared<Referrer>();

  // These rules are shared beyond this SDK. They are filled only while empty, so values set
  // earlier, by the game or a previous session, win over this provider's.
  User::PhotoRules& photos = User::photoRules();
  if (photos.photoDimensions.empty()) photos.photoDimensions = provider->features().allPhotoDimensions;
  if (photos.photoInvalidSubstrings.empty())
    photos.photoInvalidSubstrings = provider->features().allPhotoInvalidSubstrings;

  // The controllers are built before the assignment, while `_login` is still empty from Reset, so
  // their constructors can't get a provider or user from the SDK. `authorizedSuccess` isn't named
  // and thus stays false until Authorize finishes. Of several payment providers, the first is
  // used.
  _login = {.provider = provider,
            .application = session.application,
            .instance = session.instance,
            .project = session.project,
            .user = session.user,
            .payload = session.payload,
            .payment = session.paymentProviders.empty()
                           ? Factory::CreatePaymentProvider(PaymentProviderType::Stub, paymentComponents)
                           : session.paymentProviders.front(),
            .profile = std::make_shared<ProfileController>(
                ProfileRequestHolderInitParam{_httpManager, _apiSession, provider},
                ProfileRequestHolderSettings{provider->id(), session.application->id, platform()},
                provider->features().methods),
            .permission = std::make_shared<PermissionController>(*this),
            .viral = std::make_shared<ViralController>(*this)};
}

// Passes no token, so the caller can't cancel this login. If another login replaces it, the
// CancellationError reaches `callback` as a failed result.
void KinswaySDK::Authorize(std::string authResult, std::string authSig,
                           Delegate<const AuthorizeResult&> callback) {
  Authorize(std::move(authResult), std::move(authSig))
      .Done([callback](const AuthorizeResult& result) { callback(result); })
      .Fail([callback](const ErrorPtr& error) {
        callback({Result<>::ExceptionResult(error, "Exception on Kinsway.Authorize")});
      });
}

// `_login` stays filled: user() and authorizedSuccess() return the same as before.
void KinswaySDK::Logout() {
  Log::Trace("Kinsway.Logout from current provider({0})", _login.provider ? _login.provider->name() : "");
  if (_login.provider) _login.provider->Logout();
}

void KinswaySDK::Reset() {
  Log::Trace("Kinsway.Reset()...");
  // A provider still in the middle of a login is logged out before its pointer is dropped.
  if (_login.provider && _login.provider->logging()) {
    Log::Trace("Logout for hanged provider " + _login.provider->name());
    _login.provider->Logout();
  }
  _login = {};
  SetRequestAuth({});
}

}  // namespace social_sdk
