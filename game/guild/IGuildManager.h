#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "core/commands/payloads/social/GuildEnums.h"
#include "game/data/DealType.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace commands {
class Timer;
}
namespace data {
struct PriceContainer;
}
namespace payloads {
struct GuildData;
}

namespace guild {

class GuildDataWrapper;
class GuildInvites;
struct GuildTargetBuildingDiscountData;
using GuildPtr = std::shared_ptr<GuildDataWrapper>;

// The player's guild, and searches for other guilds. Most methods only send a request: when the server has
// agreed, the guild changes and an event is raised. A player leaves a guild by joining or founding another.
class IGuildManager {
 public:
  using Guilds = std::vector<GuildPtr>;
  virtual ~IGuildManager() = default;

  // ---- the player's guild

  // Raised when the player has joined or left a guild, and when the server answers StartGuild.
  Event<> onGuildChanged;
  Event<> onKickMember;  // raised after onGuildChanged if the player was removed from his guild
  Event<const GuildPtr&> onCreateGuildSuccess, onJoinGuildSuccess;
  Event<> onCreateGuildFailed, onChangeNameSuccess, onChangeNameFailed;
  Event<int64_t /*guild*/> onJoinGuildFailed;
  Event<> onGuildInfoUpdate;

  // Tells the guild server that the player is online, and asks for his guild.
  virtual void StartGuild() = 0;
  virtual GuildPtr userGuild() const = 0;  // null without a guild
  bool IsInGuild() const { return userGuild() != nullptr; }
  virtual int64_t userGuildId() const = 0;     // 0 without a guild
  virtual std::string currentGeo() const = 0;  // the region of the guild or, without one, of the player
  // The guild's minimum level for new members may be at most this far above the player's own level.
  virtual int32_t createLvlMargin() const = 0;
  virtual PriceContainer createSoftPrice() const = 0;
  virtual PriceContainer createHardPrice() const = 0;
  virtual PriceContainer renameSoftPrice() const = 0;

  // CreateGuild and RenameGuild pay at once, and give the price back if the server refuses. They return false
  // if the player can't pay, or if an earlier request is still under way. Then nothing is sent, and no event
  // is raised.
  virtual bool CreateGuild(const GuildData& data, std::optional<DealType> dealType) = 0;
  virtual bool RenameGuild(const std::string& new_name) = 0;
  // Changes the guild's type and minimum level at once, without raising an event.
  virtual void ChangeGuildInfo(int32_t type, uint32_t minLvl) = 0;
  virtual void JoinGuild(int64_t id) = 0;
  virtual GuildInvites& invites() = 0;  // the player's invitations

  // ---- the guild's members
  Event<int64_t> onGetNewMember, onLeaveMember;
  Event<int64_t, Rank> onChangeRank;

  virtual int32_t maxOfficerCount() const = 0;
  virtual void ChangeGuildRank(int64_t userId, Rank newRank) = 0;
  virtual void InviteGuild(int64_t userId) = 0;
  // Whether the player has invited this user since the game was started, and the user hasn't joined.
  virtual bool HaveExistSendInvite(int64_t userId) const = 0;
  virtual void KickGuild(int64_t userId) = 0;  // removes the member without waiting for the server

  // ---- the guild's goal: a town building in which it invests at a discount
  Event<const std::shared_ptr<Timer>&> onGoalBuildingCoolDownStarted;
  Event<> onGoalBuildingCoolDownEnded;

  virtual bool goalBuildingOnCoolDown() const = 0;
  virtual std::shared_ptr<Timer> goalBuildingCooldownTimer() const = 0;
  virtual double targetBuildingNextChooseTimerDuration() const = 0;
  virtual void ChooseGuildBuilding(const std::string& goal) = 0;
  virtual GuildTargetBuildingDiscountData GetBuildingDiscount() const = 0;

  // ---- other guilds
  Event<const Guilds&> onGetRecommendation, onGetSearchGuilds;
  Event<const GuildPtr&> onGetGuildInfo;  // raised for each guild that the server sends

  virtual void GetRecommendation() = 0;
  // With `byGeo`, the server searches only the player's region.
  virtual void GetGuildByName(const std::string& text, bool byGeo, int32_t page) = 0;
  // For the player's own guild, onGetGuildInfo is raised twice: at once, and again when the server has
  // answered.
  virtual void GetGuildById(int64_t id) = 0;
};

}  // namespace guild
