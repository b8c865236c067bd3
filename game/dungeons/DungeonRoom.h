#pragma once

#include "game/buffs/IModifyAgent.h"

namespace dungeons {

// The part of a dungeon that one run goes through. Rooms of different dungeons may share their ident.
class DungeonRoom : public buffs::IModifyAgent {
 public:
  virtual const std::string& ident() const = 0;
  virtual const std::string& dungeon() const = 0;
};

}  // namespace dungeons
