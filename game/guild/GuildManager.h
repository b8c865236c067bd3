/*
 * Declares the class that holds the player's guild on the client, together with his invitations,
 * the invitations he has sent and the cooldown of the guild's goal. The inline getters read these
 * members directly, so they answer at once with what the client knows. Calls that change something
 * go out as requests, and the private handlers take the commands that come back. Both sides meet
 * in the shared members, above all _userGuild.
 */
#pragma once

#include <set>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/payloads/social/GuildPayloads.h"
#include "core/container/LazyInjection.h"
#include "game/guild/GuildGoalBuildingCooldownService.h"
#include "game/guild/GuildInvites.h"
#include "game/guild/IGuildManager.h"

namespace commands {
// Forward declarations are enough because the class only holds references to these types or names
// them as arguments of LazyInjection. Code that calls them has to include their headers.
class IRKCommandServer;
}
namespace data {
class IGuildDict;
}
namespace economy {
class ICounterService;
class IPriceService;
class PendingPurchases;
}  // namespace economy
namespace town {
class ITownBuildingsService;
}

namespace guild {

class GuildManager final : public IGuildManager, public BaseRKCommandSubscriber {
 public:
  GuildManager(IRKCommandDispatcher& dispatcher, IGuildDict& guildDict, IRKCommandServer& server,
               IServerTimeModel& serverTime, ISchedulerService& scheduler, economy::ICounterService& counters,
               town::ITownBuildingsService& buildings, LazyInjection<economy::IPriceService> prices);
  // Static, so the handlers can be listed without a manager at hand.
  static void BindHandlers(Handlers& on);

  void StartGuild() override;
  // Returns the shared pointer by value. A caller that keeps it still holds the old wrapper after
  // _userGuild is replaced, so ask again after onGuildChanged.
  GuildPtr userGuild() const override { return _userGuild; }
  int64_t userGuildId() const override;
  std::string currentGeo() const override;
  int32_t createLvlMargin() const override { return _lvlMargin; }
  PriceContainer createSoftPrice() const override;
  PriceContainer createHardPrice() const override;
  PriceContainer renameSoftPrice() const override;
  bool CreateGuild(const GuildData& data, std::optional<DealType> dealType) override;
  bool RenameGuild(const std::string& new_name) override;
  void ChangeGuildInfo(int32_t type, uint32_t minLvl) override;
  void JoinGuild(int64_t id) override;
  GuildInvites& invites() override { return _invites; }

  int32_t maxOfficerCount() const override { return _maxOfficerCount; }
  void ChangeGuildRank(int64_t userId, Rank newRank) override;
  void InviteGuild(int64_t userId) override;
  // Looks only in this object's own set, so it costs no request and can be called while a list is
  // drawn.
  bool HaveExistSendInvite(int64_t userId) const override { return _sendInvites.contains(userId); }
  void KickGuild(int64_t userId) override;

  bool goalBuildingOnCoolDown() const override { return _cooldown.inCoolDown(); }
  std::shared_ptr<Timer> goalBuildingCooldownTimer() const override { return _cooldown.cooldownTimer(); }
  double targetBuildingNextChooseTimerDuration() const override { return _targetBuildingCd; }
  void ChooseGuildBuilding(const std::string& goal) override;
  GuildTargetBuildingDiscountData GetBuildingDiscount() const override;

  void GetRecommendation() override;
  void GetGuildByName(const std::string& text, bool byGeo, int32_t page) override;
  void GetGuildById(int64_t id) override;

 private:
  // The template has no body here, so it can be instantiated only where its definition is visible.
  template <class T>
  void Send(T command);
  void ChangeGuild(const std::optional<GuildData>& data);
  void ClearData();
  void HandOverTargetBuilding(const std::optional<GuildTargetBuilding>& target);

  void OnGuildInfoLoad(const RKGuildGetStartCommand& command);
  void OnCreateGuild(const RKGuildNewCommand& command);
  void OnJoinGuild(const RKGuildGetJoinCommand& command);
  void OnKickUser(const RKGuildGetKickCommand& command);
  void OnLeaveGuild(const RKGuildLeaveCommand& command);
  void OnChangeGuildInfo(const RKGuildInfoUpdateCommand& command);
  void OnChangeGuildName(const RKGuildGetRenameCommand& command);
  void OnRenamed(const RKGuildRenameCommand& request);
  void OnBuildingLevelChanged(const std::string& ident, int32_t level);
  void OnGuildGoalUpdated(const RKGuildGoalUpdatedCommand& command);

  void OnGetNewMember(const RKGuildGetNewMemberCommand& command);
  void OnLeaveMemberGuild(const RKGuildMemberLeaveCommand& command);
  // Promotion and demotion carry the same data and take the same path. ApplyRank isn't told which
  // command came, so it can learn the new rank only from the data.
  void OnPromoteCommand(const RKGuildGetPromoteCommand& command) { ApplyRank(command.data); }
  void OnDemoteCommand(const RKGuildGetDemoteCommand& command) { ApplyRank(command.data); }
  void ApplyRank(const ChangeRankData& change);

  void OnGetRecommendation(const RKGuildGetRecommendationCommand& command);
  void OnGetSearchGuild(const RKGuildGetSearchCommand& command);
  void OnGetGuildById(const RKGuildGetInfoCommand& command);

  void OnInviteGuild(const RKGuildGetInviteCommand& command);
  void OnInvitesUpdate(const RKGuildInvitesUpdatedCommand& command) { _invites.Replace(command.data); }

  // These are references, so the services must outlive the manager.
  IRKCommandDispatcher& _dispatcher;
  IGuildDict& _guildDict;
  IRKCommandServer& _server;
  economy::ICounterService& _counters;
  town::ITownBuildingsService& _buildings;
  LazyInjection<economy::IPriceService> _prices;
  LazyInjection<economy::PendingPurchases> _purchases;

  GuildPtr _userGuild;
  GuildGoalBuildingCooldownService _cooldown;
  GuildInvites _invites;
  // Holds user ids without duplicates: inviting the same user twice leaves one entry.
  std::set<int64_t> _sendInvites;
  // Both are 0 until they are set. With a margin of 0, a player of level 12 may ask for a minimum
  // level of at most 12, with a margin of 5 for one of at most 17.
  int32_t _lvlMargin = 0, _maxOfficerCount = 0;
  double _targetBuildingCd = 0;
  std::string _myGeo;
};

}  // namespace guild
