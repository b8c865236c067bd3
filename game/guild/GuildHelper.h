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
  static constexpr char ClanHouse[] = "clan_house";  // its level is the guild's level

  static bool canInvite();
  static bool canChangeSettings();
  // Whether the player can remove a member of this rank in that member's profile. Officers can do that with
  // plain members. The leader does it in the member's settings.
  static bool CanKickFromProfile(Rank rank);
  static bool IsMyGuild(int64_t id);

  // Empty without `data`, and for a user who isn't in that guild.
  static std::optional<Rank> TryGetUserRank(const GuildDataWrapper* data, int64_t userId);
  static Rank GetMyRank();  // `member` without a guild

  static std::string GetLocalizationByRank(Rank rank) { return "guild/rank/" + NameOf(rank); }
  static std::string GetNotMemberLocalization() { return "guild/not_member"; }  // unused
  // "zs" for a region that the data doesn't know.
  static std::string GetGeoCode(std::string_view geo);

  static int32_t GetBuildingInvestCount(const GuildDataWrapper& guild, const std::string& building);
  // How the player's town would change if this member left. The highest buildings come first.
  static std::vector<BuildingDiffModel> GetBuildingsDiffWithoutPlayer(const GuildDataWrapper& guildData,
                                                                      int64_t userId);
  // The same if the player went to another guild.
  static std::vector<BuildingDiffModel> GetBuildingsDiffChangeGuild(const GuildDataWrapper* newGuild);
};

}  // namespace guild
