#pragma once

#include <string>

#include "game/data/LevelList.h"

namespace data {

// An entity that gains experience and rises through the levels of a table: the player, workers, characters,
// blueprints, dungeons and buildings.
class ILevelUpAbleEntity {
 public:
  virtual ~ILevelUpAbleEntity() = default;

  // The name under which the buffs from the entity's levels are stored.
  virtual std::string sourceIdent() const = 0;
  // The experience that counts towards the next level.
  virtual int32_t experience() const = 0;
  virtual int32_t level() const = 0;
  virtual std::string id() const = 0;
  virtual const LevelList& levels() const = 0;

  virtual void SetExp(int32_t exp) = 0;
  // If `force` is true, the player doesn't see a window with the level's reward.
  virtual void SetLevel(int32_t level, bool force) = 0;
};

}  // namespace data
