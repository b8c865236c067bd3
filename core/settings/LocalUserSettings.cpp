#include "core/settings/LocalUserSettings.h"

#include "libs/base/Console.h"
#include "libs/base/Text.h"

namespace core {

void LocalUserSettings::SaveCommonSettings() {
  auto save = [](auto&... settings) { (settings.Save(), ...); };
  save(socialProvider, inventorySort, reagentsSort, miscSort, bluePrintTab, bluePrintSubTab, inventorySaveTab,
       characterSaveTab, buyCharacterSaveTab, dungeonSaveTab, windowsSaveTab, furnitureSaveTab,
       surfaceSaveTab, pushPermissionShowFlag, resourcesSettings, photoCacheVersion);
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
