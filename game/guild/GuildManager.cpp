/*
 * Keeps the player's guild in step with the server and sends his wishes about it. Founding,
 * joining and renaming go through PendingPurchases, other requests through Send(), and the
 * handlers apply the server's messages to the shared `_userGuild`. A switch to another guild, or
 * to none, passes through ChangeGuild(), which also restarts the goal's cooldown and tells the
 * listeners. `_userGuild` is null while the player has no guild, so methods that change it must
 * check it first.
 */
#include "game/guild/GuildManager.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "game/data/guild/IGuildDict.h"
#include "game/economy/ICounterService.h"
#include "game/economy/prices/PendingPurchases.h"
#include "game/economy/prices/PriceFactories.h"
#include "game/guild/GuildDataWrapper.h"
#include "game/guild/GuildHelper.h"
#include "game/guild/GuildTargetBuildingDiscountData.h"
#include "game/town/ITownBuildingsService.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace guild {
namespace {

using economy::CounterConstants;
using economy::PriceFactories;

constexpr char Founding[] = "guild", Joining[] = "guild/join",
               Renaming[] = "guild/name";  // keys for PendingPurchases

IGuildManager::Guilds Wrap(const std::vector<GuildData>& records) {
  IGuildManager::Guilds guilds;
  for (const GuildData& record : records) guilds.push_back(std::make_shared<GuildDataWrapper>(record));
  return guilds;
}

}  // namespace

GuildManager::GuildManager(IRKCommandDispatcher& dispatcher, IGuildDict& guildDict, IRKCommandServer& server,
                           IServerTimeModel& serverTime, ISchedulerService& scheduler,
                           economy::ICounterService& counters, town::ITownBuildingsService& buildings,
                           LazyInjection<economy::IPriceService> prices)
    : _dispatcher(dispatcher),
      _guildDict(guildDict),
      _server(server),
      _counters(counters),
      _buildings(buildings),
      _prices(std::move(prices)),
      _cooldown(serverTime, scheduler),
      _invites(dispatcher, server, serverTime) {
  dispatcher.onPreLogin.Add(this, &GuildManager::ClearData);
  // The cooldown's events are passed on as the manager's own, so that listeners need to know only
  // the manager.
  _cooldown.onCoolDownEnded.Add(this, [this] { onGoalBuildingCoolDownEnded.Raise(); });
  _cooldown.onCoolDownStarted.Add(
      this, [this] { onGoalBuildingCoolDownStarted.Raise(goalBuildingCooldownTimer()); });
  // Both directions share one handler, because it needs only the new level.
  buildings.buildingLevelUp.Add(this, &GuildManager::OnBuildingLevelChanged);
  buildings.buildingLevelDown.Add(this, &GuildManager::OnBuildingLevelChanged);
}

void GuildManager::BindHandlers(Handlers& on) {
  on(&GuildManager::OnGuildInfoLoad);
  on(&GuildManager::OnCreateGuild);
  on(&GuildManager::OnJoinGuild);
  on(&GuildManager::OnKickUser);
  on(&GuildManager::OnLeaveGuild);
  on(&GuildManager::OnChangeGuildInfo);
  on(&GuildManager::OnChangeGuildName);
  on(&GuildManager::OnGuildGoalUpdated);
  on(&GuildManager::OnGetNewMember);
  on(&GuildManager::OnLeaveMemberGuild);
  on(&GuildManager::OnPromoteCommand);
  on(&GuildManager::OnDemoteCommand);
  on(&GuildManager::OnGetRecommendation);
  on(&GuildManager::OnGetSearchGuild);
  on(&GuildManager::OnGetGuildById);
  on(&GuildManager::OnInviteGuild);
  on(&GuildManager::OnInvitesUpdate);
}

// Defined here, so only this source file can instantiate it.
template <class T>
void GuildManager::Send(T command) {
  _server.SendCommandToServer(std::move(command), BackName::Clan);
}

// ---- joining and leaving

int64_t GuildManager::userGuildId() const { return _userGuild ? _userGuild->data().id : 0; }
// Without a guild, the player's own region from OnGuildInfoLoad() is used.
std::string GuildManager::currentGeo() const { return _userGuild ? _userGuild->geo_code : _myGeo; }

void GuildManager::StartGuild() { Send(RKGuildStartCommand()); }

// Forgets the guild before a login without raising onGuildChanged. OnGuildInfoLoad() sets the
// guild again and raises it.
void GuildManager::ClearData() {
  _userGuild = nullptr;
  _cooldown.Reset();
}

