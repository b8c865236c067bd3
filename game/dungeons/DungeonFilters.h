#pragma once

#include "game/data/PriceContainer.h"

namespace dungeons {

class DropModifier;
class DungeonRoom;

// Says which dungeon rooms a buff changes. The buff's filters "room" and "dungeon" name them.
struct DungeonRoomFilter {
  DungeonRoomFilter() = default;
  explicit DungeonRoomFilter(const Filters& rawFilter);

  std::vector<std::string> tags;
  std::optional<std::vector<std::string>> dungeon, room;  // nullopt: any name matches

  bool HasSecondaryFilters() const { return dungeon.has_value(); }
  bool FitsSecondaryFilters(const DungeonRoom& candidate) const;
};

// For a buff that changes how much of a reagent heroes find: says which reagents, and in which dungeons. The
// buff's filters "ident" (the reagent) and "dungeon" name them.
struct DropModifierFilter {
  DropModifierFilter() = default;
  explicit DropModifierFilter(const Filters& rawFilter);

  std::vector<std::string> tags;
  std::optional<std::vector<std::string>> reagent, dungeon;  // nullopt: any name matches

  bool HasSecondaryFilters() const { return reagent && dungeon; }
  bool FitsSecondaryFilters(const DropModifier& modifier) const;
};

}  // namespace dungeons
