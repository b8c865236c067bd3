#pragma once

#include "core/settings/DungeonData.h"
#include "core/settings/UserLocalSettingsValue.h"
#include "social_sdk/ProviderType.h"

namespace core {

// What the device remembers of the way the player last used the game.
class ILocalUserSettings {
 public:
  virtual ~ILocalUserSettings() = default;

  // ---- shared by all accounts
  UserLocalIntSetting photoCacheVersion{"PHOTO_CACHE_VERSION"};             // of the heroes' portraits
  UserLocalIntSetting pushPermissionShowFlag{"PUSH_PERMISSION_SHOW_FLAG"};  // 1: the player was asked
  UserLocalIntSetting socialProvider{"SOCIAL_PROVIDER", -1};  // of the account he has linked; -1 is none
  UserLocalIntSetting loginProvider{"LOGIN_PROVIDER", int32_t(social_sdk::ProviderType::Guest)};
  UserLocalResourcesSettings resourcesSettings{"RESOURCES_TO_SHOW"};

  // How the tabs of the inventory are sorted.
  UserLocalIntSetting inventorySort{"Inventory"}, reagentsSort{"Reagents"}, miscSort{"Boost"};

  // The tabs that windows showed last.
  UserLocalStringSetting inventorySaveTab{"INVENTORY_SAVE_TAB", "Inventory"};
  UserLocalIntSetting characterSaveTab{"CHARACTER_SAVE_TAB"}, buyCharacterSaveTab{"BUY_CHARACTER_SAVE_TAB"};
  UserLocalIntSetting dungeonSaveTab{"DUNGEON_SAVE_TAB"};
  UserLocalStringSetting windowsSaveTab{"WINDOWS_SAVE_TAB", "Section"};
  UserLocalStringSetting furnitureSaveTab{"FURNITURE_SAVE_TAB", "showcase"};
  UserLocalStringSetting surfaceSaveTab{"SURFACE_SAVE_TAB", "Floor"};
  UserLocalStringSetting bluePrintTab{"BluePrintTab", "All"}, bluePrintSubTab{"BluePrintSubTab", "Time"};
  UserLocalStringDictionarySetting bluePrintLastSubTabs{"BluePrintLastSubTabs"};  // by tab

  // ---- of the account that is logged in
  UserLocalCameraSettings cameraSettings{"SHOP_CAMERA_SETTINGS"};
  UserLocalStringSetting offersShowTime{"OFFER_SHOWN_TIME"};         // when the global offer was last shown
  UserLocalStringSetting lastShownDefence{"LAST_SHOWN_DEFENCE_ID"};  // the siege whose preparation was shown

  // ---- dungeons
  DungeonData dungeonData;
  DungeonRoomBookmark dungeonRoomBookmark;

  virtual void SaveCommonSettings() = 0;  // what all accounts share
  // Deletes these, and when the global offer was last shown; the login stays. Nothing here calls it.
  virtual void ClearCommonData() = 0;

  // Called by the start-up flow: the player whose settings count from now on.
  virtual void SetUser(const std::string& userId) = 0;
};

}  // namespace core