// The order matters. `_userGuild` comes first, because HandOverTargetBuilding() reads it. The old
// guild's cooldown must end before the new guild's may start, or Reset() would stop the new one.
// The event comes last, so that listeners find the new state complete.
void GuildManager::ChangeGuild(const std::optional<GuildData>& data) {
  _userGuild = data ? std::make_shared<GuildDataWrapper>(*data) : nullptr;
  _cooldown.Reset();
  HandOverTargetBuilding(data ? data->target_building : std::nullopt);
  onGuildChanged.Raise();
}

void GuildManager::OnGuildInfoLoad(const RKGuildGetStartCommand& command) {
  const StartGuildData& start = command.data;
  _invites.SetAutoReject(start.invite_autoreject == 1);
  _invites.Replace(start.invites);
  // If the server sends no limit for officers, the earlier value stays.
  if (const int32_t* officers = start.rank_limits.Find(Rank::officer)) _maxOfficerCount = *officers;
  _lvlMargin = start.min_level_margin;
  _targetBuildingCd = start.target_building_cd;
  _myGeo = GuildHelper::GetGeoCode(start.my_geo);
  // Comes last, because it raises onGuildChanged, and listeners may then read the values set
  // above, such as the region.
  ChangeGuild(start.my_guild);
}

// The dictionary must contain this price, because the result is used without a check. The same
// holds for the two methods below.
PriceContainer GuildManager::createSoftPrice() const {
  return *PriceFactories::FromGuildChangeSettings(_guildDict.template_().creation, DealType::deal_soft);
}

PriceContainer GuildManager::createHardPrice() const {
  return *PriceFactories::FromGuildChangeSettings(_guildDict.template_().creation, DealType::deal_hard);
}

PriceContainer GuildManager::renameSoftPrice() const {
  return *PriceFactories::FromGuildChangeSettings(_guildDict.template_().renaming, DealType::deal_soft);
}

// Returns true once the request is on its way, not once the guild exists. OnCreateGuild() reports
// success, and onCreateGuildFailed reports a refusal. Without a `dealType`, nothing is paid and
// the server gets an empty deal type.
bool GuildManager::CreateGuild(const GuildData& data, std::optional<DealType> dealType) {
  if (_purchases->isUnderWay(Founding)) return false;
  economy::IPriceService::Refund refund;
  if (dealType) {
    auto price = PriceFactories::FromGuildChangeSettings(_guildDict.template_().creation, *dealType);
    if (price) refund = _prices->TryPay(*price);
    // Empty if the dictionary has no such price or if TryPay() refused it. In both cases nothing
    // is sent.
    if (!refund) return false;
  }
  using Request = RKGuildCreateCommand;
  _purchases->Send(Founding, refund,
                   Request{.name = data.name,
                           .private_ = data.private_,
                           .min_level = data.min_level,
                           .settings = data.settings,
                           .deal_type = dealType ? NameOf(*dealType) : ""},
                   {.onRollback = {this, [this](const Request&) { onCreateGuildFailed.Raise(); }}},
                   BackName::Clan);
  return true;
}

void GuildManager::OnCreateGuild(const RKGuildNewCommand& command) {
  if (!command.data) return CustomLog::LogError("The record of the new guild is missing");
  // Must come before the event below, which hands out the new guild through userGuild().
  ChangeGuild(command.data);
  _counters.AddCounter(CounterConstants::GuildCreations, 1);
  onCreateGuildSuccess.Raise(userGuild());
  _dispatcher.DispatchCommand(QuestObjectiveGuildJoinTrigger());
}

void GuildManager::JoinGuild(int64_t id) {
  using Request = RKGuildJoinCommand;
  // A window explains a refusal, so the last argument suppresses the usual warning.
  _purchases->Send(
      Joining, {}, Request{.guild_id = id},
      {.onRollback = {this, [this](const Request& request) { onJoinGuildFailed.Raise(request.guild_id); }},
       .result = RKGuildGetJoinCommand::COMMAND_NAME},
      BackName::Clan, true);
  // The invitation goes as soon as the request is sent, without waiting for the answer. Drop()
  // also updates the badge and the listeners.
  _invites.Drop(id);
}

void GuildManager::OnJoinGuild(const RKGuildGetJoinCommand& command) {
  if (!command.data) return CustomLog::LogError("The record of the joined guild is missing");
  ChangeGuild(command.data);
  onJoinGuildSuccess.Raise(userGuild());
  _dispatcher.DispatchCommand(QuestObjectiveGuildJoinTrigger());
}

