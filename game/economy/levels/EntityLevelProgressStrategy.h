#pragma once

#include <functional>

#include "core/container/LazyInjection.h"
#include "game/economy/levels/IEntityLevelProgressStrategy.h"

namespace buffs {
class IActionService;
}
namespace player {
class IRequirementService;
}

namespace economy {

class IRewardTaskService;

// The normal rules for gaining levels. Services whose entities have levels use this class as a member:
//
//   DefaultEntityLevelProgressStrategy _progress{true};
class DefaultEntityLevelProgressStrategy : public IEntityLevelProgressStrategy {
 public:
  // With `useConsume`, reaching a level takes the experience for this level away from the entity.
  // `getMaxLevelFunc` returns the highest level that is allowed now.
  explicit DefaultEntityLevelProgressStrategy(bool useConsume, std::function<int32_t()> getMaxLevelFunc = {})
      : _useConsume(useConsume), _getMaxLevelFunc(std::move(getMaxLevelFunc)) {}

  void AddExperience(ILevelUpAbleEntity& entity, int32_t exp,
                     std::optional<int32_t> maxLevel = std::nullopt) override;
  bool TryLevelUp(ILevelUpAbleEntity& entity) override;
  void ForceLevelUpToWithoutExpConsume(ILevelUpAbleEntity& entity, int32_t toLevel,
                                       std::optional<int32_t> from = std::nullopt) override;

 protected:
  void HandleActions(ILevelUpAbleEntity& entity, const MilestoneData& level);

 private:
  void HandleSelfUpdates(ILevelUpAbleEntity& entity, const MilestoneData& level);
  bool MayReach(const MilestoneData& level) const;

  bool _useConsume;
  std::function<int32_t()> _getMaxLevelFunc;
  LazyInjection<player::IRequirementService> _requirements;
  LazyInjection<buffs::IActionService> _actions;
  LazyInjection<IRewardTaskService> _rewards;
};

class BuildingEntityLevelProgressStrategy final : public DefaultEntityLevelProgressStrategy {
 public:
  using DefaultEntityLevelProgressStrategy::DefaultEntityLevelProgressStrategy;

  // Sets the level, and carries out the actions of the levels above `from` or, without `from`, none.
  void ForceLevelUpToWithoutExpConsumeWithAddingActions(ILevelUpAbleEntity& entity, int32_t toLevel,
                                                        std::optional<int32_t> from = std::nullopt);
};

}  // namespace economy
