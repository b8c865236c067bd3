#include "social_sdk/common/KinswayVerify.h"

#include "social_sdk/common/Log.h"

namespace social_sdk {

void KinswayVerify::Error(const std::string& objName, const std::string& message) {
  throw base::Error("!WTF! " + objName + " verify error: " + message);
}

void KinswayVerify::FB_KINSWAY_ON() {
  Error("FB_KINSWAY_ON", "Turn on Facebook Support in Editor->Kinsway->Settings.");
}

void KinswayVerify::CopyPluginFolderFailed(const std::string& destinationPath, const base::Error& error) {
  Log::Error(error.message() + "\n" + error.place());
  Error("CopyPluginFolderFailed",
        "Cannot rewrite \"" + destinationPath + "\".\nPerhapse folder is locked or held by other process.");
}

}  // namespace social_sdk