void GuildManager::OnKickUser(const RKGuildGetKickCommand& command) {
  // A message about a guild other than the current one must not remove the player from his present
  // guild.
  if (!_userGuild || command.data.guild_id != userGuildId()) return;
  ChangeGuild(std::nullopt);
  onKickMember.Raise();
}

void GuildManager::OnLeaveGuild(const RKGuildLeaveCommand&) { ChangeGuild(std::nullopt); }

// ---- the guild's settings

void GuildManager::ChangeGuildInfo(int32_t type, uint32_t minLvl) {
  if (!_userGuild) return;
  Send(RKGuildChangeCommand{.guild_id = userGuildId(), .min_level = minLvl, .private_ = type});
  // The client's copy changes at once, without waiting for the server.
  _userGuild->ReplaceSettings(type, minLvl);
}

// The new values are copied first, because HandOverTargetBuilding() announces the target that it
// finds in `_userGuild`. Without a target in the message, the known one is announced again and the
// cooldown stays as it is.
void GuildManager::OnChangeGuildInfo(const RKGuildInfoUpdateCommand& command) {
  if (_userGuild && command.data) _userGuild->ReplaceDataDiff(*command.data);
  HandOverTargetBuilding(command.data ? command.data->target_building : std::nullopt);
  // The record doesn't supply the guild's level here: it is read from the hall in the town.
  if (auto hall = _buildings.TryGetBuilding(GuildHelper::ClanHouse); hall && _userGuild)
    _userGuild->guildLvl = hall->level();
  onGuildInfoUpdate.Raise();
}

void GuildManager::OnBuildingLevelChanged(const std::string& ident, int32_t level) {
  // Only the hall sets the guild's level, so other buildings are ignored.
  if (ident != GuildHelper::ClanHouse) return;
  if (_userGuild) _userGuild->guildLvl = level;
  onGuildInfoUpdate.Raise();
}

// Returns true once the request is sent. The name changes only in OnRenamed(), after the server
// has accepted it, so a refusal leaves nothing to undo in `_userGuild`.
bool GuildManager::RenameGuild(const std::string& new_name) {
  const PriceContainer price = renameSoftPrice();
  // Checked before the payment, so that a second request can't charge the player while the first
  // is under way.
  if (!_userGuild || _purchases->isUnderWay(Renaming)) return false;
  auto refund = _prices->TryPay(price);
  if (!refund) return false;
  using Request = RKGuildRenameCommand;
  _purchases->Send(Renaming, refund,
                   Request{.guild_id = userGuildId(),
                           .name = new_name,
                           .deal_type = price.count == 0 ? "" : NameOf(DealType::deal_soft)},
                   {.onCommit = {this, &GuildManager::OnRenamed},
                    .onRollback = {this, [this](const Request&) { onChangeNameFailed.Raise(); }}},
                   BackName::Clan);
  return true;
}

void GuildManager::OnRenamed(const RKGuildRenameCommand& request) {
  _counters.AddCounter(CounterConstants::GuildRenames, 1);
  // The player may have changed guilds while the request was under way. The id keeps the new name
  // from landing on the wrong guild.
  if (_userGuild && userGuildId() == request.guild_id) _userGuild->ReplaceName(request.name);
  onChangeNameSuccess.Raise();
}

void GuildManager::OnChangeGuildName(const RKGuildGetRenameCommand& command) {
  if (!_userGuild) return;
  _userGuild->ReplaceName(command.data.name);
  onGuildInfoUpdate.Raise();
}

// ---- the guild's goal

void GuildManager::ChooseGuildBuilding(const std::string& goal) {
  Send(RKGuildChooseGoalCommand{.goal = goal});
}

// The percentage is filled in even if there is no goal, so an empty `buildingIdent` is the sign
// that no building has the discount.
GuildTargetBuildingDiscountData GuildManager::GetBuildingDiscount() const {
  bool hasGoal = _userGuild && _userGuild->data().target_building;
  return {.buildingIdent = hasGoal ? _userGuild->data().target_building->ident : "",
          .percent = _guildDict.template_().target_building_discount_percent};
}

// Starts the cooldown only for a target in a present guild, but sends the command in either case.
// Without a guild, its empty building tells listeners that the discount has ended.
void GuildManager::HandOverTargetBuilding(const std::optional<GuildTargetBuilding>& target) {
  if (target && _userGuild) _cooldown.UpdateTimer(target->cooldown);
  const GuildTargetBuildingDiscountData discount = GetBuildingDiscount();
  _dispatcher.DispatchCommand(
      GuildTargetBuildingUpdatedCommand{.data = {discount.buildingIdent, discount.percent}});
}

