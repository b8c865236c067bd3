#pragma once

#include "social_sdk/common/TypesUtils.h"
#include "social_sdk/providers/IProviderFactory.h"

namespace social_sdk {

class IDevice;
class IWebViewAdapter;
class ProfileRequestHolder;
struct ProfileRequestHolderInitParam;
struct ProfileRequestHolderSettings;

// Creates the SDK's providers, and other objects that depend on the platform. If this build lacks the class,
// they are null, unless a function's comment says otherwise. There is one cached provider for each type.
class Factory {
 public:
  static constexpr char BASE_ASSEMBLY_NAME[] = "Kinsway.Base",
                        MOBILE_ASSEMBLY_NAME[] = "Kinsway.ProviderMobile",
                        PROVIDER_NAMESPACE[] = "Bramblewick.Kinsway.Providers";

  // Registers `Made` for the ProviderType or PaymentProviderType whose name is `key`.
  template <class Made, class... Args>
  static void Register(const std::string& key, Args... arguments) {
    TypesUtils::Register<IFactory>(FactoryName(key), [=] { return std::make_shared<Made>(arguments...); });
  }

  // Empties the cache of login providers if the parameter has changed since the last call.
  static void UpdateCache(bool cacheIsForDevProviders);
  static void SetDisableCachedProviders(bool disable);
  // While a test provider is set, CreatePaymentProvider returns it for every type.
  static void SetTestPaymentProvider(std::shared_ptr<IPaymentProviderInner> provider);

  static std::shared_ptr<ISocialProviderInner> CreateProvider(ProviderType type,
                                                              ProviderComponentsPtr components);
  // Creates the provider that the backend's `data` describes. Raises an error if this build lacks it.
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
  // On a phone, returns a NativeDevice. Elsewhere, returns a SystemInfoDevice.
  static std::shared_ptr<IDevice> CreateDevice();
  static std::shared_ptr<IWebViewAdapter> CreateWebViewAdapter(const std::string& editorRedirectUrl);

 private:
  static TypesUtils::TypeName FactoryName(const std::string& key);
  // Looks up each key only once, even if no factory was found.
  template <class T>
  static std::shared_ptr<T> GetFactory(const std::string& key);
};

}  // namespace social_sdk
