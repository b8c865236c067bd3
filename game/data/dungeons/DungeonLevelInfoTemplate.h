#pragma once

#include <string>

#include "game/data/library/LibraryEntry.h"
#include "libs/base/Records.h"

namespace data {

// How the reward of a dungeon's level is shown. The level refers to this record by `level_info`.
struct DungeonLevelInfoTemplate : LibraryEntry {
  MEMBER_ENUM(Scope, int32_t, unknown = 0, dungeon, group, room)
  MEMBER_ENUM(Type, int32_t, unknown = 0, bonus, unlock_room, unlock_dungeon, unlock_difficulty)

  std::string icon, sub_icon, l10n;
  std::string count_override;  // the text that is shown as the reward's amount
  Scope scope = Scope::unknown;
  Type type = Type::unknown;
  std::string description;
  FIELDS(icon, sub_icon, l10n, count_override, scope, type, description)
};

}  // namespace data
