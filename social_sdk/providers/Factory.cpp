/*
 * Creates providers, and objects that depend on the platform, mostly by looking up a class name at
 * run time. For a provider, the type's name selects a module from the table, and both together
 * name the factory that builds it. Factories and providers are kept in one shared cache, and a
 * cached provider is given the caller's components before it is returned. Mixins, devices and web
 * views need no factory and aren't cached here.
 */
#include "social_sdk/providers/Factory.h"

#include "libs/base/ResettableSingleton.h"
#include "social_sdk/common/KinswayEngineUtils.h"
#include "social_sdk/common/KinswaySettings.h"
#include "social_sdk/common/Log.h"
#include "social_sdk/device/DeviceHelper.h"
#include "social_sdk/payment/PaymentProvider.h"
#include "social_sdk/providers/Provider.h"
#include "social_sdk/social/ProfileRequestHolder.h"

namespace social_sdk {

namespace {

// For each type of provider, the module that contains its factory.
constexpr std::pair<std::string_view, std::string_view> assemblies[] = {
    {"FakeSN", Factory::BASE_ASSEMBLY_NAME},
    {"Fake", Factory::BASE_ASSEMBLY_NAME},
    {"BrambleGuest", Factory::BASE_ASSEMBLY_NAME},
    {"Stub", Factory::BASE_ASSEMBLY_NAME},
    {"Guest", Factory::MOBILE_ASSEMBLY_NAME},
    {"Google", "Kinsway.ProviderGooglePlayGames"},
    {"AppleID", "Kinsway.ProviderAppleID"},
    {"GameCenter", "Kinsway.ProviderGameCenter"},
    {"Facebook", "Kinsway.ProviderFacebook"},
    {"Vkontakte", "Kinsway.ProviderVkontakte"},
    {"Odnoklassniki", "Kinsway.ProviderOdnoklassniki"},
    {"MyWorld", "Kinsway.ProviderMyWorld"},
    {"FotoStrana", "Kinsway.ProviderFotoStrana"},
    {"Mamba", "Kinsway.ProviderMamba"},
    {"NaszaKlasa", "Kinsway.ProviderOpensocial"},
    {"VZ", "Kinsway.ProviderOpensocial"},
    {"Yahoo", "Kinsway.ProviderOpensocial"},
    {"Yandex", "Kinsway.ProviderYandex"},
    {"YandexGuest", "Kinsway.ProviderYandex"},
    {"Xsolla", "Kinsway.PaymentXsolla"},
    {"YooKassa", "Kinsway.PaymentYooKassa"},
    {"AppleIAPv2", "Kinsway.PaymentIOS"},
    {"Apple", "Kinsway.PaymentIOS"},
    {"GoogleIABv2", "Kinsway.PaymentAndroid"},
};

// A type needs a row in the table: with an empty result, GetFactory doesn't look for a factory,
// even if one was registered. Several types may share a module; "VZ" and "Yahoo" both give
// "Kinsway.ProviderOpensocial".
std::string AssemblyOf(std::string_view key) {
  for (const auto& [known, assembly] : assemblies)
    if (known == key) return std::string(assembly);
  return {};
}

struct FactoryCache {
  // A null entry means that the lookup was tried and failed.
  OrderedMap<std::string, std::shared_ptr<IFactory>> factories;
  OrderedMap<ProviderType, std::shared_ptr<ISocialProviderInner>> providers;
  OrderedMap<PaymentProviderType, std::shared_ptr<IPaymentProviderInner>> paymentProviders;
  std::shared_ptr<IPaymentProviderInner> testPaymentProvider;
  bool isForDevProviders = false, disabled = false;
};
FactoryCache& Cache() { return ResettableSingleton<FactoryCache>(); }

template <class Type, class Made>
Made Cached(const OrderedMap<Type, Made>& made, Type type) {
  // Disabling the cache stops only the reading. New providers are still stored, and can be
  // returned once it is enabled again.
  return !Cache().disabled && made.Contains(type) ? made.At(type) : nullptr;
}

// Returns "Android" on Android, the parameter `ios` on iOS, and an empty text elsewhere.
std::string PhoneName(const char* ios) {
  return KinswayEngineUtils::GetPlatformIsAndroid() ? "Android"
         : KinswayEngineUtils::GetPlatformIsIos()   ? ios
                                                    : "";
}

}  // namespace

// "Guest" gives the module "Kinsway.ProviderMobile" and the class "GuestProviderFactory". Register
// builds its names here too, so registration and lookup always agree.
TypesUtils::TypeName Factory::FactoryName(const std::string& key) {
  return {AssemblyOf(key), "Bramblewick.Kinsway.Factories", key + "ProviderFactory"};
}

template <class T>
std::shared_ptr<T> Factory::GetFactory(const std::string& key) {
  if (!Cache().factories.Contains(key)) {
    std::shared_ptr<IFactory> factory;
    try {
      if (!AssemblyOf(key).empty())
        factory = TypesUtils::AssemblyCreateObjectOfType<IFactory>(FactoryName(key));
    } catch (...) {
      // A factory that fails to start counts as missing. The error ends here, and callers see
      // null.
      Log::Exception(ErrorPtr::Current());
    }
    // Also stores null, so a factory registered after the first lookup of its key isn't noticed
    // while this cache lives.
    Cache().factories.Set(key, std::move(factory));
  }
  // One factory may serve logins, payments or both. The cast gives null if it lacks the requested
  // interface.
  return std::dynamic_pointer_cast<T>(Cache().factories.At(key));
}

void Factory::UpdateCache(bool cacheIsForDevProviders) {
  // The exchange stores the new mode even if there is nothing to clear. If the mode was false and
  // the parameter is true, the cache is emptied; a second call with true returns here.
  if (std::exchange(Cache().isForDevProviders, cacheIsForDevProviders) == cacheIsForDevProviders ||
      Cache().providers.empty())
    return;
  Log::Trace("Factory.UpdateCache({0}). Cache for providers is reset.", cacheIsForDevProviders);
  // Factories and payment providers stay cached. A login provider that someone still holds lives
  // on, but the next request creates another.
  Cache().providers.Clear();
}

void Factory::SetDisableCachedProviders(bool disable) { Cache().disabled = disable; }

// Null ends the use of a test provider.
void Factory::SetTestPaymentProvider(std::shared_ptr<IPaymentProviderInner> provider) {
  Cache().testPaymentProvider = std::move(provider);
}

std::shared_ptr<ISocialProviderInner> Factory::CreateProvider(ProviderType type,
                                                              ProviderComponentsPtr components) {
  std::shared_ptr<ISocialProviderInner> provider = Cached(Cache().providers, type);
  if (provider) {
    Log::Trace("Factory.CreatedProvider (taken from cache) {0}", ClassName(*provider));
  } else {
    Log::Trace("Factory.CreateProvider {0}", type);
    if (auto factory = GetFactory<IProviderFactory>(NameOf(type))) provider = factory->CreateProvider();
    if (!Log::Assert(provider != nullptr, "Cannot create provider with type {0}", type)) return nullptr;
    // Must happen before the provider is used: CreateGateway finds the factory by name(), which is
    // derived from id().
    if (auto* own = dynamic_cast<Provider*>(provider.get())) own->SetId(type);
    Cache().providers.Set(type, provider);
  }
  // Also runs for a cached provider. As that object is shared, earlier callers get the new
  // components too.
  provider->SetCommonComponents(std::move(components));
  return provider;
}

std::shared_ptr<ISocialProviderInner> Factory::CreateProvider(const Json& data,
                                                              ProviderComponentsPtr components) {
  auto type = Tools::JSONDeserialize<ProviderType>(data["id"]);
  std::shared_ptr<ISocialProviderInner> provider = CreateProvider(type, std::move(components));
  if (!provider) throw NotSupportedError(Format("Cannot create provider with type {0}", type));
  // A cached provider is populated again, so the latest description applies to everyone who holds
  // it.
  provider->Populate(data);
  return provider;
}

std::shared_ptr<IProviderGateway> Factory::CreateGateway(const ISocialProviderInner& provider,
                                                         ProviderComponentsPtr components) {
  auto factory = GetFactory<IProviderFactory>(provider.name());
  std::shared_ptr<IProviderGateway> gateway =
      factory ? factory->CreateGateway(std::move(components)) : nullptr;
  // The result of this check isn't used, so the caller has to test for null.
  Log::Assert(gateway != nullptr, "Cannot create gateway with type {0}", provider.id());
  Log::Trace("Factory.CreateGateway() result = {0}", gateway ? ClassName(*gateway) : "");
  return gateway;
}

InitAndLoginParamsPtr Factory::CreateProviderInitParams(ProviderType provider, LoginType loginType) {
  auto factory = GetFactory<IProviderFactory>(NameOf(provider));
  InitAndLoginParamsPtr params = factory ? factory->CreateInitParams(loginType) : nullptr;
  // The substitute covers both a missing factory and a factory that returns null.
  return params ? params : std::make_shared<DummyInitAndLoginParams>(provider, loginType);
}

std::shared_ptr<IPaymentProviderInner> Factory::CreatePaymentProvider(PaymentProviderType type,
                                                                      PaymentComponentsPtr components) {
  // The test provider is returned as it is, without receiving `components`.
  if (Cache().testPaymentProvider) return Cache().testPaymentProvider;
  // Replaces the type before the cache is searched, so that Google and GoogleIABv2 share one
  // provider, as do Apple and AppleIAPv2.
  if (type == PaymentProviderType::Google) type = PaymentProviderType::GoogleIABv2;
  if (type == PaymentProviderType::Apple) type = PaymentProviderType::AppleIAPv2;

  std::shared_ptr<IPaymentProviderInner> provider = Cached(Cache().paymentProviders, type);
  if (provider) {
    Log::Trace("Factory.CreatePaymentProvider by type {0} (taken from cache) {1}", type,
               ClassName(*provider));
    // The cached provider was built with the components of an earlier call.
    provider->UpdatePaymentComponents(std::move(components));
    return provider;
  }
  Log::Trace("Factory.CreatePaymentProvider by type {0}", type);
  if (auto factory = GetFactory<IPaymentProviderFactory>(NameOf(type)))
    provider = factory->CreatePaymentProvider(std::move(components));
  if (!provider) {
    Log::Warning("Factory.CreatePaymentProvider: There is no factory for payment type {0}.", type);
    return nullptr;
  }
  // Records the replaced type: a request for Google is stored as GoogleIABv2.
  if (auto* own = dynamic_cast<PaymentProvider*>(provider.get())) own->SetProvider(type);
  Cache().paymentProviders.Set(type, provider);
  Log::Trace("Factory.CreatePaymentProvider by type {0}, result = {1}", type, ClassName(*provider));
  return provider;
}

std::shared_ptr<IPaymentProviderInner> Factory::CreatePaymentProvider(const Json& data,
                                                                      PaymentComponentsPtr components) {
  auto provider = CreatePaymentProvider(Tools::JSONDeserialize<PaymentProviderType>(data["pay_provider"]),
                                        std::move(components));
  // Unlike the login provider's overload, this one returns null for a missing provider and raises
  // no error of its own.
  if (provider) provider->Populate(data);
  return provider;
}

std::shared_ptr<IProviderMixin> Factory::CreateProviderMixin(ISocialProviderInner& provider) {
  // Settings exist only for Guest, so this test picks out the guest on every platform, before the
  // platform matters. The mixin gets a plain pointer, which doesn't keep the provider alive.
  if (std::optional<GuestProviderMixinSettings> settings = CreateProviderMixinSettings(provider.id()))
    return TypesUtils::AssemblyCreateObjectOfType<IProviderMixin>(
        {MOBILE_ASSEMBLY_NAME, PROVIDER_NAMESPACE, "GuestProviderMixin"}, &provider, *settings);
  // Null is a normal result here: other providers have no mixin outside Android and iOS.
  if (!KinswayEngineUtils::GetPlatformIsAndroid() && !KinswayEngineUtils::GetPlatformIsIos()) return nullptr;
  return TypesUtils::AssemblyCreateObjectOfType<IProviderMixin>(
      {MOBILE_ASSEMBLY_NAME, PROVIDER_NAMESPACE, "MobileProviderMixin"}, &provider);
}

std::optional<GuestProviderMixinSettings> Factory::CreateProviderMixinSettings(ProviderType type) {
  if (type != ProviderType::Guest) return std::nullopt;
  return GuestProviderMixinSettings{KinswaySettings::config().guest.clientToken};
}

std::shared_ptr<ProfileRequestHolder> Factory::CreateProfileRequestHolder(
    const ProfileRequestHolderInitParam& initParams, const ProfileRequestHolderSettings& settings) {
  if (settings.providerType != ProviderType::Vkontakte)
    return std::make_shared<ProfileRequestHolder>(initParams, settings);
  // This subclass lives in the provider's own module, so it is created by name, and the result is
  // null if the class isn't found.
  return TypesUtils::AssemblyCreateObjectOfType<ProfileRequestHolder>(
      {AssemblyOf("Vkontakte"), PROVIDER_NAMESPACE, "VkontakteProfileRequestHolder"}, initParams, settings);
}

std::shared_ptr<IDevice> Factory::CreateDevice() {
  // The namespace ends in "Android" or "IOS". Elsewhere PhoneName is empty, and the name ends in a
  // dot.
  auto native = TypesUtils::AssemblyCreateObjectOfType<IDevice>(
      {MOBILE_ASSEMBLY_NAME, "Bramblewick.Kinsway.Engine." + PhoneName("IOS"), "Device"});
  // The fallback also serves a phone whose native class can't be created.
  return native ? native : std::make_shared<SystemInfoDevice>();
}

std::shared_ptr<IWebViewAdapter> Factory::CreateWebViewAdapter(const std::string& editorRedirectUrl) {
  constexpr char nameSpace[] = "Bramblewick.WebView";
  // The spelling is part of the class name: "Ios" leads to "IosWebViewAdapter", while CreateDevice
  // needs "IOS". The redirect address goes only to the editor's adapter.
  if (std::string phone = PhoneName("Ios"); !phone.empty())
    return TypesUtils::AssemblyCreateObjectOfType<IWebViewAdapter>(
        {MOBILE_ASSEMBLY_NAME, nameSpace, phone + "WebViewAdapter"});
  return TypesUtils::AssemblyCreateObjectOfType<IWebViewAdapter>(
      {BASE_ASSEMBLY_NAME, nameSpace, "EditorWebViewAdapter"}, editorRedirectUrl);
}

}  // namespace social_sdk
