#pragma once

#include <string>
#include <vector>

#include "engine/assets/Assets.h"
#include "libs/base/OrderedMap.h"
#include "libs/logging/LogLevels.h"

namespace core {

// What a build of the client says of itself: the asset "Settings/LocalSettings".
struct LocalSettings : engine::SettingsAsset {
  std::string currentUserId;  // whose settings on this device are in use
  std::string tutorialBranch;
  std::string clientVersion, clientVersionCode;
  // The game's page in the phone's store, which is opened when a newer client is needed.
  std::string storeHost, packageId, iOSAppAppleId;

  // The log.
  LogLevels minLogLevel = LogLevels::Info;
  bool enableLogFilter = false, withoutStackTrace = false;
  OrderedMap<std::string, bool> logTags;
  int32_t tempLogStorageCount = 0;

  std::vector<std::string> abTags;  // groups of players that get files of their own
  FIELDS(currentUserId, tutorialBranch, clientVersion, clientVersionCode, storeHost, packageId, iOSAppAppleId,
         minLogLevel, enableLogFilter, withoutStackTrace, logTags, tempLogStorageCount, abTags)
};

// What differs between stores: the asset "Settings/PlatformSettings".
struct PlatformSettings {
  std::string initSku;  // for the login
  FIELDS(initSku)
};
struct AllPlatformSettings : engine::SettingsAsset {
  PlatformSettings Android;
  FIELDS(Android)
};

// One set of servers, and all of them: the asset "Settings/RKServerSettings".
struct ServerConfiguration {
  std::string statProjectName;
  std::vector<std::string> sandboxes;
  int32_t debug = 0;
  int32_t vexaProjectId = 0, vexaAppId = 0, vexaAndroidAppId = 0, vexaAppleIdAppId = 0;
  std::string clientType;
  FIELDS(statProjectName, sandboxes, debug, vexaProjectId, vexaAppId, vexaAndroidAppId, vexaAppleIdAppId,
         clientType)
};
struct ServerSettings : engine::SettingsAsset {
  OrderedMap<std::string, ServerConfiguration> configurations;
  FIELDS(configurations)
};

// The servers that it begins with: the asset "Settings/LocalServerSettings". A login may name others.
struct LocalServerSettings : engine::SettingsAsset {
  std::string current;  // "prod", "pre" or "qa"
  std::string sandbox;
  std::string clientType;
  std::string someExtra;           // a fixed text that the back ends expect of every client
  bool allowPlainSockets = false;  // for test servers on other machines that have no certificate

  std::string fileServer, staticHost;                // with their scheme
  std::string avatarUploadHost, avatarDownloadHost;  // without
  std::string tutorialDownloadPath;
  std::string statProjectName;

  int32_t debug = 0;
  int32_t vexaProjectId = 0, vexaAppId = 0, vexaAndroidAppId = 0, vexaAppleIdAppId = 0;
  FIELDS(current, sandbox, clientType, someExtra, allowPlainSockets, fileServer, staticHost, avatarUploadHost,
         avatarDownloadHost, tutorialDownloadPath, statProjectName, debug, vexaProjectId, vexaAppId,
         vexaAndroidAppId, vexaAppleIdAppId)

  // Takes over all but the sandboxes.
  void FillConfigurationParams(const ServerConfiguration& configuration);

  bool isProdBuild() const { return current == "prod"; }
  bool isQaBuild() const { return current == "qa"; }
  // Statistics and remote logs of other builds go to test servers.
  bool useProdStatAndRovlogs() const { return isProdBuild() || current == "pre"; }
};

}  // namespace core
