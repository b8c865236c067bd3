/*
 * Registers the ad commands and gives the context of received ad requests its concrete type. A
 * context can only be understood together with the request's action_type, so the two commands that
 * bring requests are registered with ParseContexts, which passes their requests to ParseContext.
 * The file also holds the RKAdSettings helpers that deal with missing optional values.
 */
#include "core/commands/payloads/store/AdPayloads.h"

#include "core/commands/CommandList.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace payloads {
namespace {

// Needs action_type to be read already, since it selects the record: rarity_up, for example, reads
// the context as AdCraftUpgradeContext, which holds a slot_id. A new action type with a context
// needs its own case here, or its context is emptied.
void ParseContext(RKAdRequest& request) {
  AnyRecord& context = request.context;
  switch (request.action_type) {
    case AdActionType::rarity_up:
      return context.ReadAs<RKAdRequest::AdCraftUpgradeContext>();
    case AdActionType::skip_map_item_upgrade:
      return context.ReadAs<RKAdRequest::AdSkipUpgradeTimeContext>();
    case AdActionType::skip_map_extend_upgrade:
      return context.ReadAs<RKAdRequest::AdSkipExtendTimeContext>();
    case AdActionType::skip_character_recovery:
      return context.ReadAs<RKAdRequest::AdSkipRestContext>();
    case AdActionType::skip_dungeon_run_duration:
      return context.ReadAs<RKAdRequest::AdSkipRunDurationContext>();
    case AdActionType::mock_empty_action:
      return context.ReadAs<RKAdRequest::AdMockContext>();
    case AdActionType::home_screen:
      return context.ReadAs<RKAdRequest::AdRewardContext>();
    case AdActionType::free_repair:
      return context.ReadAs<RKAdRequest::AdRepairItemContext>();
    case AdActionType::up_level_up_reward:
      return context.ReadAs<RKAdRequest::AdPlayerLevelUpContext>();
    case AdActionType::increase_run_game_offline_reward:
      return context.ReadAs<RKAdRequest::AdIncreaseRunGameOfflineRewardContext>();
    default:
      context = {};
  }
}

void ParseContexts(RKSyncAdRequestsCommand& command) {
  // The loop takes references so that the parsed context ends up in the command's own map.
  for (auto& [id, request] : command.data) ParseContext(request);
}

void ParseContexts(RKAdRequestedCommand& command) { ParseContext(command.data); }

}  // namespace

void RegisterAdPayloads(CommandList& list) {
  list.Add<RKSyncAdSettingsCommand>();
  list.Add<RKSyncSingleAdSettingsCommand>();
  list.Add<RKSyncAdOfferCommand>();
  list.Add<RKCheckAdActionCommand>();
  list.Add<RKSyncAdRequestsCommand>(ParseContexts);
  list.Add<RKAdRequestCommand>();
  list.Add<RKAdRequestedCommand>(ParseContexts);
  list.Add<RKAdRequestShowedCommand>();
  list.Add<RKAdRequestCompleteCommand>();
  list.Add<RKUpdatePlayerMarketingData>();
}

int32_t RKAdSettings::GetMinSkipValue() const {
  // The message is logged on each call while the value is missing. Callers can't tell the
  // resulting 0 from a real 0.
  if (!min_skip_value) CustomLog::Log("mull min_skip_value - using default");
  return min_skip_value.value_or(0);
}

std::string RKAdSettings::ToString() const {
  // Reads the optional directly instead of through GetMinSkipValue, so printing the settings
  // doesn't log a message of its own. A missing min_skip_value appears as 0, a missing
  // reward_value as empty text.
  return Format("placement_name: {0}, min_skip_value: {1}, available: {2}, value: {3}", placement_name,
                min_skip_value.value_or(0), available, reward_value ? std::to_string(*reward_value) : "");
}

}  // namespace payloads
