/*
 * Answers questions about the build and its servers from two copies in memory, _localSettings and
 * _serverSettings. The hosts can change with AddProjectData, so callers should ask again after a
 * login instead of keeping an old text. ServerConfig separately holds the sets of servers by name.
 */
#pragma once

#include "core/settings/IServerConfig.h"
#include "core/settings/ISettings.h"

namespace core {

class Settings final : public ISettings, public Tracked {
 public:
  Settings();

  const LocalSettings& localSettings() const override { return _localSettings; }
  // The reference shows later changes to the hosts, while the getters that return a std::string
  // give a copy of the present value.
  const LocalServerSettings& localServerSettings() const override { return _serverSettings; }

  std::string serverConfigurationName() const { return _serverSettings.current; }
  // Changes the name alone; IDs and hosts stay. It also decides where statistics go:
  // useProdStatAndRovlogs is true for "prod" and "pre", but false for "qa".
  void SetServerConfigurationName(std::string name) { _serverSettings.current = std::move(name); }

  std::string initSku() const override;
  std::string fileServer() const override { return _serverSettings.fileServer; }
  // Built from the current file server, so it follows a host that the login has replaced.
  std::string revisionPath() const override { return fileServer() + "/s/revisions.txt"; }
  std::string tutorialPath() const override { return _serverSettings.tutorialDownloadPath; }
  std::string staticHost() const override { return _serverSettings.staticHost; }
  std::string avatarUploadHost() const override { return _serverSettings.avatarUploadHost; }
  std::string avatarDownloadHost() const override { return _serverSettings.avatarDownloadHost; }
  std::string clientViewShopMinVersion() const override { return _clientViewShopMinVersion; }

  std::string statProjectName() const override { return _serverSettings.statProjectName; }
  bool useProdStatAndRovlogs() const override { return _serverSettings.useProdStatAndRovlogs(); }
  std::string clientVersion() const override { return _localSettings.clientVersion; }
  std::string clientVersionCode() const override { return _localSettings.clientVersionCode; }
  LogSettings logSettings() const override;

  void AddProjectData(const QuorlithVexaProjectData& projectData) override;

 private:
  LocalSettings _localSettings;
  LocalServerSettings _serverSettings;
  std::string _clientViewShopMinVersion;
};

class ServerConfig final : public IServerConfig {
 public:
  ServerConfig();

  // The map isn't changed after the constructor, so a reference to it stays usable as long as this
  // object exists.
  const OrderedMap<std::string, ServerConfiguration>& configurations() const override {
    return _settings.configurations;
  }

 private:
  ServerSettings _settings;
};

}  // namespace core
