/*
 * Stores each cell as a text "x,y" in the preferences and remembers which keys this object wrote,
 * so that RemoveAll can delete them. For example, (3, -2) becomes "3,-2" and is split again at the
 * comma.
 */
#include "game/goals/scenario/SavedPositions.h"

#include "engine/device/Preferences.h"
#include "libs/base/Text.h"

namespace goals {

Vector2Int SavedPositions::Get(const std::string& key) {
  std::vector<std::string> parts = Split(ThePreferences().GetText(key), ',');
  if (parts.size() != 2) return {};
  // A part that isn't a number becomes 0 without affecting the other one.
  return {ParseNumber<int32_t>(parts[0]).value_or(0), ParseNumber<int32_t>(parts[1]).value_or(0)};
}

void SavedPositions::Save(const std::string& key, Vector2Int position) {
  ThePreferences().SetText(_writtenKeys.emplace_back(key), Format("{0},{1}", position.x, position.y));
  ThePreferences().Save();
}

void SavedPositions::RemoveAll() {
  // The exchange empties the list, so a second call deletes nothing.
  for (const std::string& key : std::exchange(_writtenKeys, {})) ThePreferences().Delete(key);
  ThePreferences().Save();
}

}  // namespace goals
