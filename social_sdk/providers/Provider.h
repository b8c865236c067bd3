#pragma once

#include "social_sdk/providers/ISocialProvider.h"
#include "social_sdk/providers/ProviderControllers.h"

namespace social_sdk {

// The base class of all login providers. Initialises the provider only once, and runs one login at a time.
// Subclasses implement the functions whose names begin with "Do".
class Provider : public ISocialProviderInner {
 public:
  ProviderType id() const final { return _id; }
  void SetId(ProviderType id) { _id = id; }
  const Features& features() const final { return _features; }
  const Json& data() const final { return _data; }
  void SetData(Json data);
  const std::shared_ptr<IProviderGateway>& gateway() const final { return _gateway; }
  bool initializing() const final { return _initializing; }
  bool initialized() const final { return _initialized; }
  bool logging() const final { return _logging; }
  bool loggedIn() const final { return _loggedIn; }

  PermissionProviderController* permission() const final { return _permission.get(); }
  ViralProviderController* viral() const final { return _viral.get(); }
  LayoutController* layout() const final { return _layout.get(); }
  const InitAndLoginParamsPtr& initParams() const final { return _initParams; }
  const InitAndLoginResultPtr& lastInitResult() const final { return _lastInitResult; }
  const InitAndLoginResultPtr& lastLoginResult() const final { return _lastLoginResult; }
  const ProviderComponentsPtr& commonComponents() const final { return _commonComponents; }
  void SetCommonComponents(ProviderComponentsPtr components) final {
    _commonComponents = std::move(components);
  }
  void Populate(const Json& description) final;

  IBrambleTask<InitAndLoginResultPtr> Init(Platform platform, Json applicationData,
                                           InitAndLoginParamsPtr initParams) final;
  IBrambleTask<InitAndLoginResultPtr> Login(CancellationToken token) final;
  void Logout() final;
  void KinswayAuthorizedWithSuccess() final { DoKinswayAuthorizedWithSuccess(); }
  ProviderAuthFeedBack KinswayAuthorizedWithError(const ApiError& error) final;
  void ResetlastLoginResult();

 protected:
  // If `gateway` is null, Init creates the gateway with Factory::CreateGateway.
  explicit Provider(ProviderType id, std::shared_ptr<IProviderGateway> gateway = nullptr);
  Platform platform() const { return _platform; }
  // These two cast to the types that the subclass needs. Any other type raises an InvalidCastError.
  template <class Gateway>
  Gateway& GatewayAs() const {
    return Cast<Gateway>(_gateway.get());
  }
  template <class Params>
  Params& ParamsAs() const {
    return Cast<Params>(_initParams.get());
  }

  // If DoInit or DoLogin raises an error, the next call of Init or Login tries again.
  virtual IBrambleTask<InitAndLoginResultPtr> DoInit(Platform platform, Json applicationData,
                                                     InitAndLoginParamsPtr initParams) = 0;
  virtual IBrambleTask<InitAndLoginResultPtr> DoLogin(InitAndLoginResultPtr initResult,
                                                      CancellationToken token) = 0;
  virtual void DoLogout() {}
  virtual ProviderAuthFeedBack DoKinswayAuthorizedWithError(const ApiError& error);
  virtual void DoKinswayAuthorizedWithSuccess() {}
  virtual void UpdateInitAndLoginParamsWithoutInit(InitAndLoginParamsPtr initParams) {
    _initParams = std::move(initParams);
  }
  virtual void DataUpdated() {}

  std::unique_ptr<PermissionProviderController> _permission;
  std::unique_ptr<ViralProviderController> _viral;
  std::unique_ptr<LayoutController> _layout;

 private:
  template <class Kind, class Base>
  static Kind& Cast(Base* object) {
    if (auto* own = dynamic_cast<Kind*>(object)) return *own;
    throw InvalidCastError("The provider needs a " + std::string(NameOfType<Kind>()));
  }
  void InitComplete(InitAndLoginResultPtr result);
  void LoginComplete(InitAndLoginResultPtr result);
  IBrambleTask<InitAndLoginResultPtr> RunLogin(uint64_t attempt, CancellationToken token);

  ProviderType _id;
  Platform _platform = Platform::UNKNOWN;
  Json _data, _serverFeatures;
  Features _features;
  std::shared_ptr<IProviderGateway> _gateway;
  std::shared_ptr<IProviderMixin> _mixin;
  ProviderComponentsPtr _commonComponents;
  InitAndLoginParamsPtr _initParams;
  InitAndLoginResultPtr _lastInitResult, _lastLoginResult;
  bool _initializing = false, _initialized = false, _logging = false, _loggedIn = false;
  bool _autoLogin = false, _needCallLogout = false;
  uint64_t _lastAttempt = 0;  // the number of the last login; results of earlier logins are ignored
};

}  // namespace social_sdk
