/*
 * Plays the run's sounds in one group, keeps track of one ambient sound, and lets a unit play
 * sounds by preset name. PlayAmbient and StopAmbient share a singleton, in which the handle and
 * its name are replaced together.
 */
#include "game/rungame/stage/RunGameSound.h"

#include "core/audio/AudioHelper.h"
#include "libs/base/ResettableSingleton.h"

namespace rungame {

namespace {

struct Ambient {
  SoundHandle playing;
  std::string name;
};

}  // namespace

SoundHandle RunGameSoundManager::PlaySound(std::string_view sound) {
  return AudioHelper::PlaySound(GROUP, sound);
}

void RunGameSoundManager::PlayRunGameMusic() { AudioHelper::SetMusic("MainMusic"); }

void RunGameSoundManager::PlayAmbient(const std::string& ambient) {
  if (ambient.empty() ||
      (ResettableSingleton<Ambient>().playing && ResettableSingleton<Ambient>().name == ambient))
    return;
  StopAmbient();
  ResettableSingleton<Ambient>() = {PlaySound(ambient), ambient};
}

void RunGameSoundManager::StopAmbient() {
  // The stored handle and name are cleared before the fade, so the same ambient can be started
  // again at once.
  if (SoundHandle playing = std::exchange(ResettableSingleton<Ambient>(), {}).playing) playing.FadeOut(1);
}

void SoundPresets::OverrideSound(SoundPreset preset) {
  const auto known = std::ranges::find(_sounds, preset.name, &SoundPreset::name);
  if (known == _sounds.end())
    _sounds.push_back(std::move(preset));
  else
    known->sound = std::move(preset.sound);
}

void SoundPresets::PlaySingle(const std::string& presetName) {
  const auto known = std::ranges::find(_sounds, presetName, &SoundPreset::name);
  // A name without a preset plays nothing.
  if (known != _sounds.end()) PlaySound(known->sound);
}

}  // namespace rungame
