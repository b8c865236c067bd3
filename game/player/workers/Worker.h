#pragma once

#include <optional>

#include "game/buffs/IModifyAgent.h"
#include "game/data/ILevelUpAbleEntity.h"
#include "game/data/PriceContainer.h"
#include "game/data/player/WorkerTemplate.h"
#include "game/economy/values/ModValue.h"

namespace player {

class IRequirementService;

// A craftsman of the town. He learns by crafting. His levels may require levels of his building.
class Worker final : public ILevelUpAbleEntity, public buffs::IModifyAgent, public Tracked {
 public:
  Worker(const WorkerTemplate& workerTemplate, IRequirementService& requirements);

  Event<> OnLevelUp;  // also raised by every sync

  const std::string& ident() const { return _template.name; }
  std::string buildingIdent() const;  // empty if he has no building
  const ClientData& clientData() const { return _template.client; }
  // The factor on all experience that the worker gains.
  const economy::IModValue<double>& expBonus() const { return _expBonus; }

  // Null if the worker has no such level.
  const MilestoneData* TryGetLevelData(int32_t index) const { return _levels.TryGetLevelData(index); }
  bool IsMaxLevel() const { return !nextLevel(); }
  bool ExpIsFull() const;      // whether at most one point is missing to the next level
  bool IsLevelCapped() const;  // whether the next level's requirements aren't met
  bool cantTakeExp() const { return ExpIsFull() && IsLevelCapped(); }

  std::string sourceIdent() const override;
  int32_t experience() const override { return _experience; }
  int32_t level() const override { return _level; }
  std::string id() const override { return ident(); }
  const LevelList& levels() const override { return _levels; }
  void SetExp(int32_t exp) override { _experience = exp; }
  void SetLevel(int32_t level, bool force) override;

  ModTargetType modTargetType() const override { return ModTargetType::worker; }
  void ModifySelf(ModFunction function, int32_t value, const Args& args) override;
  void ModifyBuff(ModFunction function, const buffs::BuffDataSum& sum) override;
  void ModFunctionUpdated(ModFunction function) override;

  std::string ToString() const;

 private:
  const MilestoneData* nextLevel() const { return _levels.TryGetLevelAfter(_level); }

  const WorkerTemplate& _template;
  IRequirementService& _requirements;
  LevelList _levels;
  int32_t _level = 0, _experience = 0;
  economy::ModValue<double> _expBonus;
};

// Selects the workers in `rawFilter["ident"]`.
struct WorkerFilter {
  WorkerFilter() = default;
  explicit WorkerFilter(const Filters& rawFilter);

  std::vector<std::string> tags;
  std::optional<std::vector<std::string>> idents;  // without a value, all match

  bool FitsAllFilters(const Worker& worker) const;
  bool FitsSecondaryFilters(const Worker&) const { return true; }
  bool HasSecondaryFilters() const { return false; }
};

struct WorkerHelpers {
  // Returns the subtypes of goods in which the worker specialises. These are the subtypes that the buff of
  // his second level affects.
  static std::vector<std::string> GetWorkerBpSubtype(const Worker& worker);
};

}  // namespace player
