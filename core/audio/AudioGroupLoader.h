#pragma once

#include <string>

#include "core/audio/AudioGroupType.h"
#include "core/container/LazyInjection.h"
#include "core/scenes/SceneType.h"
#include "engine/audio/SoundHandle.h"
#include "engine/motion/Routines.h"

namespace engine {
class SoundGroup;
}

namespace core {

class IAudioManager;
class ISceneController;

// Loads a group of sounds while the player is in one place of the game, and plays one of them when he
// arrives: birds in the city, wind in a dungeon. The sounds are in the template Audio/GROUP.
class AudioGroupLoader final : public Component {
 public:
  const std::string& groupName() const { return _groupName; }
  AudioGroupType type() const { return _type; }
  // Null while the group isn't loaded.
  const Ref<SoundGroup>& currentGroup() const { return _currentGroup; }

  // Called by the audio manager.
  void CreateDynamicAudioGroup();
  void DestroyDynamicSoundGroup();

 protected:
  void Created() override;
  void Destroyed() override { DestroyDynamicSoundGroup(); }

 private:
  void LoadAudio(SceneType sceneType);
  Routine LatePlay();

  SETTING(std::string, _groupName);
  SETTING(AudioGroupType, _type, AudioGroupType::Music);
  SETTING(bool, _unloadGroup, true);  // false: the group is only paused when the player leaves
  SETTING(SceneType, _sceneType, SceneType::Default);

  Ref<SoundGroup> _currentGroup;
  SoundHandle _played;
  RunningRoutine _latePlay;
  LazyInjection<IAudioManager> _audioManager;
  LazyInjection<ISceneController> _sceneController;
};

}  // namespace core
