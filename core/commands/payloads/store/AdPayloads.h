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
  int32_t charges = 0;  // how many ads he has watched
  std::optional<int32_t> charges_limit;
  FIELDS(placement_name, min_skip_value, available, reward_value, ready_at, charges, charges_limit)

  int32_t rewardValue() const { return reward_value.value_or(0); }
  int32_t chargesLimit() const { return charges_limit.value_or(0); }
  // Logs a line and returns 0 if the value is missing.
  int32_t GetMinSkipValue() const;
  std::string ToString() const;
};
// These three commands aren't part of the first sync, so they may arrive before the player's other data.
struct RKSyncAdSettingsCommand : Command<"xclient.sync.ad_settings"> {
  OrderedMap<AdActionType, RKAdSettings> data;
  FIELDS(data)
};
struct RKSyncSingleAdSettingsCommand : Command<"xclient.sync.single_ad_settings"> {
  AdActionType type = AdActionType::rarity_up;
  RKAdSettings data;
  FIELDS(type, data)
};
// An offer that is paid for by watching an ad. Without an `ident` there is no such offer. `meta` in its
// layout is still JSON text.
struct RKSyncAdOfferCommand : Command<"xclient.sync.ad.offer"> {
  std::vector<Reward> contents;
  RKOfferItem::ClientData client;
  std::string ident;
  FIELDS(With(RKOfferItem::allContents, contents), client, ident)
};
// Sent when, by the client's clock, the next ad is available.
struct RKCheckAdActionCommand : Command<"xserver.check_ad_action"> {
  AdActionType ad_type = AdActionType::rarity_up;
  FIELDS(ad_type)
};

// ---- watching an ad

struct RKAdRequest {
  // What the ad is watched for, for each kind of action.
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
  AnyRecord context;  // one of the records above; the last two aren't read from the server's messages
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
