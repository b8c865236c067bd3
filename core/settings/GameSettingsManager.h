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
  // Uses these settings from now on. If they contain no language, uses the device's.
  void Take(const RKGameSettings& settings);
  void SendToServer();

  void PreInitSettings();
  // Applies the settings that have changed, or all of them with `force`. Returns whether any were applied.
  bool ApplySettings(const RKGameSettings& newSettings, const RKGameSettings& oldSettings, bool force);
  void ApplyMusicVolume(float volume);
  void ApplySoundsVolume(float volume);

  commands::IRKCommandServer& _commandServer;
  IPlatformStuff& _platform;
  GameSettingsManagerHelper _raw;
  std::optional<RKGameSettings> _gameSettings;  // none until loaded from the device or the server
  bool _cameWithLogin = false;                  // if true, the older settings from the sync are ignored
};

}  // namespace core
