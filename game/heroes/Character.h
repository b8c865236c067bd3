#pragma once

#include <cstdint>

#include "game/data/CharacterType.h"
#include "game/data/ILevelUpAbleEntity.h"
#include "libs/base/Ref.h"

namespace heroes {

// A hero or a champion.
class Character : public ILevelUpAbleEntity, public Tracked {
 public:
  virtual uint32_t uid() const = 0;
  virtual CharacterType characterType() const = 0;
  // The server's time at which his rest or his run ends.
  virtual double stateEndTime() const = 0;
};

}  // namespace heroes
