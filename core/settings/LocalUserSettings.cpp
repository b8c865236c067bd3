/*
 * Saves, deletes and switches the device's settings in groups. SaveCommonSettings and
 * ClearCommonData share the list in ForCommonSettings, while SetUser handles the settings of one
 * account.
 */
#include "core/settings/LocalUserSettings.h"

#include "libs/base/Console.h"
#include "libs/base/Text.h"

namespace core {

void LocalUserSettings::ForCommonSettings(auto action) {
  // The settings have different types, so a loop can't hold them. The fold calls `action` on each
  // in the order listed.
  auto each = [&](auto&... settings) { (action(settings), ...); };
  each(inventorySort, reagentsSort, miscSort, bluePrintTab, bluePrintSubTab, inventorySaveTab,
       characterSaveTab, buyCharacterSaveTab, dungeonSaveTab, windowsSaveTab, furnitureSaveTab,
       surfaceSaveTab, pushPermissionShowFlag, resourcesSettings, photoCacheVersion);
}

void LocalUserSettings::SaveCommonSettings() {
  // Not in the shared list, because ClearCommonData must not delete it.
  socialProvider.Save();
  ForCommonSettings([](auto& setting) { setting.Save(); });
}

void LocalUserSettings::ClearCommonData() {
  offersShowTime.Delete();
  ForCommonSettings([](auto& setting) { setting.Delete(); });
}

void LocalUserSettings::SetUser(const std::string& userId) {
  auto belongsToHim = [&](auto& setting) {
    setting.SetUserId(userId);
    setting.Reset();
  };
  belongsToHim(cameraSettings);
  TheConsole().Write(ConsoleKind::plain, Format("SetUser {0} reset SHOP_CAMERA_SETTINGS", userId));
  belongsToHim(offersShowTime);
  belongsToHim(lastShownDefence);
}

}  // namespace core
