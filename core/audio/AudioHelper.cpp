/*
 * Passes requests for sounds and music from anywhere in the game to the audio manager. The
 * overloads turn enum values into names and end in one of two calls, with or without a position.
 * The manager and the set of disabled tags are shared by all callers through one singleton.
 */
#include "core/audio/AudioHelper.h"

#include <set>

#include "core/audio/IAudioManager.h"
#include "core/container/LazyInjection.h"
#include "libs/base/ResettableSingleton.h"

namespace core {
namespace {

struct State {
  LazyInjection<IAudioManager> audioManager;
  std::set<AudioHelper::SoundTag> disableSoundTags;
};

// May return null, so each caller checks it before use.
Ref<IAudioManager> TheAudioManager() { return ResettableSingleton<State>().audioManager.instance(); }

}  // namespace

// ---- GUI sounds

void AudioHelper::PlayGUISound(GUISound sound) { PlaySound(SoundGroup::GUISounds, sound); }

void AudioHelper::PlayGUISound(std::string_view sound) { PlaySound(NameOf(SoundGroup::GUISounds), sound); }

// Only this overload looks at the tags. The same sound played without a tag is heard even while
// the tag is disabled.
void AudioHelper::PlayGUISound(SoundTag tag, std::string_view sound) {
  if (!IsSoundTagDisabled(tag)) PlayGUISound(sound);
}

// Tags are kept in a set and not counted: after two calls with the same tag, a single
// RemoveDisabledSoundTag enables it again.
void AudioHelper::AddDisabledSoundTag(SoundTag tag) {
  ResettableSingleton<State>().disableSoundTags.insert(tag);
}
void AudioHelper::RemoveDisabledSoundTag(SoundTag tag) {
  ResettableSingleton<State>().disableSoundTags.erase(tag);
}
bool AudioHelper::IsSoundTagDisabled(SoundTag tag) {
  return ResettableSingleton<State>().disableSoundTags.contains(tag);
}

// ---- sounds of any group

SoundHandle AudioHelper::PlaySound(SoundGroup soundGroup, GUISound name, float delay) {
  // `none` gives an empty handle and never reaches the manager as a name.
  return name == GUISound::none ? SoundHandle() : PlaySound(NameOf(soundGroup), NameOf(name), delay);
}

SoundHandle AudioHelper::PlaySound(std::string_view group, std::string_view name, float delay) {
  Ref<IAudioManager> audio = TheAudioManager();
  return audio ? audio->PlaySoundWithHandle(group, name, delay) : SoundHandle();
}

SoundHandle AudioHelper::PlaySound(std::string_view group, std::string_view name, const Vector3& position,
                                   float delay) {
  Ref<IAudioManager> audio = TheAudioManager();
  return audio ? audio->PlaySound3DWithHandle(group, name, position, delay) : SoundHandle();
}

void AudioHelper::SetMusic(std::string playlist) {
  if (Ref<IAudioManager> audio = TheAudioManager()) audio->SetMusicPlaylist(std::move(playlist));
}

}  // namespace core
