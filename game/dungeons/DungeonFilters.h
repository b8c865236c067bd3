#pragma once

#include "game/data/PriceContainer.h"

namespace dungeons {

class DropModifier;
class DungeonRoom;

// The dungeon rooms that a buff changes, by its filters "room" and "dungeon".
struct DungeonRoomFilter {
  DungeonRoomFilter() = default;
  explicit DungeonRoomFilter(const Filters& rawFilter);

  std::vector<std::string> tags;
  std::optional<std::vector<std::string>> dungeon, room;  // nullopt: any name matches

  bool HasSecondaryFilters() const { return dungeon.has_value(); }
  bool FitsSecondaryFilters(const DungeonRoom& candidate) const;
};

// The reagents whose loot a buff changes, by its filters "ident" (the reagent) and "dungeon".
struct DropModifierFilter {
  DropModifierFilter() = default;
  explicit DropModifierFilter(const Filters& rawFilter);

  std::vector<std::string> tags;
  std::optional<std::vector<std::string>> reagent, dungeon;  // nullopt: any name matches

  bool HasSecondaryFilters() const { return reagent && dungeon; }
  bool FitsSecondaryFilters(const DropModifier& modifier) const;
};

}  // namespace dungeons
