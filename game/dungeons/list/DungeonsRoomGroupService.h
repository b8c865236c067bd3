#pragma once

#include "game/dungeons/list/DungeonListItemData.h"

namespace dungeons {

class IDungeonManager;

// The rows of the lists of dungeons, new at each call: what is open first, then by tier, then by the level
// that opens it.
class DungeonsRoomGroupService {
 public:
  using Rows = std::vector<DungeonListItemData>;
  explicit DungeonsRoomGroupService(IDungeonManager& dungeons) : _dungeons(dungeons) {}

  Rows ConstructRoomsGroupList() const { return Construct(RoomType::simple); }
  Rows ConstructBoosRoomsGroupList() const { return Construct(RoomType::boss); }
  std::vector<std::shared_ptr<Dungeon>> GetOpenedDungeons() const;
  // Of the rows that aren't open it keeps only the first of each open dungeon, and the first of the next
  // dungeon to open.
  Rows& StripSortedRoomsGroups(Rows& rows) const;

 private:
  Rows Construct(RoomType type) const;

  IDungeonManager& _dungeons;
};

}  // namespace dungeons
