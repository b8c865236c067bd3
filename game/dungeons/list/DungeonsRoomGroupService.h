#pragma once

#include "game/dungeons/list/DungeonListItemData.h"

namespace dungeons {

class IDungeonManager;

// Creates the rows for lists of dungeons. Unlocked rows come before locked ones. Both groups are sorted by
// tier, then by the level that unlocks the row.
class DungeonsRoomGroupService {
 public:
  using Rows = std::vector<DungeonListItemData>;
  explicit DungeonsRoomGroupService(IDungeonManager& dungeons) : _dungeons(dungeons) {}

  Rows ConstructRoomsGroupList() const { return Construct(RoomType::simple); }
  Rows ConstructBoosRoomsGroupList() const { return Construct(RoomType::boss); }
  std::vector<std::shared_ptr<Dungeon>> GetOpenedDungeons() const;
  // Removes most of the locked rows. Only the first one of each unlocked dungeon and of the next locked
  // dungeon stay.
  Rows& StripSortedRoomsGroups(Rows& rows) const;

 private:
  Rows Construct(RoomType type) const;

  IDungeonManager& _dungeons;
};

}  // namespace dungeons
