#pragma once

#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/api/LoginRecords.h"
#include "social_sdk/providers/CommonComponents.h"
#include "social_sdk/social/Features.h"

namespace social_sdk {

class LayoutController;
class PermissionProviderController;
class ViralProviderController;

// One way to log in, as the game sees it.
class ISocialProvider : public Tracked {
 public:
  virtual ~ISocialProvider() = default;

  std::string name() const { return NameOf(id()); }
  virtual ProviderType id() const = 0;
  virtual const Features& features() const = 0;
  // What the backend has told about the provider.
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
  // These three may be null.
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

  // Initialises once; later calls get the same result. If `applicationData` is given, the next login asks the
  // player nothing.
  virtual IBrambleTask<InitAndLoginResultPtr> Init(Platform platform, Json applicationData,
                                                   InitAndLoginParamsPtr initParams) = 0;
  // Runs one login at a time: a second waits for the first.
  virtual IBrambleTask<InitAndLoginResultPtr> Login(CancellationToken token) = 0;
  virtual void Logout() = 0;
  // These two tell the provider how the backend answered the login.
  virtual void KinswayAuthorizedWithSuccess() = 0;
  virtual ProviderAuthFeedBack KinswayAuthorizedWithError(const ApiError& error) = 0;
};

// What a platform adds to the logins of all its providers.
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
  std::string clientToken;  // a secret: a guest's login is signed with it
};

}  // namespace social_sdk
