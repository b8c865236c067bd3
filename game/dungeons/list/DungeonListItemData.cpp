/*
 * Builds one row of the dungeon list from the variants of a room, and answers what the row shows.
 * The constructor checks the rooms, sorts them, finds their dungeon and collects the requirements.
 * The texts and the progress are then derived from the first requirement that matters at the
 * moment of the call. The selected room is kept apart from the sorted list, so that the player can
 * switch between variants.
 */
#include "game/dungeons/list/DungeonListItemData.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "core/localisation/Localized.h"
#include "core/utils/StringExtensions.h"
#include "game/data/LocalizationUtils.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "game/player/requirements/IRequirementService.h"
#include "libs/logging/CustomLog.h"

namespace dungeons {

using localisation::Localized;

namespace {

constexpr std::string_view DungeonLevelReqKey = "gui/window/dungeon/req/dungeon_level";

IDungeonManager& Dungeons() { return *LazyInjection<IDungeonManager>(); }

// Only simple rooms count: levels 5, 3 and 8 give 3, while a group without simple rooms gives 0.
int32_t MinOpenLevel(const DungeonListItemData::Rooms& rooms) {
  std::optional<int32_t> lowest;
  for (const RoomPtr& room : rooms)
    if (room->template_().type == RoomType::simple)
      lowest = std::min(lowest.value_or(INT32_MAX), room->template_().openRoomDungeonLevel);
  return lowest.value_or(0);
}

Requirement AtLevel(const std::string& dungeon, int32_t level) {
  return {.type = RequirementType::dungeon_level, .goal = level, .action = ">=", .item = dungeon};
}

}  // namespace

DungeonListItemData::DungeonListItemData(Rooms dungeonRooms) {
  if (dungeonRooms.empty()) {
    CustomLog::LogError("empty dungeons group");
    return;
  }
  // Must be set before the checks below, because dungeonIdent() reads the selected room and
  // AreOfOneGroup compares all rooms with its group and dungeon.
  _room = dungeonRooms.front();
  _group = _room->group();
  // Leaves the list of rooms empty and the dungeon null, so opened() returns false. The selected
  // room and the group remain set.
  if (!AreOfOneGroup(dungeonRooms)) return;
  _rooms = std::move(dungeonRooms);
  // Rooms of equal difficulty keep the order in which they were passed. Sorting doesn't change the
  // selection, which may therefore differ from the first room in the list.
  std::ranges::stable_sort(_rooms, {},
                           [](const RoomPtr& room) { return room->template_().client.difficulty; });
  _groupMinOpenLevel = MinOpenLevel(_rooms);

  _dungeon = Dungeons().GetDungeon(dungeonIdent());
  if (!_dungeon) {
    CustomLog::LogError("can not find dungeon " + dungeonIdent());
    return;
  }
  _dungeonLocalizeName = Localized(LocalizationUtils::GetDungeonNameKey(_dungeon->ident()));
  _groupLocalizedName = Localized(LocalizationUtils::GetDungeonGroupNameKey(_group));
  // The level goes in before the dungeon's own requirements, so it is the one shown when the
  // player meets them all.
  if (std::optional<Requirement> level = LevelRequirement()) _reqs.push_back(*level);
  std::ranges::copy(_dungeon->reqs(), std::back_inserter(_reqs));
}

bool DungeonListItemData::AreOfOneGroup(const Rooms& rooms) const {
  for (const RoomPtr& room : rooms) {
    if (room->group() != _group) {
      CustomLog::LogError("different groups of dungeons rooms not possible");
      return false;
    }
    if (room->template_().dungeonName != dungeonIdent()) {
      CustomLog::LogError("different dungeons of dungeons rooms groups not possible");
      return false;
    }
  }
  return true;
}

// Which dungeon must reach which level to unlock this row's rooms: their own dungeon, or another one that
// unlocks it. Returns nullopt if no level is needed.
std::optional<Requirement> DungeonListItemData::LevelRequirement() const {
  // Needs `_dungeon`, so the constructor calls this only after finding it. A level of the own
  // dungeon takes precedence over other dungeons that unlock it.
  if (_groupMinOpenLevel != 0) return AtLevel(_dungeon->ident(), _groupMinOpenLevel);
  std::optional<Requirement> requirement;
  // The search doesn't stop at a match. If dungeon A unlocks this one at level 3 and a later
  // dungeon B at level 5, the result is B at level 5.
  for (const DungeonPtr& other : Dungeons().GetDungeons())
    if (const int32_t* level = other->meta().dungeonsToUnlock.Find(_dungeon->ident()))
      requirement = AtLevel(other->ident(), *level);
  return requirement;
}

// One favorite variant is enough to mark the whole row.
bool DungeonListItemData::favorite() const { return std::ranges::any_of(_rooms, &DungeonRoom::favorite); }

// An unknown ident leaves the selection as it was and returns false.
bool DungeonListItemData::TryChangeRoom(std::string_view roomIdent) {
  auto room = std::ranges::find(_rooms, roomIdent, &DungeonRoom::ident);
  if (room != _rooms.end()) _room = *room;
  return room != _rooms.end();
}

// An open dungeon isn't enough: at least one variant must be open too. The null test covers rows
// whose construction stopped early.
bool DungeonListItemData::opened() const {
  return _dungeon && _dungeon->status() == LockStatus::open &&
         std::ranges::count(_rooms, LockStatus::open, &DungeonRoom::status) > 0;
}

// The first requirement that the player doesn't meet or, if he meets all, the first one. May be nullopt.
std::optional<Requirement> DungeonListItemData::FirstActiveRequirement() const {
  // Needed even if a requirement fails, because the argument of value_or is evaluated in any case,
  // and front() of an empty vector is undefined.
  if (_reqs.empty()) return std::nullopt;
  return LazyInjection<player::IRequirementService>()->FirstFailing(_reqs).value_or(_reqs.front());
}

std::string DungeonListItemData::localizedRequirement() const {
  const std::optional<Requirement> requirement = FirstActiveRequirement();
  if (!requirement) return "";
  const std::string wanted =
      Localized(DungeonLevelReqKey, Localized(LocalizationUtils::GetDungeonNameKey(requirement->item)),
                WrapWithColorTag(std::to_string(requirement->goal), "#FF6332"));
  return WrapWithColorTag(Localized("gui/general/required"), "#7C6D6B") + " " +
         WrapWithColorTag(wanted, "#FF9763");
}

// Returns 0 of 0 if nothing is required. A dungeon at level 2 that must reach level 5 gives 2 of
// 5, and a dungeon that can't be found counts as level 0.
DungeonListItemData::Progress DungeonListItemData::reqProgress() const {
  const std::optional<Requirement> requirement = FirstActiveRequirement();
  if (!requirement) return {};
  if (requirement->type == RequirementType::player_level)
    return {LazyInjection<player::IPlayerManager>()->GetPlayer().level(), requirement->goal};
  const DungeonPtr dungeon = Dungeons().GetDungeon(requirement->item);
  return {dungeon ? dungeon->level() : 0, requirement->goal};
}

}  // namespace dungeons
