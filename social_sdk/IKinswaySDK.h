#pragma once

#include "social_sdk/payment/IPaymentProvider.h"
#include "social_sdk/providers/ISocialProvider.h"
#include "social_sdk/social/User.h"

namespace social_sdk {

class PermissionController;
class ProfileController;
class ViralController;
struct Session;

// The social SDK as the account client uses it. A login takes three steps: InitAndLogin asks the provider who
// the player is, LoadAuthForProject sends that answer to the backend, and Authorize turns the backend's
// answer into a session.
class IKinswaySDK : public Tracked {
 public:
  virtual ~IKinswaySDK() = default;

  virtual IBrambleTask<InitAndLoginResultPtr> InitAndLogin(InitAndLoginParamsPtr params,
                                                           CancellationToken token = {}) = 0;
  // The result's data hold the backend's whole answer, also when the backend refuses the login.
  virtual IBrambleTask<ServerAuthorizeResult> LoadAuthForProject(Json data, CancellationToken token = {}) = 0;
  // `authResult` is the session as JSON.
  virtual IBrambleTask<AuthorizeResult> Authorize(std::string authResult, std::string authSig,
                                                  CancellationToken token = {}) = 0;
  // Like the function above, but an error becomes a failed result.
  virtual void Authorize(std::string authResult, std::string authSig,
                         Delegate<const AuthorizeResult&> callback) = 0;
  // Logs out of the provider only: the session stays.
  virtual void Logout() = 0;
  virtual bool authorizedSuccess() const = 0;

  virtual Distribution distr() const = 0;
  virtual const std::string& clientType() const = 0;
  virtual Platform platform() const = 0;
  virtual std::string_view apiVersion() const = 0;
  virtual bool dev() const = 0;
  virtual void SetDev(bool dev) = 0;

  // These three are null until a login begins.
  virtual std::shared_ptr<ISocialProviderInner> provider() const = 0;
  virtual const Features* features() const = 0;
  virtual LayoutController* layout() const = 0;

  // These are null without a session, and again once the next login begins.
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
  // The secret that the game's servers ask for. Without a session it is empty, and can't be set.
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
