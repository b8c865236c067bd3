#include "game/payments/StoreManager.h"

#include "core/settings/ISettings.h"
#include "core/settings/LocalSettings.h"
#include "engine/device/services/Browser.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace payments {

namespace {
constexpr std::string_view PackageId = "town.shop", StoreHost = "store.town.test";
}

std::string StoreManager::androidLink() { return Format("market://details?id={0}", PackageId); }

std::string StoreManager::iosLink() const {
  return Format("itms-apps://{0}/app/id{1}", StoreHost, _settings.localSettings().iOSAppAppleId);
}

std::string StoreManager::webLink() {
  return Format("https://{0}/store/apps/details?id={1}", StoreHost, PackageId);
}

void StoreManager::OpenSelfStorePage() {
  const std::string link = Browser::CanOpen(androidLink()) ? androidLink() : webLink();
  CustomLog::Log("opening store url:: " + link);
  TheBrowser().Open(link);
}

}  // namespace payments
