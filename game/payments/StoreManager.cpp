/*
 * Builds links to the game's store pages from the local settings, and opens one of them for the
 * player.
 */
#include "game/payments/StoreManager.h"

#include "core/settings/ISettings.h"
#include "core/settings/LocalSettings.h"
#include "engine/device/services/Browser.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace payments {

std::string StoreManager::androidLink() const {
  return Format("market://details?id={0}", _settings.localSettings().packageId);
}

std::string StoreManager::iosLink() const {
  const LocalSettings& build = _settings.localSettings();
  return Format("itms-apps://{0}/app/id{1}", build.storeHost, build.iOSAppAppleId);
}

std::string StoreManager::webLink() const {
  const LocalSettings& build = _settings.localSettings();
  return Format("https://{0}/store/apps/details?id={1}", build.storeHost, build.packageId);
}

void StoreManager::OpenSelfStorePage() {
  const std::string link = Browser::CanOpen(androidLink()) ? androidLink() : webLink();
  CustomLog::Log("opening store url:: " + link);
  TheBrowser().Open(link);
}

}  // namespace payments
