#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/commands/payloads/social/GuildEnums.h"
#include "libs/base/Namespaces.h"

namespace guild {

struct BuildingDiffModel;
class GuildDataWrapper;

// What the player may do in his guild, and other helpers for the guild's windows.
struct GuildHelper {
  static constexpr char ClanHouse[] = "clan_house";  // the building whose level is the guild's level

  static bool canInvite();
  static bool canChangeSettings();
  // Whether the profile of a guild mate with this rank has a button to remove him. Only officers have it, and
  // only for plain members. The leader uses the member's settings instead.
  static bool CanKickFromProfile(Rank rank);
  static bool IsMyGuild(int64_t id);

  // Returns nullopt if `data` is null, or if the user isn't a member of this guild.
  static std::optional<Rank> TryGetUserRank(const GuildDataWrapper* data, int64_t userId);
  static Rank GetMyRank();  // `member` if the player has no guild

  static std::string GetLocalizationByRank(Rank rank) { return "guild/rank/" + NameOf(rank); }
  static std::string GetNotMemberLocalization() { return "guild/not_member"; }
  // Returns a region's short code, for example "DE" for "Germany", or "zs" if the region is unknown.
  static std::string GetGeoCode(std::string_view geo);

  static int32_t GetBuildingInvestCount(const GuildDataWrapper& guild, const std::string& building);
  // The buildings whose level would change if this member left the player's guild, the highest level first.
  static std::vector<BuildingDiffModel> GetBuildingsDiffWithoutPlayer(const GuildDataWrapper& guildData,
                                                                      int64_t userId);
  // The buildings whose level would change if the player joined this guild, the highest level first.
  static std::vector<BuildingDiffModel> GetBuildingsDiffChangeGuild(const GuildDataWrapper* newGuild);
};

}  // namespace guild
