#pragma once

#include "game/data/PriceContainer.h"

namespace dungeons {

class DropModifier;
class DungeonRoom;

// Selects rooms by the filters "room" and "dungeon".
struct DungeonRoomFilter {
  DungeonRoomFilter() = default;
  explicit DungeonRoomFilter(const Filters& rawFilter);

  std::vector<std::string> tags;
  std::optional<std::vector<std::string>> dungeon, room;  // nullopt: all match

  bool HasSecondaryFilters() const { return dungeon.has_value(); }
  bool FitsSecondaryFilters(const DungeonRoom& candidate) const;
};

// Selects drop modifiers by the filters "dungeon" and "ident" (the reagent).
struct DropModifierFilter {
  DropModifierFilter() = default;
  explicit DropModifierFilter(const Filters& rawFilter);

  std::vector<std::string> tags;
  std::optional<std::vector<std::string>> reagent, dungeon;  // nullopt: all match

  bool HasSecondaryFilters() const { return reagent && dungeon; }
  bool FitsSecondaryFilters(const DropModifier& modifier) const;
};

}  // namespace dungeons
