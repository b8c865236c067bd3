/*
 * Puts a group's settings into a SoundLevel that the speaker's voices share, so a change reaches
 * sounds already playing. Created registers the group with the audio system and Destroyed removes
 * it again.
 */
#include "engine/audio/SoundGroup.h"

#include "engine/audio/Audio.h"
#include "engine/scene/SceneObject.h"

namespace engine {

SoundGroup::SoundGroup() : _level(std::make_shared<SoundLevel>()) {}

void SoundGroup::Created() {
  _folder = name();
  TheAudio()._groups.push_back(this);
}

void SoundGroup::Destroyed() {
  std::erase(TheAudio()._groups, this);
  // Voices can outlive the group; this flag ends them.
  _level->ended = true;
}

const std::string& SoundGroup::name() const { return object().name(); }
float SoundGroup::volume() const { return _level->volume; }
void SoundGroup::SetVolume(float volume) { _level->volume = volume; }
bool SoundGroup::isMuted() const { return _level->muted; }
void SoundGroup::SetMuted(bool muted) { _level->muted = muted; }
void SoundGroup::Pause() { _level->paused = true; }
bool SoundGroup::isPaused() const { return _level->paused; }

}  // namespace engine
