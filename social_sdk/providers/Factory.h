#pragma once

#include "social_sdk/common/TypesUtils.h"
#include "social_sdk/providers/IProviderFactory.h"

namespace social_sdk {

class IDevice;
class IWebViewAdapter;
class ProfileRequestHolder;
struct ProfileRequestHolderInitParam;
struct ProfileRequestHolderSettings;

// Creates the SDK's providers, and other objects that depend on the platform. If this build doesn't contain
// an object's class, the functions return null, unless their own comments say otherwise. Providers are
// cached: later calls for the same type return the same provider.
class Factory {
 public:
  static constexpr char BASE_ASSEMBLY_NAME[] = "Kinsway.Base",
                        MOBILE_ASSEMBLY_NAME[] = "Kinsway.ProviderMobile",
                        PROVIDER_NAMESPACE[] = "Bramblewick.Kinsway.Providers";

  // Registers `Made` as the factory for the ProviderType or PaymentProviderType whose name is `key`.
  template <class Made, class... Args>
  static void Register(const std::string& key, Args... arguments) {
    TypesUtils::Register<IFactory>(FactoryName(key), [=] { return std::make_shared<Made>(arguments...); });
  }

  // The parameter is true for the development backend, and false for the production backend. If it has
  // changed since the last call, all login providers are removed from the cache.
  static void UpdateCache(bool cacheIsForDevProviders);
  static void SetDisableCachedProviders(bool disable);
  // While a test provider is set, CreatePaymentProvider returns it for every type.
  static void SetTestPaymentProvider(std::shared_ptr<IPaymentProviderInner> provider);

  static std::shared_ptr<ISocialProviderInner> CreateProvider(ProviderType type,
                                                              ProviderComponentsPtr components);
  // Creates the provider that the backend's `data` describes. Raises an error if this build doesn't contain
  // this provider.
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
