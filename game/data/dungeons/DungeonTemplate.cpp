/*
 * Completes a dungeon once its record is read. The levels are prepared, then scanned for the rooms
 * and dungeons that they unlock, and finally each room is told its own name and its dungeon's.
 */
#include "game/data/dungeons/DungeonTemplate.h"

#include <algorithm>

#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace data {

namespace {

void NoteOpenedRooms(DungeonTemplate& dungeon, const MilestoneData& level) {
  const std::vector<UpdateSelfTemplate>* updates = level.update_self.Find(ModFunction::action_open_room);
  if (!updates) return;
  for (const UpdateSelfTemplate& update : *updates) {
    const std::string* given = update.args.Find("ident");
    std::string ident = given ? *given : "";
    DungeonRoomTemplate* room = dungeon.rooms.Find(ident);
    if (!room)
      return CustomLog::LogError(Format("can not find room {0} for dungeon {1}", ident, dungeon.name));
    // If several levels open the same room, the one visited last determines the number.
    room->openRoomDungeonLevel = level.levelNum;
  }
}

}  // namespace

std::string ReagenDropTemplateContainer::ToString() const {
  return Format("{0}: {1} - {2}", item, count_min, count_max);
}

// The dungeon's `name` must be set before this runs, because it is copied into the rooms and used
// in the error message.
void DungeonTemplate::AfterRead() {
  PrepareLevels(levels);
  for (const auto& [number, level] : levels) {
    NoteOpenedRooms(*this, level);
    auto unlock = std::ranges::find(level.rewards, RewardType::unlock_dungeon, &Reward::type);
    if (unlock != level.rewards.end() && !unlock->item.empty())
      metadata.dungeonsToUnlock.Set(unlock->item, number);
  }
  for (auto& [roomName, room] : rooms) {
    room.roomName = roomName;
    room.dungeonName = name;
  }
}

}  // namespace data
