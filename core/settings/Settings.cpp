/*
 * Loads the build's settings and the sets of servers from assets when the objects are constructed.
 * After a login, AddProjectData replaces the hosts in memory with those it was given. A missing
 * asset isn't an error: its settings then have their default values.
 */
#include "core/settings/Settings.h"

#include "core/login/QuorlithVexaProjectData.h"

namespace core {
namespace {

template <class T>
T ReadAsset(std::string_view path) {
  Ref<T> asset = engine::FindAsset<T>(path);
  // Returns a copy, so that later changes, such as new hosts after a login, don't alter the asset
  // itself.
  return asset ? *asset : T();
}

// Keeps the old host if `given` is empty.
void Replace(std::string& host, const std::string& given, const char* scheme = "") {
  if (!given.empty()) host = scheme + given;
}

}  // namespace

Settings::Settings()
    : _localSettings(ReadAsset<LocalSettings>("Settings/LocalSettings")),
      _serverSettings(ReadAsset<LocalServerSettings>("Settings/LocalServerSettings")) {}

std::string Settings::initSku() const {
  // Read on each call, because no copy of the platform settings is kept.
  return ReadAsset<AllPlatformSettings>("Settings/PlatformSettings").Android.initSku;
}

LogSettings Settings::logSettings() const {
  return {_localSettings.minLogLevel, _localSettings.enableLogFilter, _localSettings.logTags,
          _localSettings.tempLogStorageCount};
}

void Settings::AddProjectData(const QuorlithVexaProjectData& projectData) {
  // The login gives these two hosts without a scheme, but they are kept with one. An empty host
  // must not become a bare scheme, so Replace checks it first.
  Replace(_serverSettings.fileServer, projectData.dynamic_host, "https://");
  Replace(_serverSettings.staticHost, projectData.static_host, "https://");
  Replace(_serverSettings.tutorialDownloadPath, projectData.tutorial_path);
  Replace(_serverSettings.avatarUploadHost, projectData.avatar_static_host);
  Replace(_serverSettings.avatarDownloadHost, projectData.avatar_static_host_data);
  Replace(_serverSettings.statProjectName, projectData.stat_project);
  // Unlike the hosts, an empty version also replaces the old one.
  _clientViewShopMinVersion = projectData.client_view_shop_min_version;
}

ServerConfig::ServerConfig() : _settings(ReadAsset<ServerSettings>("Settings/RKServerSettings")) {}

// Empty values are copied too. `current` keeps its old name, so isProdBuild and isQaBuild don't
// follow the copied configuration.
void LocalServerSettings::FillConfigurationParams(const ServerConfiguration& configuration) {
  statProjectName = configuration.statProjectName;
  debug = configuration.debug;
  clientType = configuration.clientType;
  vexaProjectId = configuration.vexaProjectId;
  vexaAppId = configuration.vexaAppId;
  vexaAndroidAppId = configuration.vexaAndroidAppId;
  vexaAppleIdAppId = configuration.vexaAppleIdAppId;
}

}  // namespace core
