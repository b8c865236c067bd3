/*
 * Clears one player's data from the device: first the preferences, then the folders that services
 * filled for him.
 */
#include "core/start/ForgetPlayer.h"

#include "core/platform/PlatformStuff.h"
#include "engine/device/FileRoot.h"
#include "engine/device/Preferences.h"
#include "libs/base/CatchAndLog.h"

namespace core {

void ForgetPlayer() {
  // The listed keys are the ones that stay. A new preference that must survive a change of player
  // has to be added here.
  engine::ThePreferences().DeleteAll(
      {"gdpr_agreed", "gdp_ignore", "BrambleGdprAccepted", "BrambleGdprEnabled", "SOCIAL_PROVIDER",
       "LOGIN_PROVIDER", "AccessTokenGoogle", "AppleJwtTokenDesktop", "AppleUserId", "AppleAccessToken",
       "AppleJWTToken", "Kinsway.Device.Ids", "GAME_SETTINGS_jneslkgskgl7980",
       "BrambleCheckDomainAvailability_Key", "AdjustInstallReferrerFlowOneTimeSendKey_wefwf",
       "LogEngagedPlayerEvent_Sended", "OverallTimeKey_FirebaseAnalyticsService"});
  // Saved before the folders are touched, so an error there can't keep this from being stored.
  engine::ThePreferences().Save();
  // Only these folders belong to the player. The other files are for everybody who plays on this device.
  CatchAndLog("removing the player's files from the device", [] {
    engine::FileRoot files(PlatformStuff().persistentPath());
    for (const char* folder : {"heroes", "notifications", "offers"})
      if (files.FolderExists(folder)) files.RemoveFolder(folder);
  });
}

}  // namespace core
