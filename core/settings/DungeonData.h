#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace core {

// What the player chose when he last prepared to enter a dungeon. It isn't stored on the device.
struct DungeonData {
  std::string dungeonId, groupId, roomId, consumableId;
  std::vector<uint32_t> team;  // the characters' ids

  bool hasValue() const { return !dungeonId.empty(); }
  void Save(std::string dungeon, std::string group, std::string room, std::string consumable,
            std::vector<uint32_t> characters);
  // Forgets the dungeon and the consumable, but keeps group, room and team for the next visit.
  void ClearDungeon();
  void ClearTeam() { team.clear(); }
};

// Stores on the device which room of each dungeon the player visited last.
struct DungeonRoomBookmark {
  void SaveRoom(std::string_view dungeon, std::string_view group, std::string_view room);
  std::string GetRoom(std::string_view dungeon, std::string_view group) const;  // empty if none is stored
};

}  // namespace core
