/*
 * Plays the wagon game's sounds in a single 2D group, and can mute the shop's sounds by their tag.
 */
#pragma once

#include <string_view>

#include "core/audio/AudioHelper.h"
#include "engine/audio/SoundHandle.h"

namespace wagon {

struct WagonGameSoundManager {
  static constexpr std::string_view SOUND_GROUP_2D = "WagonGameGroup2D", AMBIENT = "ambient";

  static SoundHandle PlaySound(std::string_view sound) {
    return AudioHelper::PlaySound(SOUND_GROUP_2D, sound);
  }
  static SoundHandle PlayAmbient() { return PlaySound(AMBIENT); }

  // The helper keeps a set of disabled tags, so `true` removes the tag and `false` adds it.
  static void SetShopSoundTagsActive(bool isActive) {
    constexpr auto tag = AudioHelper::SoundTag::shop_effect;
    if (isActive)
      AudioHelper::RemoveDisabledSoundTag(tag);
    else
      AudioHelper::AddDisabledSoundTag(tag);
  }
};

}  // namespace wagon
