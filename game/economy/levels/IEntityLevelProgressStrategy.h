#pragma once

#include <optional>

#include "game/data/ILevelUpAbleEntity.h"
#include "libs/base/Event.h"

namespace economy {

// Changes the experience and level of entities according to their tables of levels.
class IEntityLevelProgressStrategy {
 public:
  virtual ~IEntityLevelProgressStrategy() = default;

  // Raised if an entity has enough experience for a level that isn't allowed yet.
  Event<ILevelUpAbleEntity&> onEntityLevelCap;

  // Adds experience without changing the level. If the next level isn't allowed yet, the experience stops one
  // point below that level's goal. If the next level is `maxLevel` or the last one, it stops at the goal.
  virtual void AddExperience(ILevelUpAbleEntity& entity, int32_t exp,
                             std::optional<int32_t> maxLevel = std::nullopt) = 0;
  // Raises the level by one, with the new level's actions, self-updates and rewards. The caller must check
  // that there is enough experience.
  virtual bool TryLevelUp(ILevelUpAbleEntity& entity) = 0;
  // Sets a level that the server has sent. Applies only the self-updates of the levels above `from`.
  // Without `from`, these are the levels above the current one.
  virtual void ForceLevelUpToWithoutExpConsume(ILevelUpAbleEntity& entity, int32_t toLevel,
                                               std::optional<int32_t> from = std::nullopt) = 0;
};

}  // namespace economy
