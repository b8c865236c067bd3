#pragma once

#include "core/settings/DungeonData.h"
#include "core/settings/UserLocalSettingsValue.h"
#include "social_sdk/ProviderType.h"

namespace core {

// Settings of this device only, such as a window's last open tab.
class ILocalUserSettings {
 public:
  virtual ~ILocalUserSettings() = default;

  // ---- shared by all accounts on the device
  UserLocalIntSetting photoCacheVersion{"PHOTO_CACHE_VERSION"};  // version of the heroes' portraits
  // 1: the player was asked to allow notifications.
  UserLocalIntSetting pushPermissionShowFlag{"PUSH_PERMISSION_SHOW_FLAG"};
  UserLocalIntSetting socialProvider{"SOCIAL_PROVIDER", -1};  // of the player's linked account; -1: none
  UserLocalIntSetting loginProvider{"LOGIN_PROVIDER", int32_t(social_sdk::ProviderType::Guest)};
  UserLocalResourcesSettings resourcesSettings{"RESOURCES_TO_SHOW"};

  // How each tab of the inventory is sorted.
  UserLocalIntSetting inventorySort{"Inventory"}, reagentsSort{"Reagents"}, miscSort{"Boost"};

  // Which tab was last open in each window.
  UserLocalStringSetting inventorySaveTab{"INVENTORY_SAVE_TAB", "Inventory"};
  UserLocalIntSetting characterSaveTab{"CHARACTER_SAVE_TAB"}, buyCharacterSaveTab{"BUY_CHARACTER_SAVE_TAB"};
  UserLocalIntSetting dungeonSaveTab{"DUNGEON_SAVE_TAB"};
  UserLocalStringSetting windowsSaveTab{"WINDOWS_SAVE_TAB", "Section"};
  UserLocalStringSetting furnitureSaveTab{"FURNITURE_SAVE_TAB", "showcase"};
  UserLocalStringSetting surfaceSaveTab{"SURFACE_SAVE_TAB", "Floor"};
  UserLocalStringSetting bluePrintTab{"BluePrintTab", "All"}, bluePrintSubTab{"BluePrintSubTab", "Time"};
  UserLocalStringDictionarySetting bluePrintLastSubTabs{"BluePrintLastSubTabs"};  // keys: the main tabs

  // ---- separate for each account
  UserLocalCameraSettings cameraSettings{"SHOP_CAMERA_SETTINGS"};
  UserLocalStringSetting offersShowTime{"OFFER_SHOWN_TIME"};         // when a global offer was last shown
  UserLocalStringSetting lastShownDefence{"LAST_SHOWN_DEFENCE_ID"};  // the last siege that was announced

  // ---- dungeons
  DungeonData dungeonData;
  DungeonRoomBookmark dungeonRoomBookmark;

  // Saves the settings that all accounts share, except loginProvider and bluePrintLastSubTabs.
  virtual void SaveCommonSettings() = 0;
  // Deletes the stored settings that all accounts share, except socialProvider, loginProvider and
  // bluePrintLastSubTabs. Also deletes offersShowTime.
  virtual void ClearCommonData() = 0;

  // Loads the settings that are separate for each account.
  virtual void SetUser(const std::string& userId) = 0;
};

}  // namespace core
