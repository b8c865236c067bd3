#pragma once

#include "social_sdk/common/TypesUtils.h"
#include "social_sdk/providers/IProviderFactory.h"

namespace social_sdk {

class IDevice;
class IWebViewAdapter;
class ProfileRequestHolder;
struct ProfileRequestHolderInitParam;
struct ProfileRequestHolderSettings;

// Makes what the SDK's modules bring, and keeps one provider of each type: the next login finds it as it was
// left. What this build has no module for is null.
class Factory {
 public:
  static constexpr char BASE_ASSEMBLY_NAME[] = "Kinsway.Base",
                        MOBILE_ASSEMBLY_NAME[] = "Kinsway.ProviderMobile",
                        PROVIDER_NAMESPACE[] = "Bramblewick.Kinsway.Providers";

  // The factory for the ProviderType or PaymentProviderType of this name.
  template <class Made, class... Args>
  static void Register(const std::string& key, Args... arguments) {
    TypesUtils::Register<IFactory>(FactoryName(key), [=] { return std::make_shared<Made>(arguments...); });
  }

  // Forgets the login providers when the other backend is meant from now on.
  static void UpdateCache(bool cacheIsForDevProviders);
  static void SetDisableCachedProviders(bool disable);
  // While it is set, it serves every type.
  static void SetTestPaymentProvider(std::shared_ptr<IPaymentProviderInner> provider);

  static std::shared_ptr<ISocialProviderInner> CreateProvider(ProviderType type,
                                                              ProviderComponentsPtr components);
  // From the backend's description. Here a provider that can't be made raises an error.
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
  // The phone's own, or else the engine's: never null.
  static std::shared_ptr<IDevice> CreateDevice();
  static std::shared_ptr<IWebViewAdapter> CreateWebViewAdapter(const std::string& editorRedirectUrl);

 private:
  static TypesUtils::TypeName FactoryName(const std::string& key);
  // A key that had no factory is never looked up again.
  template <class T>
  static std::shared_ptr<T> GetFactory(const std::string& key);
};

}  // namespace social_sdk
