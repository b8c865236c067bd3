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
  // Whether a member's profile lets the player remove a member of this rank. Only officers can do that, and
  // only with plain members. The leader uses the member's settings instead.
  static bool CanKickFromProfile(Rank rank);
  static bool IsMyGuild(int64_t id);

  // Returns nullopt if `data` is null, or if the user isn't in that guild.
  static std::optional<Rank> TryGetUserRank(const GuildDataWrapper* data, int64_t userId);
  static Rank GetMyRank();  // `member` if the player has no guild

  static std::string GetLocalizationByRank(Rank rank) { return "guild/rank/" + NameOf(rank); }
  static std::string GetNotMemberLocalization() { return "guild/not_member"; }  // unused
  // Returns "zs" for a region that isn't in the data.
  static std::string GetGeoCode(std::string_view geo);

  static int32_t GetBuildingInvestCount(const GuildDataWrapper& guild, const std::string& building);
  // How the player's town would change if this member left. The highest buildings come first.
  static std::vector<BuildingDiffModel> GetBuildingsDiffWithoutPlayer(const GuildDataWrapper& guildData,
                                                                      int64_t userId);
  // How the player's town would change if he joined this guild. The highest buildings come first.
  static std::vector<BuildingDiffModel> GetBuildingsDiffChangeGuild(const GuildDataWrapper* newGuild);
};

}  // namespace guild
