#pragma once

#include <string>

#include "core/container/LazyInjection.h"

namespace commands {
struct RKGameSettings;
}
namespace localisation {
class ILocalization;
}

namespace core {

class IAudioManager;

// Changes sound and language directly, without changing the player's settings.
class GameSettingsManagerHelper {
 public:
  explicit GameSettingsManagerHelper(IIoC& ioc) : _audioManager(ioc), _localization(ioc) {}

  void SetMusicVolume(float volume);
  void SetMusicEnabled(bool enabled);
  void SetSoundsVolume(float volume);
  void SetSoundEnabled(bool enabled);
  // For example, to mute the game during an advert.
  void SetAllAudioEnabled(bool enabled);
  // Switches music and sounds on again, each only if its volume in `settings` isn't 0.
  void SetAllAudioWithSettings(const commands::RKGameSettings& settings);

  void SetLocale(const std::string& locale);

 private:
  LazyInjection<IAudioManager> _audioManager;
  LazyInjection<localisation::ILocalization> _localization;
};

}  // namespace core
