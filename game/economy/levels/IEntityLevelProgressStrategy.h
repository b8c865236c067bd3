#pragma once

#include <optional>

#include "game/data/ILevelUpAbleEntity.h"
#include "libs/base/Event.h"

namespace economy {

// Moves an entity along its table of levels.
class IEntityLevelProgressStrategy {
 public:
  virtual ~IEntityLevelProgressStrategy() = default;

  // The entity has the experience for a level that it may not reach yet.
  Event<ILevelUpAbleEntity&> onEntityLevelCap;

  // Changes no level. The experience stops one short of a level whose requirements fail, and at the goal of
  // `maxLevel` or the last one.
  virtual void AddExperience(ILevelUpAbleEntity& entity, int32_t exp,
                             std::optional<int32_t> maxLevel = std::nullopt) = 0;
  // One level up, with its actions, self-updates and rewards. The caller checks that the experience suffices.
  virtual bool TryLevelUp(ILevelUpAbleEntity& entity) = 0;
  // The server has set the level: only the self-updates of the levels above `from`, or above the present one.
  virtual void ForceLevelUpToWithoutExpConsume(ILevelUpAbleEntity& entity, int32_t toLevel,
                                               std::optional<int32_t> from = std::nullopt) = 0;
};

}  // namespace economy
