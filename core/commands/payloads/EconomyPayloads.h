#pragma once

#include <string>
#include <vector>

#include "core/commands/LongAsText.h"
#include "core/commands/payloads/PaidCommand.h"
#include "game/data/DealType.h"
#include "game/data/ResourceType.h"
#include "game/data/Reward.h"

// The player's resources, the factories that make them, the workers, counters and rewards.
namespace payloads {

void RegisterEconomyPayloads(CommandList& list);

// ---- resources

struct ResourceData {
  ResourceType type = ResourceType::defaultValue;
  LongAsText value;
  FIELDS(type, value)
};
// All resources that the player has.
struct RKGameSyncResourcesCommand : SyncCommand<"xclient.sync.resources", SyncOrder::General> {
  std::optional<OrderedMap<ResourceType, ResourceData>> resources;
  FIELDS(resources)
};
struct RKGameGetSyncResourcesCommand : Command<"xserver.sync_resources"> {};

// The new amount of one resource. The client only logs it.
struct RKGameResourcesChangeCommand : Command<"xclient.resources_change"> {
  ResourceType type = ResourceType::defaultValue;
  LongAsText value;
  FIELDS(type, value)
};
struct RkGameDevChangeResourceCommand : Command<"xserver.dev_change_resource"> {
  std::string type, value;
  FIELDS(type, value)
};

// Fills a resource up to its limit.
struct RKRefillResourcesCommand : PaidCommand<"xserver.refill_resource"> {
  std::string resource;
  DealType deal_type = DealType::deal_soft;
  FIELDS(resource, deal_type)
};

// ---- factories

struct IndustriesData {
  int32_t value = 0;
  double spawn = 0;  // production is counted from this server time
  ResourceType resource = ResourceType::defaultValue;
  int32_t level = 0;
  std::string id;
  FIELDS(value, spawn, resource, level, id)
  std::string ToString() const;
};
struct RKGameSyncIndustriesCommand : SyncCommand<"xclient.sync.industries", SyncOrder::General> {
  OrderedMap<std::string, IndustriesData> industries;
  FIELDS(industries)
  std::string ToString() const;
};
struct RKGameGetSyncIndustriesCommand : Command<"xserver.sync_industries"> {};

// ---- workers

struct RKWorkerData {
  std::string ident;
  int32_t exp = 0, level = 0;
  FIELDS(ident, exp, level)
  std::string ToString() const;
};
struct RKGameSyncWorkersCommand : SyncCommand<"xclient.sync.workers", SyncOrder::Workers> {
  OrderedMap<std::string, RKWorkerData> data;
  FIELDS(data)
  std::string ToString() const;
};
struct RK_Dev_AddWorkerExp : Command<"xserver.dev_worker_gain_exp"> {
  std::string ident;
  int32_t exp = 0;
  FIELDS(ident, exp)
};

// ---- counters

// How often the player has done things such as "hired_heroes".
struct RKCountersSyncCommand : SyncCommand<"xclient.sync.counters", SyncOrder::System> {
  OrderedMap<std::string, LongAsText> counters;
  FIELDS(counters)
};
struct RK_DEV_ChangeCounterCommand : Command<"xserver.dev_change_counter"> {
  std::string type;
  int64_t value = 0;
  FIELDS(type, value)
};

// ---- rewards

// The rewards for a player who comes back after a long time.
struct RKSyncRetargetingRewards : SyncCommand<"xclient.sync.retargeting", SyncOrder::General> {
  std::vector<Reward> data;
  FIELDS(data)
};
// Collects the rewards of RKSyncRetargetingRewards.
struct RKCollectRetargetingRewardCommand : Command<"xserver.retargeting_apply_rewards"> {};
struct RK_Dev_ProccessRewards : Command<"xserver.dev_proccess_rewards"> {
  std::vector<Reward> data;
  FIELDS(data)
};

}  // namespace payloads
