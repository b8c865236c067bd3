#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "game/dungeons/Dungeon.h"

namespace dungeons {

// A row in a list of dungeons: the easy, the normal and the hard variant of one room. Create new rows after a
// reconnect, because the rooms are replaced then.
class DungeonListItemData {
 public:
  using Rooms = std::vector<std::shared_ptr<DungeonRoom>>;
  struct Progress {
    int32_t current = 0, goal = 0;
  };

  // All rooms must belong to the same group of the same dungeon. Otherwise an error is logged, and the row
  // has no dungeon.
  explicit DungeonListItemData(Rooms dungeonRooms);

  const std::string& group() const { return _group; }
  const Rooms& rooms() const { return _rooms; }  // the easiest first
  const std::shared_ptr<Dungeon>& dungeon() const { return _dungeon; }
  double dungeonTier() const { return _dungeon ? _dungeon->tier() : 0; }
  const std::string& dungeonLocalizeName() const { return _dungeonLocalizeName; }
  const std::string& groupLocalizedName() const { return _groupLocalizedName; }
  bool favorite() const;

  // ---- the selected room; initially the first one that was passed to the constructor

  const std::shared_ptr<DungeonRoom>& defaultRoomData() const { return _room; }
  std::string dungeonIdent() const { return _room ? _room->template_().dungeonName : ""; }
  RoomType type() const { return _room ? _room->template_().type : RoomType::simple; }
  bool TryChangeRoom(std::string_view roomIdent);

  // ---- whether the row's rooms are unlocked, and what the player needs to unlock them

  bool opened() const;
  // The dungeon's level that unlocks the first of these rooms. 0 for boss rooms, and if no level is needed.
  int32_t groupMinOpenLevel() const { return _groupMinOpenLevel; }
  std::string localizedRequirement() const;
  Progress reqProgress() const;

 private:
  bool AreOfOneGroup(const Rooms& rooms) const;
  std::optional<Requirement> LevelRequirement() const;
  std::optional<Requirement> FirstActiveRequirement() const;

  std::string _group;
  std::shared_ptr<DungeonRoom> _room;
  Rooms _rooms;
  std::shared_ptr<Dungeon> _dungeon;
  int32_t _groupMinOpenLevel = 0;
  std::string _dungeonLocalizeName, _groupLocalizedName;
  std::vector<Requirement> _reqs;
};

}  // namespace dungeons
