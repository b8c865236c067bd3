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

// Turns sound and language, whatever the settings say.
class GameSettingsManagerHelper {
 public:
  explicit GameSettingsManagerHelper(IIoC& ioc) : _audioManager(ioc), _localization(ioc) {}

  void SetMusicVolume(float volume);
  void SetMusicEnabled(bool enabled);
  void SetSoundsVolume(float volume);
  void SetSoundEnabled(bool enabled);
  // Adverts want silence, and the player his sound back afterwards: what he has at volume 0 stays off.
  void SetAllAudioEnabled(bool enabled);
  void SetAllAudioWithSettings(const commands::RKGameSettings& settings);

  void SetLocale(const std::string& locale);

 private:
  LazyInjection<IAudioManager> _audioManager;
  LazyInjection<localisation::ILocalization> _localization;
};

}  // namespace core
