#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/settings/GameSettingsManagerHelper.h"
#include "core/settings/IGameSettingsManager.h"

namespace commands {
class IRKCommandServer;
struct RKSyncGameSettings;
}  // namespace commands

namespace core {

class IPlatformStuff;

class GameSettingsManager final : public IGameSettingsManager, public commands::BaseRKCommandSubscriber {
 public:
  GameSettingsManager(commands::IRKCommandServer& commandServer, IPlatformStuff& platform, IIoC& ioc);
  static void BindHandlers(commands::Handlers& on);

  std::optional<commands::RKGameSettings> CloneCurrentGameSettings() const override { return _gameSettings; }
  void ApplyNewClientSettings(const commands::RKGameSettings& settings) override;
  void CommitSettings() override;

  std::string currentLocale() const override;
  GameSettingsManagerHelper& raw() override { return _raw; }

  void InitStarUpSettings() override;
  void SyncGameSettingsOnLoginBeforeSync(const commands::RKGameSettings& settings) override;

 private:
  using RKGameSettings = commands::RKGameSettings;
  void SyncGameSettings(const commands::RKSyncGameSettings& command);
  // Makes these the current settings. If they contain no language, adds the device's language.
  void Take(const RKGameSettings& settings);
  void SendToServer();

  void PreInitSettings();
  // Applies the changed settings, or all of them with `force`. Returns whether any were applied.
  bool ApplySettings(const RKGameSettings& newSettings, const RKGameSettings& oldSettings, bool force);
  void ApplyMusicVolume(float volume);
  void ApplySoundsVolume(float volume);

  commands::IRKCommandServer& _commandServer;
  IPlatformStuff& _platform;
  GameSettingsManagerHelper _raw;
  std::optional<RKGameSettings> _gameSettings;  // none until loaded from the device or the server
  // If the login has brought the settings, those from the game server are ignored.
  bool _cameWithLogin = false;
};

}  // namespace core
