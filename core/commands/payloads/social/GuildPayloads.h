#pragma once

#include <optional>
#include <string>
#include <variant>
#include <vector>

#include "core/commands/Command.h"
#include "core/commands/payloads/social/GuildData.h"

// Guilds and their members. The requests go to the back end BackName::Clan. `deal_type` is the name of a
// DealType, or empty if the request costs nothing.
namespace payloads {

void RegisterGuildPayloads(CommandList& list);

// ---- the player's guild

struct RKGuildStartCommand : Command<"xserver.guild_start"> {};
struct StartGuildData {
  OrderedMap<std::string, float> invites;  // the time of each guild's invitation, by guild id
  std::optional<GuildData> my_guild;
  std::string my_geo;
  int32_t invite_autoreject = 0;
  double target_building_cd = 0;
  int32_t min_level_margin = 0;
  OrderedMap<Rank, int32_t> rank_limits;  // how many members may have each rank
  FIELDS(invites, my_guild, my_geo, invite_autoreject, target_building_cd, min_level_margin, rank_limits)
};
struct RKGuildGetStartCommand : Command<"xclient.guild_start"> {
  StartGuildData data;
  FIELDS(data)
};

struct RKGuildCreateCommand : Command<"xserver.guild_create"> {
  std::string name;
  int32_t private_ = 0;
  int64_t min_level = 0;
  Json settings;
  std::string deal_type;
  FIELDS(name, private_, min_level, settings, deal_type)
};
struct RKGuildNewCommand : Command<"xclient.guild_new"> {
  std::optional<GuildData> data;
  FIELDS(data)
};
struct RKGuildChangeCommand : Command<"xserver.guild_change"> {
  int64_t guild_id = 0, min_level = 0;
  int32_t private_ = 0;
  Json settings;
  FIELDS(guild_id, min_level, private_, settings)
};
struct RKGuildInfoUpdateCommand : Command<"xclient.guild_info_update"> {
  std::optional<GuildData> data;
  FIELDS(data)
};
struct RKGuildRenameCommand : Command<"xserver.guild_rename"> {
  int64_t guild_id = 0;
  std::string name, deal_type;
  FIELDS(guild_id, name, deal_type)
};
struct GuildRenameData {
  std::string name;
  FIELDS(name)
};
struct RKGuildGetRenameCommand : Command<"xclient.guild_rename"> {
  GuildRenameData data;
  FIELDS(data)
};

// ---- other guilds

struct RKGuildInfoCommand : Command<"xserver.guild_info"> {
  std::vector<int64_t> guild_ids;
  FIELDS(guild_ids)
};
struct RKGuildGetInfoCommand : Command<"xclient.guild_info"> {
  OrderedMap<std::string, std::optional<GuildData>> data;  // by id; none: this guild doesn't exist
  FIELDS(data)
};
struct RKGuildRecommendationCommand : Command<"xserver.guild_recommendations"> {};
struct RKGuildGetRecommendationCommand : Command<"xclient.guild_recommendations"> {
  std::vector<GuildData> data;
  FIELDS(data)
};
struct RKGuildSearchCommand : Command<"xserver.guild_search"> {
  std::string name;
  int32_t search_by_my_geo = 0;  // 1: only in the player's region
  int32_t page = 0;
  FIELDS(name, search_by_my_geo, page)
};
struct RKGuildGetSearchCommand : Command<"xclient.guild_search"> {
  std::vector<GuildData> data;
  FIELDS(data)
};

// ---- invitations

struct RKGuildInviteCommand : Command<"xserver.guild_invite"> {
  int64_t user_id = 0;
  FIELDS(user_id)
};
struct GetInviteData {
  uint32_t guild_id = 0;
  FIELDS(guild_id)
};
struct RKGuildGetInviteCommand : Command<"xclient.guild_invite"> {
  GetInviteData data;
  FIELDS(data)
};
struct RKGuildInvitesUpdatedCommand : Command<"xclient.guild_invites_update"> {
  OrderedMap<std::string, float> data;  // times of invitations, by guild id
  FIELDS(data)
};
struct RKGuildInvRejectCommand : Command<"xserver.guild_invite_reject"> {
  int64_t guild_id = 0;
  FIELDS(guild_id)
};
struct RKGuildInvAutoRejectCommand : Command<"xserver.guild_autoreject_toggle"> {
  int32_t is_on = 0;
  FIELDS(is_on)
};

// ---- joining and leaving

struct RKGuildJoinCommand : Command<"xserver.guild_join"> {
  int64_t guild_id = 0;
  FIELDS(guild_id)
};
struct RKGuildGetJoinCommand : Command<"xclient.guild_join"> {
  std::optional<GuildData> data;
  FIELDS(data)
};
struct RKGuildLeaveCommand : Command<"xclient.guild_leave"> {
  std::optional<GuildData> data;
  FIELDS(data)
};
struct GuildKickData {
  int64_t guild_id = 0;
  FIELDS(guild_id)
};
struct RKGuildGetKickCommand : Command<"xclient.guild_kicked"> {
  GuildKickData data;
  FIELDS(data)
};

// ---- the members

struct GuildNewMemberData {
  int64_t user_id = 0;
  FIELDS(user_id)
};
struct RKGuildGetNewMemberCommand : Command<"xclient.guild_new_member"> {
  GuildNewMemberData data;
  FIELDS(data)
};
struct RKGuildKickCommand : Command<"xserver.guild_kick"> {
  int64_t user_id = 0;
  FIELDS(user_id)
};
struct GuildLeaveData {
  int64_t user_id = 0;
  FIELDS(user_id)
};
struct RKGuildMemberLeaveCommand : Command<"xclient.guild_member_leave"> {
  GuildLeaveData data;
  FIELDS(data)
};

struct RKGuildPromoteCommand : Command<"xserver.guild_promote"> {
  int64_t user_id = 0;
  Rank new_rank = Rank::leader;
  FIELDS(user_id, new_rank)
};
struct RKGuildDemoteCommand : Command<"xserver.guild_demote"> {
  int64_t user_id = 0;
  Rank new_rank = Rank::leader;
  FIELDS(user_id, new_rank)
};
struct ChangeRankData {
  int64_t user_id = 0;
  Rank old_rank = Rank::leader, new_rank = Rank::leader;
  FIELDS(user_id, old_rank, new_rank)
};
struct RKGuildGetPromoteCommand : Command<"xclient.guild_promote"> {
  ChangeRankData data;
  FIELDS(data)
};
struct RKGuildGetDemoteCommand : Command<"xclient.guild_demote"> {
  ChangeRankData data;
  FIELDS(data)
};

// ---- the guild's goal: a building in which investing is cheaper

struct RKGuildChooseGoalCommand : Command<"xserver.guild_choose_goal"> {
  std::string goal;
  FIELDS(goal)
};
struct RKGuildGoalUpdatedCommand : Command<"xclient.guild_change_goal"> {
  struct Data {
    std::optional<GuildTargetBuilding> target_building;
    FIELDS(target_building)
  };
  Data data;
  FIELDS(data)
};
// The building that is the guild's goal, and its members' discount there.
struct GuildTargetBuildingUpdatedCommand : Command<"inner.guild_target_building_updated"> {
  struct Discount {
    std::string buildingIdent;  // empty: the guild has no goal
    int32_t percent = 0;
  };
  Discount data;
};

// ---- the ranking of the members

struct LadderPlaceData {
  using Type = LadderValueType;

  int64_t id = 0;  // the member's user id
  std::variant<int64_t, double> value;
  Type type() const { return Type(value.index()); }
};
// Six rankings of a guild's members. In each list the best member comes first.
struct GuildLadderData {
  std::vector<LadderPlaceData> blueprints_count, helps, bb_tasks, town_progress, networth, prestige;
};
// The rankings as the server sends them. Each entry is a JSON list: [user id, value].
struct RKLadderCommandData {
  std::vector<Json> blueprints_count, helps, bb_tasks, town_progress, networth, prestige;
  FIELDS(blueprints_count, helps, bb_tasks, town_progress, networth, prestige)
};
struct RKGuildLadderCommand : Command<"xserver.guild_ladder"> {
  int64_t guild_id = 0;
  FIELDS(guild_id)
};
struct RKGuildGetLadderCommand : Command<"xclient.guild_ladder"> {
  RKLadderCommandData data;  // moved to `parsed_data` when the message is read
  FIELDS(data)

  GuildLadderData parsed_data;
};

}  // namespace payloads
