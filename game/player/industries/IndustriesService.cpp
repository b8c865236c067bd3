/*
 * Keeps the town's factories in step with the server and moves their progress on between syncs. A
 * sync rebuilds the map of buildings from the library, then creates or updates the factories; each
 * tick passes the server time to them. `_factories` is keyed by the server's ids and `_buildings`
 * by the library's names. The queries about working factories use a name as an id, so they find a
 * factory only where the two are equal.
 */
#include "game/player/industries/IndustriesService.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/EconomyPayloads.h"
#include "core/commands/time/IServerTimeModel.h"
#include "game/data/player/IIndustryLibrary.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace player {

IndustriesService::IndustriesService(IIndustryLibrary& library, IResourceService& resources,
                                     IResourceLimitService& limits, IRequirementService& requirements,
                                     IServerTimeModel& time, IRKCommandDispatcher& dispatcher,
                                     ITickTackManager& ticks)
    : _library(library), _services{resources, limits, requirements, time, dispatcher} {
  // Ticks may arrive before the first sync, so TickTack has to check for itself that there is
  // something to do.
  ticks.Register(this);
}

void IndustriesService::BindHandlers(Handlers& on) { on(&IndustriesService::OnSync); }

void IndustriesService::OnSync(const RKGameSyncIndustriesCommand& command) {
  FindBuildings();
  const std::vector<const IndustryFactory*>& templates = _library.entries();
  for (const auto& [id, data] : command.industries) {
    // The template is found by the resource, not by the id, so if two templates make the same
    // resource, the first one is used.
    auto maker = std::ranges::find(templates, data.resource, &IndustryFactory::resource);
    if (maker == templates.end()) {
      CustomLog::LogWarning(Format("No factory makes {0}, so there is no {1}", data.resource, id));
      // Skips this entry alone; the rest of the sync is still applied.
      continue;
    }
    // A known factory is updated and not replaced, because callers may hold pointers to it. One
    // that is absent from a later sync stays as well.
    if (!_factories.Contains(id))
      _factories.Set(id, std::make_unique<ResourceFactory>(id, **maker, _services));
    _factories.At(id)->ChangeFactory(data.level, data.spawn, double((*maker)->base_speed));
  }
}

void IndustriesService::FindBuildings() {
  // A copy, so that sorting doesn't change the order in the library.
  std::vector<const IndustryFactory*> templates = _library.entries();
  // A factory without a required level counts as 0, so levels 3, none and 1 become none, 1, 3.
  // Equal levels keep the library's order. GetBuildingFactories doesn't sort, so its promised
  // order comes from here.
  std::ranges::stable_sort(templates, {}, [](const IndustryFactory* factory) {
    return RequiredBuildingLevel(*factory).value_or(0);
  });
  _buildings.Clear();
  // Only the first building of a template counts. A template without buildings gets no entry, and
  // GetFactoryBuilding then returns an empty text for it.
  for (const IndustryFactory* factory : templates)
    if (!factory->buildings.empty()) _buildings.Set(factory->name, factory->buildings.front());
}

void IndustriesService::TickTack() {
  if (!_services.dispatcher.syncComplete()) return;
  double now = _services.time.GetTime();
  // Stores the new time and compares the old one with it, so ticks at 1000, 1000 and 1016 update
  // the factories twice, not three times.
  if (std::exchange(_lastTickTime, now) == now) return;
  // Nothing changes `_factories` during this loop, because only a sync adds factories.
  for (const auto& [id, factory] : _factories) factory->UpdateProgress(now);
}

IResourceFactory* IndustriesService::GetFactory(std::string_view factoryId) const {
  const std::unique_ptr<ResourceFactory>* factory = _factories.Find(factoryId);
  return factory ? factory->get() : nullptr;
}

IResourceFactory* IndustriesService::GetFactory(ResourceType resource) const {
  for (const auto& [id, factory] : _factories)
    if (factory->resourceType() == resource) return factory.get();
  return nullptr;
}

std::vector<IResourceFactory*> IndustriesService::GetFactories(
    const std::function<bool(const IResourceFactory&)>& predicate) const {
  std::vector<IResourceFactory*> found;
  for (const auto& [id, factory] : _factories)
    if (!predicate || predicate(*factory)) found.push_back(factory.get());
  return found;
}

// Asks the library and not `_factories`, so it also answers for a factory that the server hasn't
// sent.
int32_t IndustriesService::GetRequirementBuildingLevel(std::string_view factoryId) const {
  const IndustryFactory* factory = _library.TryGetValue(factoryId);
  return factory ? RequiredBuildingLevel(*factory).value_or(0) : 0;
}

std::string IndustriesService::GetFactoryBuilding(std::string_view factory) const {
  const std::string* building = _buildings.Find(factory);
  return building ? *building : "";
}

std::vector<std::string> IndustriesService::GetBuildingFactories(std::string_view building) const {
  std::vector<std::string> names;
  for (const auto& [name, host] : _buildings)
    if (host == building) names.push_back(name);
  return names;
}

std::vector<std::string> IndustriesService::GetBuildingWorkingFactories(std::string_view building) const {
  std::vector<std::string> names = GetBuildingFactories(building);
  // Drops the names that have no factory yet as well as those whose factory can't produce now.
  std::erase_if(names, [&](const std::string& name) {
    const IResourceFactory* factory = GetFactory(name);
    return !factory || !factory->IsProductionAvailable();
  });
  return names;
}

std::vector<ResourceType> IndustriesService::GetBuildingResources(std::string_view building) const {
  std::vector<ResourceType> resources;
  // GetFactory can't return null here, because the call in the loop's head has removed such names.
  // A resource made by two working factories is listed twice.
  for (const std::string& name : GetBuildingWorkingFactories(building))
    resources.push_back(GetFactory(name)->resourceType());
  return resources;
}

std::string IndustriesService::ToString() const {
  std::string text = "Factories:";
  for (const auto& [id, factory] : _factories) text += "\n " + id + factory->ToString();
  return text;
}

}  // namespace player
