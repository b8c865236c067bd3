#pragma once

#include "game/dungeons/list/DungeonListItemData.h"

namespace dungeons {

class IDungeonManager;

// Creates the rows for lists of dungeons. Unlocked rows come before locked ones. Both groups are sorted by
// the dungeon's tier, then by the level that unlocks the row.
class DungeonsRoomGroupService {
 public:
  using Rows = std::vector<DungeonListItemData>;
  explicit DungeonsRoomGroupService(IDungeonManager& dungeons) : _dungeons(dungeons) {}

  Rows ConstructRoomsGroupList() const { return Construct(RoomType::simple); }
  Rows ConstructBoosRoomsGroupList() const { return Construct(RoomType::boss); }
  std::vector<std::shared_ptr<Dungeon>> GetOpenedDungeons() const;
  // Of the locked rows, keeps only the first of each unlocked dungeon and of the next locked dungeon.
  Rows& StripSortedRoomsGroups(Rows& rows) const;

 private:
  Rows Construct(RoomType type) const;

  IDungeonManager& _dungeons;
};

}  // namespace dungeons
