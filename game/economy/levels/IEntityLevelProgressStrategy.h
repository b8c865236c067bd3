#pragma once

#include <optional>

#include "game/data/ILevelUpAbleEntity.h"
#include "libs/base/Event.h"

namespace economy {

// Changes the experience and level of entities according to their tables of levels.
class IEntityLevelProgressStrategy {
 public:
  virtual ~IEntityLevelProgressStrategy() = default;

  // Raised when an entity has enough experience for the next level, but already has the highest allowed
  // level.
  Event<ILevelUpAbleEntity&> onEntityLevelCap;

  // Adds experience, but doesn't change the level. If the entity then has more than the next level needs, the
  // rest counts for later levels. But if the next level is `maxLevel` or the last one, the rest is lost. If
  // the next level isn't allowed yet, the experience stops one point below what that level needs.
  virtual void AddExperience(ILevelUpAbleEntity& entity, int32_t exp,
                             std::optional<int32_t> maxLevel = std::nullopt) = 0;
  // Raises the level by one, with everything that MilestoneData lists for the new level: actions, permanent
  // changes of the entity, and rewards. The caller must check that there is enough experience. Returns false
  // if there is no next level or it isn't allowed yet.
  virtual bool TryLevelUp(ILevelUpAbleEntity& entity) = 0;
  // Sets a level that the server has sent. For each level above `from` (by default the entity's current
  // level), makes the permanent changes of the entity, but leaves out the level's actions and rewards.
  virtual void ForceLevelUpToWithoutExpConsume(ILevelUpAbleEntity& entity, int32_t toLevel,
                                               std::optional<int32_t> from = std::nullopt) = 0;
};

}  // namespace economy
