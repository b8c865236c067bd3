/*
 * Turns elapsed time into units of a resource. UpdateProgress measures the time since
 * `_lastUpdateTime`, hands finished units to the resource service and carries the unfinished part
 * over. CountFrom is the common way to move the starting point, also when ChangeFactory or a
 * changed resource limit restarts the count. Buffs act on the production time. Times are in
 * seconds, but the production time is in milliseconds.
 */
#include "game/player/industries/ResourceFactory.h"

#include <cmath>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/time/IServerTimeModel.h"
#include "game/buffs/RequestBuffs.h"
#include "game/economy/values/LogicCalculator.h"
#include "game/player/requirements/IRequirementService.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/player/resources/IResourceService.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"

namespace player {

namespace {
constexpr ModFunction Productivity = ModFunction::buff_factory_productivity;
constexpr double MillisecondsPerSecond = 1000;
}  // namespace

std::optional<int32_t> RequiredBuildingLevel(const IndustryFactory& factory) {
  // The first requirement of this type decides; later ones are ignored.
  auto first = std::ranges::find(factory.reqs, RequirementType::building_level, &Requirement::type);
  return first == factory.reqs.end() ? std::nullopt : std::optional(first->goal);
}

// The callback and the limit event both hold `this`, so the factory must stay at its address.
// Until ChangeFactory is called, `base_speed` is the source of the production time.
ResourceFactory::ResourceFactory(std::string ident, const IndustryFactory& factoryTemplate, Services services)
    : _ident(std::move(ident)),
      _template(factoryTemplate),
      _services(services),
      _productionTime([this] { buffs::RequestBuffs<IResourceFactory>(*this, Productivity); },
                      double(factoryTemplate.base_speed)) {
  services.limits.OnResourceLimitChange.Add(this, &ResourceFactory::OnResourceLimitChange);
}

std::string ResourceFactory::buildingIdent() const {
  return _template.buildings.empty() ? "" : _template.buildings.front();
}

bool ResourceFactory::IsProductionAvailable() const {
  return _services.requirements.InstantCheckRequirements(_template.reqs);
}

bool ResourceFactory::IsProductionAvailable(std::vector<Requirement>& notPassedReqs) const {
  notPassedReqs.clear();
  for (const Requirement& requirement : _template.reqs)
    if (!_services.requirements.InstantCheckRequirement(requirement)) notPassedReqs.push_back(requirement);
  return notPassedReqs.empty();
}

void ResourceFactory::ChangeFactory(int32_t level, double spawnTime, double productionTime) {
  CountFrom(_lastServerUpdateTime = spawnTime);
  _productionTime.SetSourceValue(productionTime);
  _level = level;
}

void ResourceFactory::CountFrom(double time, double carriedFraction) {
  _lastUpdateTime = time;
  _currentProgress = _carriedFraction = carriedFraction;
}

double ResourceFactory::spawnTime() const {
  // Goes back from the last count by the time that the carried part took. With 100 s, a fraction
  // of 0.5 and 4000 ms, the unit began at 100 - 0.5 * 4000 / 1000 = 98 s.
  return _lastUpdateTime - _carriedFraction * ProductionTime() / MillisecondsPerSecond;
}

void ResourceFactory::UpdateProgress(double currentTime) {
  double productionTime = ProductionTime();
  // Time that passes with unmet requirements yields nothing, as the count restarts now. The first
  // condition also keeps the division below from dividing by zero.
  if (productionTime <= 0 || !IsProductionAvailable()) return CountFrom(currentTime);

  _currentProgress =
      _carriedFraction + (currentTime - _lastUpdateTime) * MillisecondsPerSecond / productionTime;
  if (_currentProgress < 1) return;

  double progress = _currentProgress, units = std::trunc(progress);
  // With 0.25 carried, 10 s passed and 4000 ms, progress is 0.25 + 10 * 1000 / 4000 = 2.75: two
  // units are finished and 0.75 is carried. For an infinite progress the subtraction would give
  // NaN and spoil later counts, so 0 is carried instead.
  CountFrom(currentTime, std::isfinite(progress) ? progress - units : 0);
  // The progress bar stays full until the next update.
  _currentProgress = progress;
  // The count has already moved on, so units finished while the limit is reached are dropped, not
  // delivered later.
  if (!_services.limits.IsResourceLimitReached(resourceType()))
    _services.resources.AddResourceLimited(resourceType(), ToInt64(units));
}

// A changed limit resets the progress of the current unit. A sync doesn't count: it only loads the furniture.
void ResourceFactory::OnResourceLimitChange(ResourceType type, int64_t) {
  if (type == resourceType() && _services.dispatcher.syncComplete()) CountFrom(_services.time.GetTime());
}

void ResourceFactory::ModifySelf(ModFunction function, int32_t, const Args&) {
  throw NotImplementedError(Format("A factory's level can't change {0}", function));
}

void ResourceFactory::ModifyBuff(ModFunction function, const buffs::BuffDataSum& sum) {
  // Starts from the source value, so applying buffs again replaces the earlier result instead of
  // stacking on it.
  if (function == Productivity)
    _productionTime.SetValue(economy::LogicCalculator::CalculateValue(_productionTime.sourceValue(), sum));
}

void ResourceFactory::ModFunctionUpdated(ModFunction function) {
  if (function == Productivity) _productionTime.SetDirty();
}

std::string ResourceFactory::ToString() const {
  return Format(
      "Product: {0} Speed: {1} Lvl: {2} LastServerUpdateTime:{3} LastUpdateTime: {4} Progress: {5} "
      "Working Status: {6} ",
      resourceType(), ProductionTime(), _level, _lastServerUpdateTime, _lastUpdateTime, Progress(),
      IsProductionAvailable());
}

}  // namespace player
