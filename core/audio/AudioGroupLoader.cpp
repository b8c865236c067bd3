#include "core/audio/AudioGroupLoader.h"

#include "core/audio/IAudioManager.h"
#include "core/scenes/ISceneController.h"
#include "engine/assets/Assets.h"
#include "engine/audio/Audio.h"
#include "libs/base/Text.h"

namespace core {

void AudioGroupLoader::Created() { _sceneController->onSceneChanged.Add(this, &AudioGroupLoader::LoadAudio); }

void AudioGroupLoader::LoadAudio(SceneType sceneType) {
  _latePlay.Stop();
  if (sceneType == _sceneType) {
    if (!_currentGroup) _audioManager->RegisterAudioLoader(*this);
    if (_currentGroup) _latePlay = StartRoutine(this, LatePlay());
  } else if (_unloadGroup) {
    DestroyDynamicSoundGroup();
  } else if (_currentGroup) {
    _currentGroup->Pause();
  }
}

Routine AudioGroupLoader::LatePlay() {
  co_yield EndOfFrame;
  if (!_currentGroup || _currentGroup->variations().empty()) co_return;
  _played.Stop();  // otherwise a paused loop would play beside the new one
  _played = _audioManager->PlaySoundWithHandle(_currentGroup->name(), {}, 0);
}

void AudioGroupLoader::CreateDynamicAudioGroup() {
  if (_currentGroup) return;
  // The scene type is part of the new group's name, because several scenes may use the same sounds.
  _currentGroup = TheAudio().Create(FindAsset<SceneObject>("Audio/" + _groupName),
                                    Format("{0}_{1}", _groupName, _sceneType));
}

void AudioGroupLoader::DestroyDynamicSoundGroup() {
  if (!_currentGroup) return;
  TheAudio().Delete(_currentGroup->name());
  _audioManager->DeleteAudioLoader(*this);
}

}  // namespace core
