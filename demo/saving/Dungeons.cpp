/*
 * Reports the level, experience and status of each dungeon, together with the status and favorite
 * mark of its rooms.
 */
#include "demo/saving/PlayerStateReport.h"
#include "game/dungeons/IDungeonManager.h"

namespace saving {

// Dungeon runs aren't reported, because only the fake servers change them.
void ReportDungeons(PlayerStateReport& report) {
  RKSyncDungeonsCommand sync;
  for (const dungeons::DungeonPtr& dungeon : report.Get<dungeons::IDungeonManager>().GetDungeons()) {
    // The reference is bound to the entry in the command, not to a copy, so the rooms added below
    // end up in the report.
    RKDungeon& record = sync.data[dungeon->ident()] = {.ident = dungeon->ident(),
                                                       .level = dungeon->level(),
                                                       .exp = dungeon->experience(),
                                                       .status = dungeon->status()};
    for (const auto& [ident, room] : dungeon->rooms())
      record.rooms.Set(ident, {room->status(), room->favorite()});
  }
  report.Add(sync);
}

}  // namespace saving
