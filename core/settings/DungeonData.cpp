/*
 * Holds the choices for a dungeon visit in memory, and keeps the last room of each dungeon and
 * group in the device's preferences. The two are independent: saving one doesn't update the other.
 */
#include "core/settings/DungeonData.h"

#include "engine/device/Preferences.h"
#include "libs/base/Text.h"

namespace core {
namespace {

std::string BookmarkKey(std::string_view dungeon, std::string_view group) {
  // Dungeon "7" and group "2" give "DungeonRoom/7/2".
  return Format("DungeonRoom/{0}/{1}", dungeon, group);
}

}  // namespace

void DungeonData::Save(std::string dungeon, std::string group, std::string room, std::string consumable,
                       std::vector<uint32_t> characters) {
  *this = {std::move(dungeon), std::move(group), std::move(room), std::move(consumable),
           std::move(characters)};
}

void DungeonData::ClearDungeon() {
  // An empty id is what makes hasValue return false.
  dungeonId.clear();
  consumableId.clear();
}

void DungeonRoomBookmark::SaveRoom(std::string_view dungeon, std::string_view group, std::string_view room) {
  engine::ThePreferences().SetText(BookmarkKey(dungeon, group), room);
  engine::ThePreferences().Save();
}

std::string DungeonRoomBookmark::GetRoom(std::string_view dungeon, std::string_view group) const {
  return engine::ThePreferences().GetText(BookmarkKey(dungeon, group));
}

}  // namespace core
