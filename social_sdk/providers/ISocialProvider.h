#pragma once

#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/api/LoginRecords.h"
#include "social_sdk/providers/CommonComponents.h"
#include "social_sdk/social/Features.h"

namespace social_sdk {

class LayoutController;
class PermissionProviderController;
class ViralProviderController;

// One way to log in, for example as a guest.
class ISocialProvider : public Tracked {
 public:
  virtual ~ISocialProvider() = default;

  std::string name() const { return NameOf(id()); }
  virtual ProviderType id() const = 0;
  virtual const Features& features() const = 0;
  // The "data" member of the backend's description of this provider.
  virtual const Json& data() const = 0;
  virtual const std::shared_ptr<IProviderGateway>& gateway() const = 0;
  virtual bool initializing() const = 0;
  virtual bool initialized() const = 0;
  virtual bool logging() const = 0;
  virtual bool loggedIn() const = 0;
};

// Functions that only the SDK calls.
class ISocialProviderInner : public ISocialProvider {
 public:
  // These three return null if the provider has no such controller.
  virtual PermissionProviderController* permission() const = 0;
  virtual ViralProviderController* viral() const = 0;
  virtual LayoutController* layout() const = 0;
  virtual const InitAndLoginParamsPtr& initParams() const = 0;
  virtual const InitAndLoginResultPtr& lastInitResult() const = 0;
  virtual const InitAndLoginResultPtr& lastLoginResult() const = 0;
  virtual const ProviderComponentsPtr& commonComponents() const = 0;
  virtual void SetCommonComponents(ProviderComponentsPtr components) = 0;
  // Takes "id", "data" and "features" from the backend's description.
  virtual void Populate(const Json& description) = 0;

  // Initialises once; later calls return the first result. If `applicationData` isn't null, the backend has
  // already accepted the player, and Login doesn't ask him anything.
  virtual IBrambleTask<InitAndLoginResultPtr> Init(Platform platform, Json applicationData,
                                                   InitAndLoginParamsPtr initParams) = 0;
  // Runs one login at a time: a second login waits for the first.
  virtual IBrambleTask<InitAndLoginResultPtr> Login(CancellationToken token) = 0;
  virtual void Logout() = 0;
  // These two tell the provider how the backend answered the login.
  virtual void KinswayAuthorizedWithSuccess() = 0;
  virtual ProviderAuthFeedBack KinswayAuthorizedWithError(const ApiError& error) = 0;
};

// Adds data to the login of a provider, such as the device's id.
class IProviderMixin {
 public:
  virtual ~IProviderMixin() = default;
  virtual void Init(Platform platform, const Json& applicationData,
                    const InitAndLoginParamsPtr& initParams) = 0;
  virtual void Login(InitAndLoginResult& initResult) = 0;
  virtual void InitComplete(InitAndLoginResult& result) = 0;
  virtual void LoginComplete(InitAndLoginResult& result) = 0;
};

struct GuestProviderMixinSettings {
  std::string clientToken;  // the secret key that signs the logins of guests
};

}  // namespace social_sdk
