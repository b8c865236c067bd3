#pragma once

#include <string>

#include "game/data/ILevelUpAbleEntity.h"
#include "libs/base/Ref.h"

namespace dungeons {

// A place that heroes are sent to. It gains levels with their runs.
class Dungeon : public ILevelUpAbleEntity, public Tracked {
 public:
  virtual const std::string& ident() const = 0;
};

}  // namespace dungeons
