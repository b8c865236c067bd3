/*
 * Owns the amounts of the player's resources, changes them at once on the client and lets the
 * server correct them. Both events of each Resource lead to OnResourceChanged. While an answer
 * from the server is awaited, `_changedSinceAsked` collects the types that change, so that older
 * amounts don't replace newer ones.
 */
#pragma once

#include <deque>
#include <optional>
#include <set>
#include <string>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/container/LazyInjection.h"
#include "game/player/resources/IResourceService.h"

namespace commands {
class IRKCommandServer;
class IServerTimeModel;
}  // namespace commands
namespace core {
class IApplicationStatusService;
class ILocalUserSettings;
}  // namespace core
namespace economy {
class IRewardTaskService;
class PendingPurchases;
}  // namespace economy
namespace gui {
class IParticleService;
}
namespace payloads {
struct RKGameResourcesChangeCommand;
struct RKGameSyncResourcesCommand;
}  // namespace payloads

namespace player {

class IResourceLimitService;

class ResourceService final : public IResourceService, public BaseRKCommandSubscriber {
 public:
  ResourceService(IRKCommandDispatcher& dispatcher, IRKCommandServer& server, ILocalUserSettings& settings,
                  IResourceLimitService& limits, IApplicationStatusService& application);
  static void BindHandlers(Handlers& on);
  // Gives up the wait for an answer. Otherwise SendSync would go on treating the old request as
  // open and send no new one.
  void OnReConnect() override { _changedSinceAsked.reset(); }

  const std::vector<Resource*>& resources() const override { return _resources; }
  Resource& GetResource(ResourceType type) const override;

  void AddResource(ResourceType type, int64_t amount) override;
  void RemoveResource(ResourceType type, int64_t amount) override;
  void GiveBack(ResourceType type, int64_t amount) override;
  void AddResourceLimited(ResourceType type, int64_t amount) override;
  void RemoveResourceLimited(ResourceType type, int64_t amount) override;
  void ChangeResourceAnimation(ResourceType type, int64_t diff, Vector3 triggerPosition) override;

  std::string ToString() const;

 private:
  void SyncResources(const RKGameSyncResourcesCommand& command);
  void ChangeResource(const RKGameResourcesChangeCommand& command);
  void SendSync(bool focus);
  void OnResourceChanged(ResourceType type, int64_t newValue, int64_t delta);
  void OnResourceLimitChange(ResourceType type, int64_t delta);
  void AddToShown(ResourceType type);
  // Returns null for an unknown type, where GetResource throws.
  Resource* Find(ResourceType type) const;

  IRKCommandDispatcher& _dispatcher;
  IRKCommandServer& _server;
  ILocalUserSettings& _settings;
  IResourceLimitService& _limits;
  // The injected services may be missing, so the code tests each of them before using it.
  LazyInjection<IServerTimeModel> _time;
  LazyInjection<gui::IParticleService> _particles;
  LazyInjection<economy::IRewardTaskService> _rewards;
  LazyInjection<economy::PendingPurchases> _purchases;
  // Filled only in the constructor. Elements must not move or disappear, because `_resources`
  // points to them.
  std::deque<Resource> _owned;
  // Has to stay sorted by type for the binary search in Find.
  std::vector<Resource*> _resources;
  int64_t _givenBack = 0;  // during GiveBack: the amount that goals don't count as earned
  // What has changed since SendSync asked for the amounts. Empty unless the client waits for an answer.
  std::optional<std::set<ResourceType>> _changedSinceAsked;
};

}  // namespace player
