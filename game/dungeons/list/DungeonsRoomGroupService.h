#pragma once

#include "game/dungeons/list/DungeonListItemData.h"

namespace dungeons {

class IDungeonManager;

// Creates the rows for lists of dungeons: first the unlocked rows, then the locked ones. Within these two
// groups, rows are sorted by their dungeon's tier, then by the dungeon level that unlocks them.
class DungeonsRoomGroupService {
 public:
  using Rows = std::vector<DungeonListItemData>;
  explicit DungeonsRoomGroupService(IDungeonManager& dungeons) : _dungeons(dungeons) {}

  Rows ConstructRoomsGroupList() const { return Construct(RoomType::simple); }
  Rows ConstructBoosRoomsGroupList() const { return Construct(RoomType::boss); }
  std::vector<std::shared_ptr<Dungeon>> GetOpenedDungeons() const;
  // Removes all locked rows except the first locked row of each unlocked dungeon, and the first row of the
  // locked dungeon with the lowest tier.
  Rows& StripSortedRoomsGroups(Rows& rows) const;

 private:
  Rows Construct(RoomType type) const;

  IDungeonManager& _dungeons;
};

}  // namespace dungeons
