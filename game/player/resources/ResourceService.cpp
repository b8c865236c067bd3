/*
 * Keeps the player's amounts and announces their changes. Gains, losses and syncs end in AddValue
 * or Set of a Resource, whose events lead to OnResourceChanged; from there OnChangeResource and a
 * ResourceValueChanged command go out. When the application gets the focus, SendSync asks the
 * server for its amounts, and SyncResources takes over those that haven't changed in the meantime.
 */
#include "game/player/resources/ResourceService.h"

#include <algorithm>

#include "core/application/IApplicationStatusService.h"
#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/EconomyPayloads.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "core/commands/time/IServerTimeModel.h"
#include "core/settings/ILocalUserSettings.h"
#include "game/economy/prices/PendingPurchases.h"
#include "game/economy/rewards/IRewardTaskService.h"
#include "game/player/resources/IResourceLimitService.h"
#include "gui/widgets/animation/IParticleService.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace player {

ResourceService::ResourceService(IRKCommandDispatcher& dispatcher, IRKCommandServer& server,
                                 ILocalUserSettings& settings, IResourceLimitService& limits,
                                 IApplicationStatusService& application)
    : _dispatcher(dispatcher), _server(server), _settings(settings), _limits(limits) {
  for (ResourceType type : EnumValues<ResourceType>()) {
    // `_owned` is a deque, so adding more elements doesn't move this one, and the pointer in
    // `_resources` stays valid. Find needs the types in ascending order here.
    Resource& resource = _owned.emplace_back(type);
    resource.onChange.Add(this, &ResourceService::OnResourceChanged);
    resource.onRechange.Add(this, &ResourceService::OnResourceChanged);
    _resources.push_back(&resource);
  }
  limits.OnResourceLimitChange.Add(this, &ResourceService::OnResourceLimitChange);
  application.OnApplicationFocusEvent.Add(this, &ResourceService::SendSync);
}

void ResourceService::BindHandlers(Handlers& on) {
  on(&ResourceService::SyncResources);
  on(&ResourceService::ChangeResource);
}

Resource* ResourceService::Find(ResourceType type) const {
  // lower_bound gives the first type that isn't smaller, which may be a different one or the end,
  // so the type is compared again.
  auto place = std::ranges::lower_bound(_resources, type, {}, &Resource::type);
  return place != _resources.end() && (*place)->type() == type ? *place : nullptr;
}

Resource& ResourceService::GetResource(ResourceType type) const {
  if (Resource* resource = Find(type)) return *resource;
  throw KeyNotFoundError(Format("There is no resource {0}", type));
}

// ---- gains and losses

void ResourceService::AddResource(ResourceType type, int64_t amount) { GetResource(type).AddValue(amount); }

void ResourceService::RemoveResource(ResourceType type, int64_t amount) {
  // Plain negation would overflow for the smallest int64_t.
  AddResource(type, SubtractSaturating(0, amount));
}

void ResourceService::GiveBack(ResourceType type, int64_t amount) {
  // Has to be set before AddResource, which runs OnResourceChanged before it returns. Giving back
  // 50 raises the amount by 50, but reports 0 as earned.
  _givenBack = amount;
  AddResource(type, amount);
}

void ResourceService::AddResourceLimited(ResourceType type, int64_t amount) {
  // With room for 10 more, a gain of 25 adds 10. With no room it adds 0, which still raises the
  // events.
  AddResource(type, std::min(_limits.GetMaxValueToReachLimit(type), amount));
}

void ResourceService::RemoveResourceLimited(ResourceType type, int64_t amount) {
  RemoveResource(type, std::min(GetResourceValue(type), amount));
}

void ResourceService::ChangeResourceAnimation(ResourceType type, int64_t diff, Vector3 triggerPosition) {
  if (diff != 0 && _particles) _particles->AddResourceChangeEffect(type, diff, triggerPosition);
}

void ResourceService::OnResourceChanged(ResourceType type, int64_t newValue, int64_t delta) {
  // Resets `_givenBack` before the listeners below run, so a change made by one of them isn't
  // taken for a returned payment.
  const int64_t earned = delta - std::exchange(_givenBack, 0);
  if (_changedSinceAsked) _changedSinceAsked->insert(type);
  if (newValue > 0) AddToShown(type);
  OnChangeResource.Raise(type, newValue);
  _dispatcher.DispatchCommand(ResourceValueChanged{.type = type, .absValue = newValue, .diffValue = earned});
}

void ResourceService::AddToShown(ResourceType type) {
  auto& setting = _settings.resourcesSettings;
  // Nothing here removes a type, so it stays listed when its amount falls back to 0.
  if (std::ranges::count(setting.value().resources, type) > 0) return;
  ResourcesToShowSettings shown = setting.value();
  shown.resources.push_back(type);
  setting.SetValue(std::move(shown));
  setting.Save();
}

// When the storage shrinks, the player loses what no longer fits, but no more than the limit has shrunk.
void ResourceService::OnResourceLimitChange(ResourceType type, int64_t delta) {
  if (delta >= 0) return;
  Resource& resource = GetResource(type);
  int64_t limit = _limits.GetResourceLimit(type);
  // The limit has already changed here. If it falls from 100 to 60, an amount of 90 becomes
  // max(50, 60) = 60. An amount of 150, which was over the limit before, becomes max(110, 60) =
  // 110.
  if (resource.value() > limit) resource.Set(std::max(AddSaturating(resource.value(), delta), limit));
}

// ---- syncs

void ResourceService::SyncResources(const RKGameSyncResourcesCommand& command) {
  if (!command.resources) throw FormatError("The message about the player's resources is empty");
  _limits.InitLimits();
  // Must be read before the exchange below, which ends the wait. Even if the answer is then
  // dropped, SendSync can ask again.
  const bool isAnswer = _changedSinceAsked.has_value();
  // The answer has the amounts at the time of SendSync. Resources that have changed since then are skipped.
  const auto newer = std::exchange(_changedSinceAsked, std::nullopt).value_or(std::set<ResourceType>());
  // The server's answer may include rewards and payments that the client hasn't finished processing. They
  // would count twice, so the answer isn't used.
  if (isAnswer &&
      ((_rewards && _rewards->hasPendingRewards()) || (_purchases && _purchases->isAnyUnderWay())))
    return;
  for (const auto& [type, data] : *command.resources) {
    if (newer.contains(type)) continue;
    // Find returns null instead of throwing, so an unknown type doesn't stop the rest of the
    // message.
    if (Resource* resource = Find(type))
      resource->Set(data.value);
    else
      CustomLog::LogError(Format("Unknown resource type : {0}", type));
  }
}

void ResourceService::ChangeResource(const RKGameResourcesChangeCommand& command) {
  CustomLog::Log(Format("Resources change <<{0}>>: {1}", command.type, command.value.number));
}

void ResourceService::SendSync(bool focus) {
  if (!focus || !_dispatcher.syncComplete() || _changedSinceAsked) return;  // one request at a time
  // The empty set marks the request as open. It is created before the command goes out, so that
  // OnResourceChanged records what changes from now on.
  _changedSinceAsked.emplace();
  _server.SendCommandToServer(RKGameGetSyncResourcesCommand());
  // The server may not answer, so allow the next request as soon as it has handled this one.
  if (_time) _time->WhenHeard({this, [this] { _changedSinceAsked.reset(); }});
}

std::string ResourceService::ToString() const {
  std::string text = "Resources: ";
  for (const Resource& resource : _owned)
    text += Format("\n {0}: {1}/{2}", resource.type(), resource.value(),
                   _limits.GetResourceLimit(resource.type()));
  return text;
}

}  // namespace player
