#pragma once

#include <string>
#include <vector>

#include "core/commands/Command.h"
#include "core/commands/payloads/social/GuildEnums.h"
#include "game/data/PriceContainer.h"
#include "game/data/guild/DealHelpType.h"

// Guild members help each other: each help shortens an upgrade or a map's extension. The requests go to
// BackName::Clan.
namespace payloads {

void RegisterGuildHelpPayloads(CommandList& list);

// How often one member has helped with one request: for free, for hard currency, and by watching an ad.
struct DetailHelp {
  int32_t deal_free = 0, deal_hard = 0, deal_ad = 0;
  FIELDS(deal_free, deal_hard, deal_ad)
};
struct GuildHelpRequest {
  std::string hkey;  // the key of this request
  double end_time = 0;
  int64_t free_helps_left = 0, ad_helps_left = 0;
  double request_time = 0;
  std::string ident;  // the id of the furniture that is upgraded, or of the map that is extended
  // When the work began. Each help moves this to an earlier time.
  double start_time = 0;
  HelpRequestType type = HelpRequestType::map_item;
  int64_t user_id = 0;
  std::string item_name;
  std::vector<PriceContainer> price;  // the price of skipping all of `duration`
  int64_t duration = 0;
  std::optional<OrderedMap<int64_t, int64_t>> helpers;
  OrderedMap<int64_t, DetailHelp> detail_helpers;  // by user id
  int32_t level = 0;
  FIELDS(hkey, end_time, free_helps_left, ad_helps_left, request_time, ident, start_time, type, user_id,
         item_name, price, duration, helpers, detail_helpers, level)
};

struct RKGuildHelpRequestCommand : Command<"xserver.guild_help_request"> {
  std::string ident;
  HelpRequestType type = HelpRequestType::map_item;
  FIELDS(ident, type)
};
// The player helps another member.
struct RKGuildHelpRequestApplyCommand : Command<"xserver.guild_help_request_apply"> {
  std::string hkey;
  int32_t is_free = 0;
  DealHelpType deal_type = DealHelpType::deal_free;
  FIELDS(hkey, is_free, deal_type)
};

struct RKGuildHelpRequestListCommand : Command<"xserver.guild_help_requests_list"> {};
struct RKGuildGetHelpRequestListCommand : Command<"xclient.guild_help_requests_list"> {
  std::vector<GuildHelpRequest> data;
  FIELDS(data)
};
// There is a new help request.
struct RKGuildGetHelpRequestCommand : Command<"xclient.guild_help_request"> {
  GuildHelpRequest data;
  FIELDS(data)
};
struct RKGuildHelpRequestUpdateCommand : Command<"xclient.guild_help_request_update"> {
  OrderedMap<std::string, GuildHelpRequest> data;  // by `hkey`
  FIELDS(data)
};
struct RKGuildHelpRequestDeleteCommand : Command<"xclient.guild_help_request_delete"> {
  GuildHelpRequest data;
  FIELDS(data)
};

}  // namespace payloads
