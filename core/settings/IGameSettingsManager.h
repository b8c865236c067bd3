#pragma once

#include <optional>
#include <string>

#include "core/commands/session/RKGameSettings.h"

namespace core {

class GameSettingsManagerHelper;

// How loud the player wants the game, and in which language. The server keeps it with his account, the device
// has a copy, so that the first screen is right already.
class IGameSettingsManager {
 public:
  virtual ~IGameSettingsManager() = default;

  // For the settings window. Changes are heard and seen at once, and kept with CommitSettings.
  virtual std::optional<commands::RKGameSettings> CloneCurrentGameSettings()
      const = 0;  // none before the login
  virtual void ApplyNewClientSettings(const commands::RKGameSettings& settings) = 0;
  virtual void CommitSettings() = 0;

  virtual std::string currentLocale() const = 0;  // "en_US"
  // Changes sound and language without changing the settings; adverts mute the game with it.
  virtual GameSettingsManagerHelper& raw() = 0;

  // For the start-up flow: what the device remembers holds until the login tells more.
  virtual void InitStarUpSettings() = 0;
  virtual void SyncGameSettingsOnLoginBeforeSync(const commands::RKGameSettings& settings) = 0;
};

}  // namespace core
