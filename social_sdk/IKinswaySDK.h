#pragma once

#include "social_sdk/payment/IPaymentProvider.h"
#include "social_sdk/providers/ISocialProvider.h"
#include "social_sdk/social/User.h"

namespace social_sdk {

class PermissionController;
class ProfileController;
class ViralController;
struct Session;

// Logs the player in, and gives access to payments, friends and messages. A login takes three steps:
// InitAndLogin asks the provider who the player is, LoadAuthForProject sends that answer to the backend, and
// Authorize turns the backend's answer into a session.
class IKinswaySDK : public Tracked {
 public:
  virtual ~IKinswaySDK() = default;

  virtual IBrambleTask<InitAndLoginResultPtr> InitAndLogin(InitAndLoginParamsPtr params,
                                                           CancellationToken token = {}) = 0;
  // `data` in the result is the backend's whole answer, even if the backend refuses the login.
  virtual IBrambleTask<ServerAuthorizeResult> LoadAuthForProject(Json data, CancellationToken token = {}) = 0;
  // `authResult` is the session as JSON, `authSig` its signature.
  virtual IBrambleTask<AuthorizeResult> Authorize(std::string authResult, std::string authSig,
                                                  CancellationToken token = {}) = 0;
  // For callers that don't use tasks. An error becomes a failed result.
  virtual void Authorize(std::string authResult, std::string authSig,
                         Delegate<const AuthorizeResult&> callback) = 0;
  // Logs out of the login provider only: the session with the backend stays.
  virtual void Logout() = 0;
  virtual bool authorizedSuccess() const = 0;

  virtual Distribution distr() const = 0;
  virtual const std::string& clientType() const = 0;
  virtual Platform platform() const = 0;
  virtual std::string_view apiVersion() const = 0;
  virtual bool dev() const = 0;
  virtual void SetDev(bool dev) = 0;

  // The next three functions return null until a login begins.
  virtual std::shared_ptr<ISocialProviderInner> provider() const = 0;
  virtual const Features* features() const = 0;
  virtual LayoutController* layout() const = 0;

  // These are null until a session begins, and again once another login begins.
  virtual std::shared_ptr<Application> application() const = 0;
  virtual std::shared_ptr<ProjectInstance> instance() const = 0;
  virtual std::shared_ptr<Project> project() const = 0;
  virtual std::shared_ptr<User> user() const = 0;
  virtual const Json& payload() const = 0;
  virtual std::shared_ptr<IPaymentProvider> payment() const = 0;
  virtual std::shared_ptr<ProfileController> profile() const = 0;
  virtual std::shared_ptr<PermissionController> permission() const = 0;
  virtual std::shared_ptr<ViralController> viral() const = 0;
  virtual void SetViral(std::shared_ptr<ViralController> viral) = 0;
  // The secret that the game's servers ask for. Without a session it is empty, and setting it has no effect.
  virtual std::string requestAuth() const = 0;
  virtual void SetRequestAuth(std::string requestAuth) = 0;

  // These two keep the last session's values until a new session begins.
  virtual std::shared_ptr<PlatformConfig> platformConfig() const = 0;
  virtual std::shared_ptr<Referrer> referrer() const = 0;
};

// Functions that only the SDK's own parts need.
class IKinswaySDKInner : public IKinswaySDK {
 public:
  virtual Ref<IHttpManager> httpManager() const = 0;
  virtual std::shared_ptr<IPayloadSerializer> payloadSerializer() const = 0;
  virtual std::shared_ptr<Session> session() const = 0;
  virtual ApiRequestSessionPtr apiSession() const = 0;
  virtual std::shared_ptr<ApplicationConfig> applicationConfig() const = 0;
};

}  // namespace social_sdk
