#pragma once

#include "social_sdk/common/TypesUtils.h"
#include "social_sdk/providers/IProviderFactory.h"

namespace social_sdk {

class IDevice;
class IWebViewAdapter;
class ProfileRequestHolder;
struct ProfileRequestHolderInitParam;
struct ProfileRequestHolderSettings;

// Makes objects of the classes in the SDK's modules, or returns null if this build lacks the module. Keeps
// one login provider of each type, with its state, for the next login.
class Factory {
 public:
  static constexpr char BASE_ASSEMBLY_NAME[] = "Kinsway.Base",
                        MOBILE_ASSEMBLY_NAME[] = "Kinsway.ProviderMobile",
                        PROVIDER_NAMESPACE[] = "Bramblewick.Kinsway.Providers";

  // Registers the factory for the ProviderType or PaymentProviderType with this name.
  template <class Made, class... Args>
  static void Register(const std::string& key, Args... arguments) {
    TypesUtils::Register<IFactory>(FactoryName(key), [=] { return std::make_shared<Made>(arguments...); });
  }

  // Forgets the login providers when the SDK has changed to the other backend.
  static void UpdateCache(bool cacheIsForDevProviders);
  static void SetDisableCachedProviders(bool disable);
  // While a test provider is set, it serves every type.
  static void SetTestPaymentProvider(std::shared_ptr<IPaymentProviderInner> provider);

  static std::shared_ptr<ISocialProviderInner> CreateProvider(ProviderType type,
                                                              ProviderComponentsPtr components);
  // Makes a provider from the backend's description, or raises an error if it can't.
  static std::shared_ptr<ISocialProviderInner> CreateProvider(const Json& data,
                                                              ProviderComponentsPtr components);
  static std::shared_ptr<IProviderGateway> CreateGateway(const ISocialProviderInner& provider,
                                                         ProviderComponentsPtr components);
  // Never null.
  static InitAndLoginParamsPtr CreateProviderInitParams(ProviderType provider, LoginType loginType);

  static std::shared_ptr<IPaymentProviderInner> CreatePaymentProvider(PaymentProviderType type,
                                                                      PaymentComponentsPtr components);
  static std::shared_ptr<IPaymentProviderInner> CreatePaymentProvider(const Json& data,
                                                                      PaymentComponentsPtr components);

  static std::shared_ptr<IProviderMixin> CreateProviderMixin(ISocialProviderInner& provider);
  static std::optional<GuestProviderMixinSettings> CreateProviderMixinSettings(ProviderType type);
  static std::shared_ptr<ProfileRequestHolder> CreateProfileRequestHolder(
      const ProfileRequestHolderInitParam& initParams, const ProfileRequestHolderSettings& settings);
  // Returns the phone's own device class, or the engine's: never null.
  static std::shared_ptr<IDevice> CreateDevice();
  static std::shared_ptr<IWebViewAdapter> CreateWebViewAdapter(const std::string& editorRedirectUrl);

 private:
  static TypesUtils::TypeName FactoryName(const std::string& key);
  // Looks up each key only once, also if it has no factory.
  template <class T>
  static std::shared_ptr<T> GetFactory(const std::string& key);
};

}  // namespace social_sdk
