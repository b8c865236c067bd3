/*
 * Looks up the settings asset and keeps the result; without an asset, callers get the struct's
 * defaults, so they needn't check for null.
 */
#include "game/pathfinder/PathfinderSettings.h"

#include "libs/base/ResettableSingleton.h"

namespace pathfinder {

const PathfinderSettings& PathfinderSettings::Settings() {
  struct Known {
    Ref<PathfinderSettings> found = FindAsset<PathfinderSettings>("Settings/PathfinderSettings");
    PathfinderSettings defaults;
  };
  const Known& known = ResettableSingleton<Known>();
  return known.found ? *known.found : known.defaults;
}

}  // namespace pathfinder
