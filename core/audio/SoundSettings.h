#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/audio/GUISound.h"
#include "engine/assets/Assets.h"

namespace core {

struct BuildingWindowSound {
  std::string buildingIdent;
  GUISound sound = GUISound::none;
  FIELDS(buildingIdent, sound)
};

// Which sound the window of each city building plays when it opens. Read from the file
// Settings/SoundSettings.
struct SoundSettings : SettingsAsset {
  std::vector<BuildingWindowSound> buildingWindowSounds;
  FIELDS(buildingWindowSounds)

  // Returns GUISound::none, and logs an error, if the building has none.
  static GUISound GetBuildingSound(std::string_view buildingIdent);
};

}  // namespace core
