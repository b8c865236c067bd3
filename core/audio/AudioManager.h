#pragma once

#include <vector>

#include "core/audio/AudioGroupType.h"
#include "core/audio/IAudioManager.h"
#include "core/container/IServiceInitializer.h"
#include "libs/base/Ref.h"
#include "libs/base/Subscription.h"

namespace engine {
class SoundGroup;
}

namespace core {

class AudioManager : public IAudioManager {
 public:
  // Loads the groups of sounds that are heard everywhere: the template Audio/Everywhere.
  AudioManager();

  bool musicEnabled() const override { return _music.enabled; }
  void SetMusicEnabled(bool enabled) override;
  void SetMusicVolume(float volume) override;
  const std::string& musicPlaylist() const override { return _musicPlaylist; }
  void SetMusicPlaylist(std::string playlist) override;

  bool soundEnabled() const override { return _sounds.enabled; }
  void SetSoundEnabled(bool enabled) override;
  void SetSoundsVolume(float volume) override;
  void PlaySound(std::string_view groupId, std::string_view soundId) override;
  SoundHandle PlaySoundWithHandle(std::string_view groupId, std::string_view soundId,
                                  float delaySoundTime) override;
  SoundHandle PlaySound3DWithHandle(std::string_view groupId, std::string_view soundId,
                                    const Vector3& position, float delaySoundTime) override;

  void RegisterAudioLoader(AudioGroupLoader& loader) override;
  void DeleteAudioLoader(AudioGroupLoader& loader) override;
  // Creates the sound groups of all registered loaders of this type, or destroys them if `isActive` is false.
  void ChangeStateGroupOnType(AudioGroupType type, bool isActive);

 private:
  // What the player has set for one kind of sound.
  struct Settings {
    bool enabled;
    float volume = 1;
    void ApplyTo(const Ref<SoundGroup>& group) const;
  };
  void ChangeMusicSettings();
  void ApplyToGroups(AudioGroupType type) const;

  Settings _music{false}, _sounds{true};
  std::string _musicPlaylist = MainMusicPlaylist;
  std::vector<Ref<SoundGroup>> _soundGroups;  // the groups that are heard everywhere
  std::vector<Ref<AudioGroupLoader>> _groupLoaders;
  Subscription _onSceneChanged, _onPause;
};

class AudioManagerService final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