void GuildManager::OnGuildGoalUpdated(const RKGuildGoalUpdatedCommand& command) {
  if (!command.data.target_building)
    return CustomLog::LogError("command.data.target_building is null in RKGuildGoalUpdatedCommand");
  if (!_userGuild) return;
  // Stored before HandOverTargetBuilding(), which reads the building from `_userGuild` and not
  // from its argument.
  _userGuild->UpdateGuildTargetBuilding(*command.data.target_building);
  HandOverTargetBuilding(command.data.target_building);
}

// ---- the guild's members

void GuildManager::OnGetNewMember(const RKGuildGetNewMemberCommand& command) {
  if (!_userGuild) return;
  _sendInvites.erase(command.data.user_id);  // so that he can be invited again if he leaves
  _userGuild->AddNewMember(command.data.user_id);
  onGetNewMember.Raise(command.data.user_id);
}

void GuildManager::InviteGuild(int64_t userId) {
  // Remembers who has been invited. OnGetNewMember() removes the entry when the user joins.
  _sendInvites.insert(userId);
  Send(RKGuildInviteCommand{.user_id = userId});
}

void GuildManager::KickGuild(int64_t userId) {
  if (!_userGuild) return;
  Send(RKGuildKickCommand{.user_id = userId});
  // The member disappears from the client's list at once, but onLeaveMember is raised only when
  // the server reports that he has left.
  _userGuild->RemoveMember(userId);
}

void GuildManager::OnLeaveMemberGuild(const RKGuildMemberLeaveCommand& command) {
  if (_userGuild) _userGuild->RemoveMember(command.data.user_id);
  onLeaveMember.Raise(command.data.user_id);
}

// Only sends a request. The client's copy keeps the old rank until ApplyRank() changes it. Users
// who aren't members, and ranks that wouldn't change, are ignored.
void GuildManager::ChangeGuildRank(int64_t userId, Rank newRank) {
  std::optional<Rank> rank = GuildHelper::TryGetUserRank(_userGuild.get(), userId);
  if (!rank || *rank == newRank) return;
  // A higher value is a lower rank, so going from officer to member is a demotion, and from
  // officer to leader a promotion.
  if (newRank > *rank) return Send(RKGuildDemoteCommand{.user_id = userId, .new_rank = newRank});
  Send(RKGuildPromoteCommand{.user_id = userId, .new_rank = newRank});
}

void GuildManager::ApplyRank(const ChangeRankData& change) {
  if (!_userGuild) return;
  // Stored before the event, so that listeners who read the guild find the new rank.
  _userGuild->ChangeMemberRank(change.user_id, change.new_rank);
  onChangeRank.Raise(change.user_id, change.new_rank);
}

// ---- other guilds

void GuildManager::GetRecommendation() { Send(RKGuildRecommendationCommand()); }

void GuildManager::OnGetRecommendation(const RKGuildGetRecommendationCommand& command) {
  onGetRecommendation.Raise(Wrap(command.data));
}

void GuildManager::GetGuildByName(const std::string& text, bool byGeo, int32_t page) {
  Send(RKGuildSearchCommand{.name = text, .search_by_my_geo = byGeo, .page = page});
}

void GuildManager::OnGetSearchGuild(const RKGuildGetSearchCommand& command) {
  onGetSearchGuilds.Raise(Wrap(command.data));
}

void GuildManager::GetGuildById(int64_t id) {
  // For the player's own guild, listeners get the known data at once and the server's fresh record
  // later, so onGetGuildInfo can be raised twice for one call.
  if (_userGuild && id == userGuildId()) onGetGuildInfo.Raise(userGuild());
  Send(RKGuildInfoCommand{.guild_ids = {id}});
}

void GuildManager::OnGetGuildById(const RKGuildGetInfoCommand& command) {
  for (const auto& [id, record] : command.data) {
    // An id without a record has no guild to show, so its invitation is dropped. If the id isn't a
    // number, 0 is used instead.
    if (!record) {
      _invites.Drop(ParseNumber<int64_t>(id).value_or(0));
      continue;
    }
    auto guild = std::make_shared<GuildDataWrapper>(id, *record);
    onGetGuildInfo.Raise(guild);
    // Answers to all kinds of requests arrive here, not only those about invitations. Describe()
    // ignores guilds that haven't invited the player.
    _invites.Describe(guild);
  }
}

void GuildManager::OnInviteGuild(const RKGuildGetInviteCommand& command) {
  // Add() returns false for a guild that is already in the list, so its data isn't requested
  // again. For a new one, the answer reaches the invitations through OnGetGuildById().
  if (_invites.Add(command.data.guild_id)) GetGuildById(command.data.guild_id);
}

}  // namespace guild
