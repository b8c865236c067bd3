#pragma once

#include <optional>

#include "game/data/ILevelUpAbleEntity.h"
#include "libs/base/Event.h"

namespace economy {

// Changes the experience and level of entities according to their tables of levels.
class IEntityLevelProgressStrategy {
 public:
  virtual ~IEntityLevelProgressStrategy() = default;

  // Raised when an entity has enough experience for a level above the highest allowed one.
  Event<ILevelUpAbleEntity&> onEntityLevelCap;

  // Adds experience without changing the level. What the next level doesn't need counts for later levels, but
  // is lost if the next level is `maxLevel` or the last one. If the next level isn't allowed yet, the
  // experience stops one point below what it needs.
  virtual void AddExperience(ILevelUpAbleEntity& entity, int32_t exp,
                             std::optional<int32_t> maxLevel = std::nullopt) = 0;
  // Raises the level by one, with its actions, permanent changes and rewards. The caller must check that
  // there is enough experience. Returns false if there is no next level, or it isn't allowed yet.
  virtual bool TryLevelUp(ILevelUpAbleEntity& entity) = 0;
  // Sets a level that the server has sent. Of the levels above `from` (by default the current level), only
  // the permanent changes are applied, not the actions and rewards.
  virtual void ForceLevelUpToWithoutExpConsume(ILevelUpAbleEntity& entity, int32_t toLevel,
                                               std::optional<int32_t> from = std::nullopt) = 0;
};

}  // namespace economy
