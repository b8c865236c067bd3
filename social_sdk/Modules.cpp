/*
 * Fills the registries from which the SDK makes its platform parts and providers by name.
 * RegisterModules first runs RegisterPlatforms, which gives TypesUtils a creating lambda for each
 * class under an assembly, a namespace and a class name, then registers the provider factories
 * with Factory under short names. These names are keys: a changed spelling still compiles, but a
 * look-up by the old name no longer finds the entry.
 */
#include "social_sdk/Modules.h"

#include "social_sdk/device/NativeBridges.h"
#include "social_sdk/oauth/WebViewAdapters.h"
#include "social_sdk/payment/FakeProviders.h"
#include "social_sdk/payment/GoogleIABv2ProviderFactory.h"
#include "social_sdk/providers/Factory.h"
#include "social_sdk/providers/ProviderFactories.h"
#include "social_sdk/providers/guest/ProviderMixins.h"

namespace social_sdk {

namespace {

// Registers what the providers need from the platform, under the names that Factory asks for.
void RegisterPlatforms() {
  constexpr const char *mobile = Factory::MOBILE_ASSEMBLY_NAME, *webView = "Bramblewick.WebView";
  // The types after the interface are the creator's arguments. This one dereferences the provider,
  // so a caller must pass one that isn't null.
  TypesUtils::Register<IProviderMixin, ISocialProviderInner*>(
      {mobile, Factory::PROVIDER_NAMESPACE, "MobileProviderMixin"},
      [](auto* provider) { return std::make_shared<MobileProviderMixin>(*provider); });
  TypesUtils::Register<IProviderMixin, ISocialProviderInner*, GuestProviderMixinSettings>(
      {mobile, Factory::PROVIDER_NAMESPACE, "GuestProviderMixin"}, [](auto* provider, auto settings) {
        return std::make_shared<GuestProviderMixin>(*provider, settings);
      });
  // Both device entries make a NativeDevice and differ in the bridge function they hand over, so
  // the namespace used in the look-up decides which bridge serves it.
  TypesUtils::Register<IDevice>({mobile, "Bramblewick.Kinsway.Engine.Android", "Device"},
                                [] { return std::make_shared<NativeDevice>(AndroidBridge::Device_id); });
  TypesUtils::Register<IDevice>({mobile, "Bramblewick.Kinsway.Engine.IOS", "Device"},
                                [] { return std::make_shared<NativeDevice>(IOSBridge::Device_id); });
  TypesUtils::Register<IWebViewAdapter>({mobile, webView, "AndroidWebViewAdapter"},
                                        [] { return std::make_shared<AndroidWebViewAdapter>(); });
  // Unlike the Android adapter, this one belongs to the base assembly and needs a redirect URL.
  TypesUtils::Register<IWebViewAdapter, std::string>(
      {Factory::BASE_ASSEMBLY_NAME, webView, "EditorWebViewAdapter"},
      [](std::string redirectUrl) { return std::make_shared<EditorWebViewAdapter>(redirectUrl); });
}

}  // namespace

void RegisterModules() {
  RegisterPlatforms();
  Factory::Register<GuestProviderFactory>("Guest");
  Factory::Register<BrambleGuestProviderFactory>("BrambleGuest");
  Factory::Register<FakeSNProviderFactory>("FakeSN");
  Factory::Register<GoogleProviderFactory>("Google");
  Factory::Register<AppleIDProviderFactory>("AppleID");

  // The names above also occur in ProviderType, those below in PaymentProviderType.
  Factory::Register<FakeProviderFactory>("Fake");
  Factory::Register<GoogleIABv2ProviderFactory>("GoogleIABv2");
  Factory::Register<StubProviderFactory>("Stub");
}

}  // namespace social_sdk
