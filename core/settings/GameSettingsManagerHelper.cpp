/*
 * Forwards volume, on/off and language calls to the audio manager and the localization service. A
 * call does nothing if its service isn't available. No state is kept here, so callers must restore
 * the earlier sound themselves.
 */
#include "core/settings/GameSettingsManagerHelper.h"

#include "core/audio/IAudioManager.h"
#include "core/commands/session/RKGameSettings.h"
#include "core/localisation/ILocalization.h"

namespace core {

void GameSettingsManagerHelper::SetMusicVolume(float volume) {
  if (_audioManager) _audioManager->SetMusicVolume(volume);
}
void GameSettingsManagerHelper::SetMusicEnabled(bool enabled) {
  if (_audioManager) _audioManager->SetMusicEnabled(enabled);
}
void GameSettingsManagerHelper::SetSoundsVolume(float volume) {
  if (_audioManager) _audioManager->SetSoundsVolume(volume);
}
void GameSettingsManagerHelper::SetSoundEnabled(bool enabled) {
  if (_audioManager) _audioManager->SetSoundEnabled(enabled);
}

// With `true` this also switches on music or sounds that the player has set to 0.
// SetAllAudioWithSettings respects that choice.
void GameSettingsManagerHelper::SetAllAudioEnabled(bool enabled) {
  SetMusicEnabled(enabled);
  SetSoundEnabled(enabled);
}

void GameSettingsManagerHelper::SetAllAudioWithSettings(const commands::RKGameSettings& settings) {
  // Passes on only on or off, not the volumes: music 0 and sounds 0.4 give music off and sounds
  // on.
  SetMusicEnabled(settings.music_volume != 0);
  SetSoundEnabled(settings.sound_volume != 0);
}

void GameSettingsManagerHelper::SetLocale(const std::string& locale) {
  if (_localization) _localization->SetLocale(locale);
}

}  // namespace core
