#pragma once

#include <string>

#include "game/data/LevelList.h"

namespace data {

// What gathers experience and climbs a table of levels: the player, workers, characters, blueprints, dungeons
// and buildings.
class ILevelUpAbleEntity {
 public:
  virtual ~ILevelUpAbleEntity() = default;

  // Names it as the source of the buffs that its levels spawn.
  virtual std::string sourceIdent() const = 0;
  // Gathered towards the next level.
  virtual int32_t experience() const = 0;
  virtual int32_t level() const = 0;
  virtual std::string id() const = 0;
  virtual const LevelList& levels() const = 0;

  virtual void SetExp(int32_t exp) = 0;
  // `force`: the server said so, the player didn't just earn it.
  virtual void SetLevel(int32_t level, bool force) = 0;
};

}  // namespace data
