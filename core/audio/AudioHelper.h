#pragma once

#include <string>
#include <string_view>

#include "core/audio/GUISound.h"
#include "engine/audio/SoundHandle.h"

namespace engine {
struct Vector3;
}

namespace core {

// Plays the sounds of windows and features, and chooses the music.
//
//   AudioHelper::PlayGUISound(GUISound::click);
//   AudioHelper::SetMusic("MainMusic");
//
// Without an audio manager, as in most tests, nothing is played.
class AudioHelper {
 public:
  MEMBER_ENUM(SoundGroup, int32_t, GUISounds, ShellGame, BaseAdventures)
  MEMBER_ENUM(SoundTag, int32_t, shop_effect)

  // ---- GUI sounds
  static void PlayGUISound(GUISound sound);
  static void PlayGUISound(std::string_view sound);
  // Plays nothing while the tag is disabled: the shop's effects are silent while the player is in a minigame.
  static void PlayGUISound(SoundTag tag, std::string_view sound);
  static void AddDisabledSoundTag(SoundTag tag);
  static void RemoveDisabledSoundTag(SoundTag tag);
  static bool IsSoundTagDisabled(SoundTag tag);

  // ---- sounds of any group; the delay is in seconds
  static SoundHandle PlaySound(SoundGroup soundGroup, GUISound name, float delay = 0);
  static SoundHandle PlaySound(std::string_view group, std::string_view name, float delay = 0);
  static SoundHandle PlaySound(std::string_view group, std::string_view name, const Vector3& position,
                               float delay = 0);

  static void SetMusic(std::string playlist);
};

}  // namespace core
