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

// Changes sound and language directly, whatever the settings say.
class GameSettingsManagerHelper {
 public:
  explicit GameSettingsManagerHelper(IIoC& ioc) : _audioManager(ioc), _localization(ioc) {}

  void SetMusicVolume(float volume);
  void SetMusicEnabled(bool enabled);
  void SetSoundsVolume(float volume);
  void SetSoundEnabled(bool enabled);
  // For an advert the game is muted, and afterwards sounds as the settings say: what has volume 0 stays off.
  void SetAllAudioEnabled(bool enabled);
  void SetAllAudioWithSettings(const commands::RKGameSettings& settings);

  void SetLocale(const std::string& locale);

 private:
  LazyInjection<IAudioManager> _audioManager;
  LazyInjection<localisation::ILocalization> _localization;
};

}  // namespace core
