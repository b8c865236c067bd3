#pragma once

#include <memory>
#include <string>

#include "game/data/ILevelUpAbleEntity.h"
#include "game/data/dungeons/DungeonTemplate.h"
#include "game/dungeons/DungeonRoom.h"
#include "libs/base/Ref.h"

namespace dungeons {

class DropModifiers;

// A place to which heroes are sent. Their runs raise its level, which unlocks and improves its rooms.
// IDungeonManager owns the dungeons, and creates new objects after a reconnect.
class Dungeon final : public buffs::IModifyAgent, public ILevelUpAbleEntity, public Tracked {
 public:
  using Rooms = OrderedMap<std::string, std::shared_ptr<DungeonRoom>>;

  explicit Dungeon(const DungeonTemplate& template_);
  Dungeon(const Dungeon&) = delete;

  const DungeonTemplate& template_() const { return _template; }
  const std::string& ident() const { return _template.name; }
  double tier() const { return _template.tier; }
  const DungeonTemplate::Metadata& meta() const { return _template.metadata; }
  const std::vector<Requirement>& reqs() const { return _template.reqs; }

  LockStatus status() const { return _status; }
  void Unlock() { _status = LockStatus::open; }

  // ---- rooms. For an unknown room FindRoom returns null, and the setters do nothing.

  const Rooms& rooms() const { return _rooms; }
  std::shared_ptr<DungeonRoom> FindRoom(std::string_view roomName) const;
  void SetRoomStatus(std::string_view roomName, LockStatus status);
  void SetRoomFavoriteStatus(std::string_view roomName, bool favorite);
  const DropModifiers& dropModifiers() const { return *_dropModifiers; }

  // ---- levels

  // Null if there is no such level.
  const MilestoneData* GetByLevel(int32_t level) const { return _template.GetByLevel(level); }
  int32_t maxLvl() const { return int32_t(_template.levels.size()); }
  int32_t expToNextLevel() const;  // INT32_MAX at the last level

  std::string sourceIdent() const override;
  int32_t experience() const override { return _exp; }
  int32_t level() const override { return _level; }
  std::string id() const override { return ident(); }
  const LevelList& levels() const override { return _levels; }
  void SetExp(int32_t exp) override { _exp = exp; }
  void SetLevel(int32_t level, bool) override { _level = level; }

  // ModifySelf applies a new level's changes to the rooms and the loot. ModifyBuff and ModFunctionUpdated
  // throw an error, because buffs act on single rooms and reagents.
  ModTargetType modTargetType() const override { return ModTargetType::dungeon; }
  void ModifySelf(ModFunction function, int32_t value, const Args& args) override;
  void ModifyBuff(ModFunction function, const buffs::BuffDataSum& sum) override;
  void ModFunctionUpdated(ModFunction function) override;

 private:
  const DungeonTemplate& _template;
  const LevelList _levels;
  const std::shared_ptr<DropModifiers> _dropModifiers;
  Rooms _rooms;
  LockStatus _status = LockStatus::closed;
  int32_t _level = 0, _exp = 0;
};

}  // namespace dungeons
