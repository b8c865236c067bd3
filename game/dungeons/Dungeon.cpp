/*
 * Builds a dungeon's rooms and loot factors from its template and applies changes to them. The
 * rooms receive the same DropModifiers pointer that the dungeon keeps, so both work with one set
 * of factors. ModifySelf is the entry for changes: it opens a room, shifts a reagent's factor or
 * passes the change on to one room.
 */
#include "game/dungeons/Dungeon.h"

#include "core/utils/SourceIdents.h"
#include "game/dungeons/DropModifiers.h"
#include "game/economy/values/LogicCalculator.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace dungeons {

Dungeon::Dungeon(const DungeonTemplate& template_)
    : _template(template_),
      _levels(LevelList::FromDictData(template_.levels)),
      _dropModifiers(std::make_shared<DropModifiers>(template_.reagent_modifiers, template_.name)) {
  for (const auto& [name, roomTemplate] : template_.rooms) {
    auto room = std::make_shared<DungeonRoom>(ident(), roomTemplate, _dropModifiers);
    // The key is the room's own ident, which FindRoom looks up, and not the name from the
    // template's map.
    _rooms.Set(room->ident(), room);
  }
}

std::shared_ptr<DungeonRoom> Dungeon::FindRoom(std::string_view roomName) const {
  const auto* room = _rooms.Find(roomName);
  return room ? *room : nullptr;
}

void Dungeon::SetRoomStatus(std::string_view roomName, LockStatus status) {
  if (auto room = FindRoom(roomName)) room->SetStatus(status);
}

void Dungeon::SetRoomFavoriteStatus(std::string_view roomName, bool favorite) {
  if (auto room = FindRoom(roomName)) room->SetFavoriteStatus(favorite);
}

int32_t Dungeon::expToNextLevel() const {
  const MilestoneData* next = _levels.TryGetLevelAfter(_level);
  return next ? next->goal : INT32_MAX;
}

std::string Dungeon::sourceIdent() const { return SourceIdents::CombineName(SourceIdents::DUNGEON, ident()); }

void Dungeon::ModifySelf(ModFunction function, int32_t value, const Args& args) {
  const std::string* target = args.Find("ident");
  // A handled change returns from its case. A `break` leads to the error below: the ident is
  // missing or, for the functions passed on to a room, names no known room. An unknown room in the
  // open cases is ignored by SetRoomStatus, and other functions end silently in `default`.
  switch (function) {
    using enum ModFunction;
    case action_open_room:
    case open_room:
      if (target) return SetRoomStatus(*target, LockStatus::open);
      break;
    case action_reagent_modifier:
    case change_reagent_modifier:
      if (target)
        return _dropModifiers->AddModification(*target, value / economy::LogicCalculator::Delimeter());
      break;
    case action_dungeon_rest:
    case action_dungeon_duration:
    case action_dungeon_character_exp:
      if (auto room = target ? FindRoom(*target) : nullptr) return room->ModifySelf(function, value, args);
      break;
    default:
      return;
  }
  CustomLog::LogError("Wrong args ident on update_self");
}

void Dungeon::ModifyBuff(ModFunction function, const buffs::BuffDataSum&) {
  throw NotImplementedError(Format("Buffs with {0} can't change a dungeon", function));
}

void Dungeon::ModFunctionUpdated(ModFunction function) {
  throw NotImplementedError(Format("Buffs with {0} can't change a dungeon", function));
}

}  // namespace dungeons
