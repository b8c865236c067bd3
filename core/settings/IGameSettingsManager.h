#pragma once

#include <optional>
#include <string>

#include "core/commands/session/RKGameSettings.h"

namespace core {

class GameSettingsManagerHelper;

// The player's volume and language settings. The server stores them with his account. The device has a copy,
// so that they already apply to the first screen.
class IGameSettingsManager {
 public:
  virtual ~IGameSettingsManager() = default;

  // The settings window uses these functions. Changes take effect at once, and CommitSettings stores them.
  virtual std::optional<commands::RKGameSettings> CloneCurrentGameSettings()
      const = 0;  // none until they are loaded
  virtual void ApplyNewClientSettings(const commands::RKGameSettings& settings) = 0;
  virtual void CommitSettings() = 0;

  virtual std::string currentLocale() const = 0;  // for example "en_US"
  // Changes sound and language without changing the settings, for example to mute the game during an advert.
  virtual GameSettingsManagerHelper& raw() = 0;

  // Called at the start. The settings on the device apply until the login brings those of the account.
  virtual void InitStarUpSettings() = 0;
  virtual void SyncGameSettingsOnLoginBeforeSync(const commands::RKGameSettings& settings) = 0;
};

}  // namespace core
