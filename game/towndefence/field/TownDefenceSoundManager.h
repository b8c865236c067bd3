#pragma once

#include <string_view>

#include "core/audio/AudioHelper.h"
#include "engine/Math.h"

namespace towndefence {

// Plays the sounds of a battle. An empty name plays nothing.
struct TownDefenceSoundManager {
  static constexpr std::string_view SOUND_GROUP_3D = "TownDefenceGroup3D",
                                    SOUND_GROUP_2D = "TownDefenceGroup2D";

  static void PlaySound(std::string_view sound) {
    if (!sound.empty()) AudioHelper::PlaySound(SOUND_GROUP_2D, sound);
  }
  static void PlaySound3D(std::string_view sound, const Vector3& position) {
    if (!sound.empty()) AudioHelper::PlaySound(SOUND_GROUP_3D, sound, position);
  }
};

}  // namespace towndefence
