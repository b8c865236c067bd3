#include "libs/account/BrambleManager.h"

#include "libs/account/BrambleExternalComponentsHelper.h"
#include "libs/account/BrambleHelper.h"
#include "libs/account/BrambleReferrer.h"
#include "libs/account/BrambleServerData.h"
#include "libs/account/BrambleVerify.h"
#include "libs/account/payment/BramblePaymentManager.h"
#include "libs/http/BrambleHttpConnection.h"
#include "libs/http/EngineHttpConnection.h"
#include "social_sdk/KinswaySDK.h"

namespace account {

CancellationToken BrambleManager::Chain::Start(const CancellationToken& foreignToken) {
  Cancel();
  CancellationSource source = _source.emplace();
  _foreign = foreignToken.Register([source]() mutable { source.Cancel(); });
  return source.token();
}

void BrambleManager::Chain::Cancel() {
  _foreign.End();
  if (auto source = std::exchange(_source, std::nullopt)) source->Cancel();
}

BrambleManager::BrambleManager() : _serverData(std::make_shared<BrambleServerData>()) {}
BrambleManager::BrambleManager(BrambleManagerInitParams initParams) : BrambleManager() {
  Setup(std::move(initParams));
}

// Destroying the connection cancels all requests. EndLife makes sure that functions of this object that wait
// for a request don't continue then.
BrambleManager::~BrambleManager() { EndLife(); }

Ref<http::IBrambleHttpConnection> BrambleManager::Http() const { return _http.get(); }
Ref<social_sdk::IKinswaySDK> BrambleManager::Kinsway() const { return _kinsway.get(); }
Ref<BrambleReferrer> BrambleManager::Referrer() const { return _referrer.get(); }
Ref<IBramblePaymentManager> BrambleManager::Payment() const { return _payment.get(); }

void BrambleManager::Setup(BrambleManagerInitParams initParams) {
  BrambleVerify::InitParams(initParams);
  if (BrambleHelper::Instance() && !BrambleHelper::InstanceIsDestroyed()) {
    BrambleHelper::Log(
        "Constructor: You have one instance of BrambleManager to be destroyed. Destroying previous...");
    BrambleHelper::Instance()->Destroy();
  }
  _needSetup = _destroyWasCalled = false;
  BrambleHelper::SetInstance(this, false);
  _initParams = std::move(initParams);
  _payment = std::make_unique<BramblePaymentManager>();

  std::shared_ptr<http::IHttpManager> network = _initParams.Http;
  if (!network) network = std::make_shared<http::EngineHttpConnectionWithLogging>();
  _http = std::dynamic_pointer_cast<http::IBrambleHttpConnection>(network);
  if (!_http) _http = std::make_shared<http::BrambleHttpConnection>(network);

  _kinsway = _initParams.Kinsway;
  if (!_kinsway)
    _kinsway = std::make_shared<social_sdk::KinswaySDK>(
        _initParams.platform, _http.get(), std::make_shared<BrambleLoggerWrapper>(), _initParams.Distr,
        _initParams.ClientType, _initParams.Dev, _initParams.KinswaySandbox);
  _serverData = std::make_shared<BrambleServerData>(BrambleServerData{.Dev = _initParams.Dev});
  _referrer = std::make_unique<BrambleReferrer>(_kinsway.get());
  BrambleHelper::Log(Format("Constructed (dev={0})", _initParams.Dev));
}

void BrambleManager::Destroy() {
  if (_destroyWasCalled)
    return BrambleHelper::Log(
        "Destroy(). Instance is already destroyed. Create new instance or call Setup() once again.");
  BrambleHelper::Log("Destroy(). Resources released. Create new instance or call Setup() once again;");
  _destroyWasCalled = _needSetup = true;
  if (BrambleHelper::Instance() == this) BrambleHelper::SetInstance(this, true);
  ResetAuthorization(false);
  BrambleExternalComponentsHelper::RemoveAndUnInit();
  if (_http && _http->Environment()) {
    http::BrambleHttpEnvironment environment = *_http->Environment();
    environment.RequestAuth.clear();
    _http->SetEnvironment(std::move(environment));
  }
}

void BrambleManager::Logout() {
  BrambleHelper::Log("Logout");
  ResetAuthorization(true);
}

void BrambleManager::ResetAuthorization(bool logout) {
  BrambleHelper::Log("ResetAuthorization");
  _authorized = false;
  if (_payment) _payment->Uninit();
  _mergeChain.Cancel();
  _authChain.Cancel();
  DestroyMergingKinsway();
  if (logout && _kinsway) _kinsway->Logout();
}

CancellationToken BrambleManager::StartAuthChain(const CancellationToken& token) {
  BrambleHelper::Log("StartAuthChain(); Will resetting previous authorization...");
  if (_authChain.isStarted()) ResetAuthorization(false);
  return _authChain.Start(token);
}

BrambleAuthorizeResult BrambleManager::LoginFailure(std::string message) {
  return {.ErrorType = BrambleAuthorizeError::LoginProviderFailed, .ErrorMessage = std::move(message)};
}

std::optional<BrambleAuthorizeResult> BrambleManager::Refusal(const char* whenNotSetUp) const {
  if (_destroyWasCalled)
    return LoginFailure("BrambleManager was destroyed. Create new instance or call Setup() once again.");
  return _needSetup ? std::optional(LoginFailure(whenNotSetUp)) : std::nullopt;
}

// Always "https", except in a developer's build: there the backend decides.
std::string BrambleManager::UrlScheme() const {
  return _initParams.Dev ? BrambleServerDataExtensions::GetUrlScheme(*_serverData) : "https";
}

}  // namespace account
