/*
 * Applies the player's volume settings to the audio engine and plays sounds and music through it.
 * Permanent sound groups are created once in the constructor, while an AudioGroupLoader registers
 * itself to have its group created for a scene. Settings are stored first and then applied to the
 * groups, so a group that is created later gets the same values.
 */
#include "core/audio/AudioManager.h"

#include <algorithm>

#include "core/application/IApplicationStatusService.h"
#include "core/audio/AudioGroupLoader.h"
#include "core/container/IIoC.h"
#include "core/container/LazyInjection.h"
#include "core/scenes/ISceneController.h"
#include "engine/assets/Assets.h"
#include "engine/audio/Audio.h"

namespace core {

AudioManager::AudioManager() {
  if (Ref<SceneObject> everywhere = FindAsset<SceneObject>("Audio/Everywhere"))
    for (const Ref<SceneObject>& group : everywhere->children()) TheAudio().Create(group);
  // Read after the loop, so that the groups just created are included.
  _soundGroups = TheAudio().groups();
  if (Ref<ISceneController> scenes = LazyInjection<ISceneController>().instance())
    _onSceneChanged = scenes->onSceneChanged.Add([](SceneType place) { TheAudio().SetPlace(NameOf(place)); });
  if (Ref<IApplicationStatusService> application = LazyInjection<IApplicationStatusService>().instance())
    _onPause = application->OnApplicationPauseEvent.Add(
        [](bool isPaused, float /*seconds*/) { TheAudio().SetPaused(isPaused); });
}

// ---- volumes

void AudioManager::Settings::ApplyTo(const Ref<SoundGroup>& group) const {
  // A registered loader has no group while its sounds aren't loaded.
  if (!group) return;
  group->SetVolume(volume);
  group->SetMuted(!enabled);
}

// The permanent groups follow the sound settings only. The loaders' groups follow the type of
// their loader, so birds in a city can obey the music volume.
void AudioManager::ApplyToGroups(AudioGroupType type) const {
  const Settings& settings = type == AudioGroupType::Music ? _music : _sounds;
  if (type == AudioGroupType::Sound)
    for (const Ref<SoundGroup>& group : _soundGroups) settings.ApplyTo(group);
  for (const Ref<AudioGroupLoader>& loader : _groupLoaders)
    if (loader && loader->type() == type) settings.ApplyTo(loader->currentGroup());
}

void AudioManager::SetSoundEnabled(bool enabled) {
  _sounds.enabled = enabled;
  ApplyToGroups(AudioGroupType::Sound);
}

void AudioManager::SetSoundsVolume(float volume) {
  _sounds.volume = volume;
  ApplyToGroups(AudioGroupType::Sound);
}

void AudioManager::SetMusicVolume(float volume) {
  _music.volume = volume;
  // The playlist isn't one of the groups, so its volume is set separately.
  TheAudio().SetPlaylistVolume(volume);
  ApplyToGroups(AudioGroupType::Music);
}

// ---- music

void AudioManager::SetMusicEnabled(bool enabled) {
  // Stores the new value and compares the old one with it. Without the early return, enabling
  // music twice would start the playlist again.
  if (std::exchange(_music.enabled, enabled) == enabled) return;
  ChangeMusicSettings();
  ApplyToGroups(AudioGroupType::Music);
}

void AudioManager::SetMusicPlaylist(std::string playlist) {
  if (_musicPlaylist == playlist) return;
  // Remembered even while music is disabled, so that SetMusicEnabled can start the right playlist
  // later.
  _musicPlaylist = std::move(playlist);
  ChangeMusicSettings();
}

void AudioManager::ChangeMusicSettings() {
  if (_music.enabled)
    TheAudio().StartPlaylist(_musicPlaylist);
  else
    TheAudio().StopPlaylist();
}

// ---- sounds

void AudioManager::PlaySound(std::string_view groupId, std::string_view soundId) {
  PlaySoundWithHandle(groupId, soundId, 0);
}

SoundHandle AudioManager::PlaySoundWithHandle(std::string_view groupId, std::string_view soundId,
                                              float delaySoundTime) {
  return TheAudio().Play(groupId, soundId, delaySoundTime);
}

SoundHandle AudioManager::PlaySound3DWithHandle(std::string_view groupId, std::string_view soundId,
                                                const Vector3& position, float delaySoundTime) {
  return TheAudio().PlayAt(position, groupId, soundId, delaySoundTime);
}

// ---- sound groups that are loaded only in certain scenes

void AudioManager::RegisterAudioLoader(AudioGroupLoader& loader) {
  // Looks for a permanent group with the plain name. The loader's own group has the scene type
  // added to its name, so it isn't what is found here.
  if (!TheAudio().isReady || TheAudio().Find(loader.groupName())) return;
  // A music group isn't even created while music is off. A sound group is created anyway and muted
  // below if sounds are off.
  if (loader.type() == AudioGroupType::Music && !_music.enabled) return;
  loader.CreateDynamicAudioGroup();
  DeleteAudioLoader(loader);  // it may still be registered from an earlier call
  _groupLoaders.push_back(&loader);
  // Must come last: it reaches only registered loaders, and their groups must exist by then.
  ApplyToGroups(loader.type());
}

void AudioManager::DeleteAudioLoader(AudioGroupLoader& loader) { std::erase(_groupLoaders, &loader); }

void AudioManager::ChangeStateGroupOnType(AudioGroupType type, bool isActive) {
  // Walks a copy, because DestroyDynamicSoundGroup calls DeleteAudioLoader, which erases from
  // _groupLoaders during the loop.
  for (const Ref<AudioGroupLoader>& loader : std::vector(_groupLoaders.rbegin(), _groupLoaders.rend()))
    if (loader && loader->type() == type) {
      if (isActive)
        loader->CreateDynamicAudioGroup();
      else
        loader->DestroyDynamicSoundGroup();
    }
  // Groups created in the loop don't have the current volume and mute state yet.
  ApplyToGroups(type);
}

void AudioManagerService::RegisterServices(IIoC& ioc) { ioc.Register<IAudioManager, AudioManager>(); }

}  // namespace core
