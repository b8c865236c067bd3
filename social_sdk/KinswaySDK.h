/*
 * Holds the state behind the login steps and hands it out through plain getters. The state has
 * three lifetimes: the HTTP manager, request session and application config stay for the SDK's
 * whole life, the session with its platform config and referrer stays until the next Authorize
 * replaces it, and `_login` is emptied by each Reset. A getter can therefore return null or
 * another object after a new login has begun, even while session() still returns the old session.
 */
#pragma once

#include "social_sdk/IKinswaySDK.h"

namespace social_sdk {

class IKinswayLogger;
class PayloadSerializer;

class KinswaySDK final : public IKinswaySDKInner {
 public:
  // The steps that InitAndLogin and Authorize share. They get everything as parameters and don't
  // touch `_login`, so a login that has been replaced can't disturb its successor here.
  struct InitController {
    // Initialises the provider and logs in. With `withServerDataAuth`, the backend has already accepted the
    // player, and a provider that is logged in doesn't log in again. If `initParams` is null, the defaults
    // are used. Parameters of another provider lead to a failure.
    static IBrambleTask<InitAndLoginResultPtr> InitProvider(bool withServerDataAuth, Platform platform,
                                                            std::shared_ptr<ISocialProviderInner> provider,
                                                            InitAndLoginParamsPtr initParams,
                                                            Json applicationData, CancellationToken token);
    // A null `payment` raises an exception, but a failed initialisation comes back as a result,
    // which both callers report without failing the login.
    static IBrambleTask<Result<>> InitPayment(std::shared_ptr<IPaymentProviderInner> payment,
                                              PaymentInitParams initParams = {});
  };

  // Without a `logger`, the SDK logs to the engine's console. `sandbox` names a separate backend for `dev`.
  KinswaySDK(Platform platform, Ref<IHttpManager> httpManager, std::shared_ptr<IKinswayLogger> logger,
             Distribution distr, std::string clientType, bool dev, std::string sandbox = {});
  // Makes another SDK with the same settings, but without the session and the sandbox.
  std::unique_ptr<KinswaySDK> Clone() const;

  // Null `params` raise an exception. A failed or cancelled login returns before any payment
  // provider is created.
  IBrambleTask<InitAndLoginResultPtr> InitAndLogin(InitAndLoginParamsPtr params,
                                                   CancellationToken token = {}) override;
  // `data` must be a JSON object or null; anything else raises an exception before a request is
  // sent.
  IBrambleTask<ServerAuthorizeResult> LoadAuthForProject(Json data, CancellationToken token = {}) override;
  // Takes the provider from the session, not the one that InitAndLogin created.
  IBrambleTask<AuthorizeResult> Authorize(std::string authResult, std::string authSig,
                                          CancellationToken token = {}) override;
  void Authorize(std::string authResult, std::string authSig,
                 Delegate<const AuthorizeResult&> callback) override;
  void Logout() override;
  // Deletes the last login's data. Of the session, only `requestAuth` is deleted.
  void Reset();
  // Becomes true at the end of Authorize, after provider and payment have been initialised, so
  // user() can already be set while this is still false.
  bool authorizedSuccess() const override { return _login.authorizedSuccess; }

  Distribution distr() const override { return _distr; }
  const std::string& clientType() const override { return _applicationConfig->clientType; }
  Platform platform() const override { return _applicationConfig->platform; }
  std::string_view apiVersion() const override;
  bool dev() const override { return _apiSession->isDev; }
  void SetDev(bool dev) override;

  std::shared_ptr<ISocialProviderInner> provider() const override { return _login.provider; }
  // Points into the provider, so it must not be kept beyond the provider's life.
  const Features* features() const override {
    return _login.provider ? &_login.provider->features() : nullptr;
  }
  LayoutController* layout() const override { return _login.provider ? _login.provider->layout() : nullptr; }

  std::shared_ptr<Application> application() const override { return _login.application; }
  std::shared_ptr<ProjectInstance> instance() const override { return _login.instance; }
  std::shared_ptr<Project> project() const override { return _login.project; }
  std::shared_ptr<User> user() const override { return _login.user; }
  // Refers to a member of `_login`, whose content changes with the next login: copy it to keep it.
  const Json& payload() const override { return _login.payload; }
  std::shared_ptr<IPaymentProvider> payment() const override { return _login.payment; }
  std::shared_ptr<ProfileController> profile() const override { return _login.profile; }
  std::shared_ptr<PermissionController> permission() const override { return _login.permission; }
  std::shared_ptr<ViralController> viral() const override { return _login.viral; }
  // Holds until the next login: Reset drops the controller, and Authorize creates a new one.
  void SetViral(std::shared_ptr<ViralController> viral) override { _login.viral = std::move(viral); }
  std::string requestAuth() const override;
  void SetRequestAuth(std::string requestAuth) override;
  std::shared_ptr<PlatformConfig> platformConfig() const override { return _platformConfig; }
  std::shared_ptr<Referrer> referrer() const override { return _referrer; }

  Ref<IHttpManager> httpManager() const override { return _httpManager; }
  std::shared_ptr<IPayloadSerializer> payloadSerializer() const override;
  std::shared_ptr<Session> session() const override { return _session; }
  ApiRequestSessionPtr apiSession() const override { return _apiSession; }
  std::shared_ptr<ApplicationConfig> applicationConfig() const override { return _applicationConfig; }

 private:
  // The data of one login, which the next login replaces.
  struct Login {
    bool authorizedSuccess = false;
    // Set twice in a full login: first by InitAndLogin, then by Authorize with the session's own
    // provider.
    std::shared_ptr<ISocialProviderInner> provider;
    // Also tells Authorize whether its login is still the present one.
    std::shared_ptr<Application> application;
    std::shared_ptr<ProjectInstance> instance;
    std::shared_ptr<Project> project;
    std::shared_ptr<User> user;
    Json payload;
    std::shared_ptr<IPaymentProviderInner> payment;
    std::shared_ptr<ProfileController> profile;
    std::shared_ptr<PermissionController> permission;
    std::shared_ptr<ViralController> viral;
  };

  ProviderComponentsPtr NewProviderComponents(ApiRequestSessionPtr session) const;
  PaymentComponentsPtr NewPaymentComponents(ApiRequestSessionPtr session) const;
  // Compares the session's platform and `distr` with the SDK's, and may change the platform in
  // `_applicationConfig`.
  void CheckPlatform();
  // Expects a `_session` with its application and provider set, and puts the session's platform
  // config into `paymentComponents`.
  void TakeSession(const PaymentComponentsPtr& paymentComponents);

  // The order matters: members are initialised as declared, and the constructor builds
  // `_payloadSerializer` from `_httpManager` and `_apiSession`.
  Ref<IHttpManager> _httpManager;
  Distribution _distr;
  // Other objects hold this pointer, so its fields are changed and the object itself isn't
  // replaced.
  ApiRequestSessionPtr _apiSession;
  std::shared_ptr<ApplicationConfig> _applicationConfig;
  std::shared_ptr<PayloadSerializer> _payloadSerializer;
  // Null until the first Authorize. Reset leaves it in place and empties just its `requestAuth`.
  std::shared_ptr<Session> _session;
  std::shared_ptr<PlatformConfig> _platformConfig;
  std::shared_ptr<Referrer> _referrer;
  Login _login;
};

}  // namespace social_sdk
