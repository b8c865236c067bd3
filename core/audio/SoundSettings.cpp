/*
 * Searches the list in the settings asset from the front, so the first entry wins if a building is
 * listed twice.
 */
#include "core/audio/SoundSettings.h"

#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core {

GUISound SoundSettings::GetBuildingSound(std::string_view buildingIdent) {
  if (Ref<SoundSettings> settings = FindAsset<SoundSettings>("Settings/SoundSettings"))
    for (const BuildingWindowSound& known : settings->buildingWindowSounds)
      if (known.buildingIdent == buildingIdent) return known.sound;
  // Reached both when the asset isn't found and when no entry matches.
  CustomLog::LogError(Format("Can't found sound for building {0}", buildingIdent));
  return GUISound::none;
}

}  // namespace core
