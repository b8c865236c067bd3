/*
 * Reads a buff's raw filters into tags and optional name lists, then checks candidates against the
 * names that the tags don't cover.
 */
#include "game/dungeons/DungeonFilters.h"

#include <algorithm>

#include "game/dungeons/DropModifier.h"
#include "game/dungeons/DungeonRoom.h"

namespace dungeons {

DungeonRoomFilter::DungeonRoomFilter(const Filters& rawFilter) {
  if (const auto* given = rawFilter.Find("dungeon")) dungeon = *given;
  if (const auto* given = rawFilter.Find("room")) room = tags = *given;
}

bool DungeonRoomFilter::FitsSecondaryFilters(const DungeonRoom& candidate) const {
  return !dungeon || std::ranges::count(*dungeon, candidate.dungeon());
}

DropModifierFilter::DropModifierFilter(const Filters& rawFilter) {
  if (const auto* given = rawFilter.Find("ident")) reagent = tags = *given;
  // With both filters given, the dungeons replace the reagents as tags, and the reagents are left
  // for FitsSecondaryFilters to check.
  if (const auto* given = rawFilter.Find("dungeon")) dungeon = tags = *given;
}

bool DropModifierFilter::FitsSecondaryFilters(const DropModifier& modifier) const {
  // HasSecondaryFilters ensures that `reagent` is set before it is read.
  return !HasSecondaryFilters() || std::ranges::count(*reagent, modifier.item);
}

}  // namespace dungeons
