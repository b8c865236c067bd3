#pragma once

#include <string>
#include <vector>

#include "engine/assets/Assets.h"
#include "libs/base/OrderedMap.h"
#include "libs/logging/LogLevels.h"

namespace core {

// Information about this build of the client. Read from the asset "Settings/LocalSettings".
struct LocalSettings : engine::SettingsAsset {
  std::string currentUserId;  // not used
  std::string tutorialBranch;
  std::string clientVersion, clientVersionCode;
  // The game's page in the app store. The client opens this page when the player must update the game.
  std::string storeHost, packageId, iOSAppAppleId;

  LogLevels minLogLevel = LogLevels::Info;
  bool enableLogFilter = false, withoutStackTrace = false;
  OrderedMap<std::string, bool> logTags;
  int32_t tempLogStorageCount = 0;

  std::vector<std::string> abTags;  // not used
  FIELDS(currentUserId, tutorialBranch, clientVersion, clientVersionCode, storeHost, packageId, iOSAppAppleId,
         minLogLevel, enableLogFilter, withoutStackTrace, logTags, tempLogStorageCount, abTags)
};

// Settings that differ between app stores. Read from the asset "Settings/PlatformSettings".
struct PlatformSettings {
  // Any product of the game in the app store. The login needs it to prepare payments.
  std::string initSku;
  FIELDS(initSku)
};
struct AllPlatformSettings : engine::SettingsAsset {
  PlatformSettings Android;
  FIELDS(Android)
};

// One set of servers.
struct ServerConfiguration {
  std::string statProjectName;
  std::vector<std::string> sandboxes;
  int32_t debug = 0;
  int32_t vexaProjectId = 0, vexaAppId = 0, vexaAndroidAppId = 0, vexaAppleIdAppId = 0;
  std::string clientType;
  FIELDS(statProjectName, sandboxes, debug, vexaProjectId, vexaAppId, vexaAndroidAppId, vexaAppleIdAppId,
         clientType)
};
// All sets of servers. Read from the asset "Settings/RKServerSettings".
struct ServerSettings : engine::SettingsAsset {
  OrderedMap<std::string, ServerConfiguration> configurations;
  FIELDS(configurations)
};

// The build's settings for its servers. Read from the asset "Settings/LocalServerSettings". A login may
// replace the hosts.
struct LocalServerSettings : engine::SettingsAsset {
  std::string current;  // "prod", "pre" or "qa"
  std::string sandbox;
  std::string clientType;
  std::string someExtra;  // a fixed text that the back ends expect from every client
  // Allows unencrypted connections to other machines, for test servers without a certificate.
  bool allowPlainSockets = false;

  std::string fileServer, staticHost;                // with "https://"
  std::string avatarUploadHost, avatarDownloadHost;  // without "https://"
  std::string tutorialDownloadPath;
  std::string statProjectName;

  int32_t debug = 0;
  int32_t vexaProjectId = 0, vexaAppId = 0, vexaAndroidAppId = 0, vexaAppleIdAppId = 0;
  FIELDS(current, sandbox, clientType, someExtra, allowPlainSockets, fileServer, staticHost, avatarUploadHost,
         avatarDownloadHost, tutorialDownloadPath, statProjectName, debug, vexaProjectId, vexaAppId,
         vexaAndroidAppId, vexaAppleIdAppId)

  // Copies everything from `configuration` except the sandboxes.
  void FillConfigurationParams(const ServerConfiguration& configuration);

  bool isProdBuild() const { return current == "prod"; }
  bool isQaBuild() const { return current == "qa"; }
  // If false, statistics and error reports go to test servers.
  bool useProdStatAndRovlogs() const { return isProdBuild() || current == "pre"; }
};

}  // namespace core
