/*
 * Declares a factory whose progress follows from a starting time, a carried fraction and the
 * current production time. UpdateProgress must be called repeatedly, since Progress returns the
 * result of the last count and doesn't look at the clock. The factory stores references to its
 * template and services, so these must live longer than it does.
 */
#pragma once

#include <algorithm>
#include <optional>

#include "game/data/player/IndustryFactory.h"
#include "game/economy/values/ModValue.h"
#include "game/player/industries/IResourceFactory.h"

namespace commands {
class IRKCommandDispatcher;
class IServerTimeModel;
}  // namespace commands

namespace player {

class IRequirementService;
class IResourceLimitService;
class IResourceService;

// Returns the building level that the factory requires, or nothing if it requires none.
std::optional<int32_t> RequiredBuildingLevel(const IndustryFactory& factory);

class ResourceFactory final : public IResourceFactory {
 public:
  struct Services {
    IResourceService& resources;
    IResourceLimitService& limits;
    IRequirementService& requirements;
    IServerTimeModel& time;
    IRKCommandDispatcher& dispatcher;
  };
  ResourceFactory(std::string ident, const IndustryFactory& factoryTemplate, Services services);

  const std::string& Ident() const override { return _ident; }
  std::string buildingIdent() const override;
  ResourceType resourceType() const override { return _template.resource; }
  int32_t Level() const override { return _level; }

  // `_currentProgress` exceeds 1 after an update that finished several units, for example 2.75,
  // and falls below 0 if time runs backwards. Callers get 1 and 0 then.
  double Progress() const override { return std::clamp(_currentProgress, 0.0, 1.0); }
  double ProductionTime() const override { return _productionTime.value(); }
  double spawnTime() const override;
  bool IsProductionAvailable() const override;
  bool IsProductionAvailable(std::vector<Requirement>& notPassedReqs) const override;
  int32_t MinBuildingLevelToUnlock() const override { return RequiredBuildingLevel(_template).value_or(1); }

  void UpdateProgress(double currentTime) override;
  void ChangeFactory(int32_t level, double spawnTime, double productionTime) override;

  ModTargetType modTargetType() const override { return ModTargetType::factory; }
  void ModifySelf(ModFunction function, int32_t value, const Args& args) override;
  void ModifyBuff(ModFunction function, const buffs::BuffDataSum& sum) override;
  void ModFunctionUpdated(ModFunction function) override;

  std::string ToString() const override;

 private:
  // Sets the progress fields together, which keeps them consistent. Without a fraction, the
  // current unit starts anew.
  void CountFrom(double time, double carriedFraction = 0);
  void OnResourceLimitChange(ResourceType type, int64_t delta);

  std::string _ident;
  const IndustryFactory& _template;
  Services _services;
  int32_t _level = 0;
  // Milliseconds per unit. The source value comes from the template or from ChangeFactory; buffs
  // change the value made from it.
  economy::ModValue<double> _productionTime;
  // The spawn time given to the last ChangeFactory. Unlike `_lastUpdateTime`, it isn't moved by
  // updates.
  double _lastServerUpdateTime = 0;
  // All units that were finished before `_lastUpdateTime` are delivered. `_carriedFraction` is the part of
  // the next unit that was done then.
  double _lastUpdateTime = 0, _carriedFraction = 0;
  double _currentProgress = 0;
};

}  // namespace player
