#pragma once

#include <string>
#include <vector>

#include "engine/audio/SoundHandle.h"
#include "engine/scene/Component.h"

namespace rungame {

// The sounds of the run's scene.
struct RunGameSoundManager {
  static constexpr std::string_view GROUP = "RunGameGroup2D";

  static SoundHandle PlaySound(std::string_view sound);
  static void PlayRunGameMusic();
  // Replaces the background sound. Does nothing if `ambient` is empty, or is playing already.
  static void PlayAmbient(const std::string& ambient);
  static void StopAmbient();
};

struct SoundPreset {
  std::string name, sound;
  FIELDS(name, sound)
};

// The sounds of one unit. The unit's animations play them by names such as "weapon" and "ability".
class SoundPresets final : public Component {
 public:
  void OverrideSound(SoundPreset preset);
  void PlaySingle(const std::string& presetName);
  void PlaySound(const std::string& soundName) { RunGameSoundManager::PlaySound(soundName); }

 private:
  SETTING(std::vector<SoundPreset>, _sounds);
};

}  // namespace rungame
