/*
 * Builds one row for each room group of a dungeon, for a single room type, and trims such a list
 * for display. Each new row goes straight to its sorted place. StripSortedRoomsGroups relies on
 * that order, because it keeps the first locked row it meets of a dungeon, so the rows must not be
 * reordered between the two calls.
 */
#include "game/dungeons/list/DungeonsRoomGroupService.h"

#include <algorithm>
#include <cmath>

#include "game/dungeons/IDungeonManager.h"

namespace dungeons {

namespace {

// Tiers this close count as equal, and the unlock level decides: between 1.0 and 1.00005 the lower
// level comes first.
constexpr double SameTier = 0.0001;

// Don't use this with std::sort: nearly equal tiers count as equal, so it isn't a strict weak ordering.
bool ComesBefore(const DungeonListItemData& x, const DungeonListItemData& y) {
  if (x.opened() != y.opened()) return x.opened();
  if (x.type() != y.type()) return x.type() == RoomType::boss;
  if (std::abs(x.dungeonTier() - y.dungeonTier()) > SameTier) return x.dungeonTier() < y.dungeonTier();
  return x.groupMinOpenLevel() < y.groupMinOpenLevel();
}

}  // namespace

DungeonsRoomGroupService::Rows DungeonsRoomGroupService::Construct(RoomType type) const {
  Rows rows;
  for (const DungeonPtr& dungeon : _dungeons.GetDungeons()) {
    OrderedMap<std::string, DungeonListItemData::Rooms> groups;
    for (const auto& [ident, room] : dungeon->rooms())
      if (room->template_().type == type) groups[room->group()].push_back(room);
    for (const auto& [group, rooms] : groups) {
      DungeonListItemData row(rooms);
      // The search starts at the end, so a row lands behind those it ties with.
      auto place = rows.end();
      while (place != rows.begin() && ComesBefore(row, place[-1])) --place;
      rows.insert(place, std::move(row));
    }
  }
  return rows;
}

std::vector<DungeonPtr> DungeonsRoomGroupService::GetOpenedDungeons() const {
  std::vector<DungeonPtr> opened = _dungeons.GetDungeons();
  std::erase_if(opened, [](const DungeonPtr& dungeon) { return dungeon->status() != LockStatus::open; });
  return opened;
}

DungeonsRoomGroupService::Rows& DungeonsRoomGroupService::StripSortedRoomsGroups(Rows& rows) const {
  std::vector<DungeonPtr> mayShowOne = GetOpenedDungeons();
  DungeonPtr next;
  for (const DungeonPtr& dungeon : _dungeons.GetDungeons())
    if (dungeon->status() == LockStatus::closed && (!next || dungeon->tier() < next->tier())) next = dungeon;
  if (next) mayShowOne.push_back(next);

  // Keeping a dungeon's first locked row also takes the dungeon out of `mayShowOne`, so its second
  // locked row finds no entry and is erased. Unlocked rows never use up the entry, as `||` stops
  // before it.
  for (auto row = rows.begin(); row != rows.end();)
    row = row->opened() || std::erase(mayShowOne, row->dungeon()) ? row + 1 : rows.erase(row);
  return rows;
}

}  // namespace dungeons
