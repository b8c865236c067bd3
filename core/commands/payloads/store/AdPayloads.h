#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/commands/Command.h"
#include "core/commands/payloads/store/RKOfferItem.h"
#include "game/data/AdActionType.h"
#include "game/data/CharacterType.h"

// Ads that the player watches for a reward. The server confirms each ad.
namespace payloads {

void RegisterAdPayloads(CommandList& list);

// ---- available ads

struct RKAdSettings {
  std::string placement_name;
  std::optional<int32_t> min_skip_value;
  bool available = false;
  std::optional<int32_t> reward_value;
  double ready_at = 0;  // when the player can watch the next ad
  int32_t charges = 0;  // how many ads the player has watched
  std::optional<int32_t> charges_limit;
  FIELDS(placement_name, min_skip_value, available, reward_value, ready_at, charges, charges_limit)

  int32_t rewardValue() const { return reward_value.value_or(0); }
  int32_t chargesLimit() const { return charges_limit.value_or(0); }
  // Returns `min_skip_value`. If it is missing, logs this and returns 0.
  int32_t GetMinSkipValue() const;
  std::string ToString() const;
};
// RKSyncAdSettingsCommand, RKSyncSingleAdSettingsCommand and RKSyncAdOfferCommand may arrive before the
// player's other data, unlike a SyncCommand.
struct RKSyncAdSettingsCommand : Command<"xclient.sync.ad_settings"> {
  OrderedMap<AdActionType, RKAdSettings> data;
  FIELDS(data)
};
struct RKSyncSingleAdSettingsCommand : Command<"xclient.sync.single_ad_settings"> {
  AdActionType type = AdActionType::rarity_up;
  RKAdSettings data;
  FIELDS(type, data)
};
// An offer that the player pays for by watching an ad. If `ident` is empty, there is no such offer now.
struct RKSyncAdOfferCommand : Command<"xclient.sync.ad.offer"> {
  std::vector<Reward> contents;
  RKOfferItem::ClientData client;
  std::string ident;
  FIELDS(With(RKOfferItem::allContents, contents), client, ident)
};
// Asks whether the player can watch an ad again. Sent at the time RKAdSettings::ready_at.
struct RKCheckAdActionCommand : Command<"xserver.check_ad_action"> {
  AdActionType ad_type = AdActionType::rarity_up;
  FIELDS(ad_type)
};

// ---- watching an ad

struct RKAdRequest {
  // These records say what the ad's reward applies to, for example a character. `action_type` says which of
  // them `context` contains.
  struct AdCraftUpgradeContext {
    uint32_t slot_id = 0;
    FIELDS(slot_id)
  };
  struct AdSkipUpgradeTimeContext {
    std::string item_id;
    FIELDS(item_id)
  };
  struct AdSkipExtendTimeContext {
    std::string map_id;
    int32_t sector = 0;
    FIELDS(map_id, sector)
  };
  struct AdSkipRestContext {
    uint32_t id = 0;
    CharacterType character_type = CharacterType::hero;
    FIELDS(id, character_type)
  };
  struct AdSkipRunDurationContext {
    uint32_t run_id = 0;
    FIELDS(run_id)
  };
  struct AdMockContext {
    std::string stub = "stub";
    FIELDS(stub)
  };
  struct AdRewardContext {
    std::string offerItemIdent;
    FIELDS(offerItemIdent)
  };
  struct AdRepairItemContext {
    uint32_t run_id = 0;
    FIELDS(run_id)
  };
  struct AdPlayerLevelUpContext {
    uint32_t level = 0;
    FIELDS(level)
  };
  struct AdIncreaseRunGameOfflineRewardContext {
    std::string id;
    FIELDS(id)
  };
  struct AdGuildHelpContext {
    FIELDS()
  };
  struct AdSkipOutpostContext {
    std::string outpost_id;
    FIELDS(outpost_id)
  };

  std::string id;  // "pending_id" until the server has assigned an id
  AdActionType action_type = AdActionType::rarity_up;
  // One of the records above; empty in received requests of the types guild_help and outpost_skip.
  AnyRecord context;
  std::optional<std::string> status;
  FIELDS(id, action_type, context, status)
};
struct RKSyncAdRequestsCommand : SyncCommand<"xclient.sync.ad_requests", SyncOrder::General> {
  OrderedMap<std::string, RKAdRequest> data;  // by id
  FIELDS(data)
};
// The player asks for an ad.
struct RKAdRequestCommand : Command<"xserver.ad_request"> {
  RKAdRequest request;
  FIELDS(request)
};
// The server allows the ad.
struct RKAdRequestedCommand : Command<"xclient.ad_requests.requested"> {
  RKAdRequest data;
  FIELDS(data)
};
// The player has watched the ad.
struct RKAdRequestShowedCommand : Command<"xserver.ad_showed"> {
  std::string request_id;
  FIELDS(request_id)
};
// The server has paid the reward for the ad.
struct RKAdRequestCompleteCommand : Command<"xclient.ad_requests.completed"> {
  std::string request_id;
  FIELDS(request_id)
};

// The advertising partner through which the player came to the game.
struct RKUpdatePlayerMarketingData : Command<"xserver.update_player_marketing_data"> {
  struct Data {
    std::string partner, adjust_id;
    FIELDS(partner, adjust_id)
  };
  Data data;
  FIELDS(data)
};

}  // namespace payloads
