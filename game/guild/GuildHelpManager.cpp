/*
 * Keeps the guild's help requests in step with the server, and lets the player ask for help or
 * give it. The server's messages change the shared map `_requests`, after which TellOfChange()
 * refreshes the badges, the listeners and the timer for the next request to run out. Asking only
 * sends a command: the new request enters the map when the server reports it. Helping checks the
 * request, takes a payment if one is due, and brings the reward only once the server has accepted
 * the help.
 */
#include "game/guild/GuildHelpManager.h"

#include <algorithm>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/time/ISchedulerService.h"
#include "game/data/guild/IGuildDict.h"
#include "game/economy/prices/Paying.h"
#include "game/economy/prices/PendingPurchases.h"
#include "game/economy/rewards/IRewardService.h"
#include "game/guild/IGuildManager.h"
#include "game/player/IUserInfoService.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace guild {

GuildHelpManager::GuildHelpManager(IRKCommandDispatcher& dispatcher, IRKCommandServer& server,
                                   IGuildManager& guild, IGuildDict& guildDict,
                                   player::IUserInfoService& users, IServerTimeModel& serverTime,
                                   ISchedulerService& scheduler)
    : _dispatcher(dispatcher),
      _server(server),
      _guild(guild),
      _guildDict(guildDict),
      _users(users),
      _serverTime(serverTime),
      _scheduler(scheduler) {
  // Requests belong to one guild, so a change of guild must replace them.
  guild.onGuildChanged.Add(this, &GuildHelpManager::OnGuildChanged);
}

void GuildHelpManager::BindHandlers(Handlers& on) {
  on(&GuildHelpManager::OnList);
  on(&GuildHelpManager::OnRequest);
  on(&GuildHelpManager::OnUpdate);
  on(&GuildHelpManager::OnDelete);
}

// ---- the requests

std::vector<GuildHelpRequest> GuildHelpManager::RequestsOfMates() const {
  // Holds copies, so the result stays valid when a message changes `_requests`. The map may still
  // contain requests whose time is over, so they are left out here.
  std::vector<GuildHelpRequest> running;
  for (const auto& [hkey, request] : _requests)
    if (request.user_id != _users.currentUserId() && request.end_time > _serverTime.GetTime())
      running.push_back(request);
  // The newest request comes first, and requests with equal times keep their order in the map.
  std::ranges::stable_sort(running, std::greater(), &GuildHelpRequest::request_time);
  return running;
}

std::vector<std::string> GuildHelpManager::GetAllFreeHelps() const {
  std::vector<std::string> keys;
  for (const GuildHelpRequest& request : RequestsOfMates())
    if (CanApplyHelpRequest(request.hkey, DealHelpType::deal_free)) keys.push_back(request.hkey);
  return keys;
}

void GuildHelpManager::GetRequestHelpList() {
  _server.SendCommandToServer(RKGuildHelpRequestListCommand(), BackName::Clan);
}

void GuildHelpManager::OnGuildChanged() {
  // The old guild's requests go at once. Listeners are told straight away, without waiting for
  // OnList() to bring the new ones.
  _requests.Clear();
  if (_guild.IsInGuild()) GetRequestHelpList();
  TellOfChange();
}

void GuildHelpManager::OnList(const RKGuildGetHelpRequestListCommand& command) {
  _requests.Clear();
  for (GuildHelpRequest request : command.data) {
    // The end is worked out on the client: a start at 1000 and a duration of 3600 give 4600.
    request.end_time = request.start_time + double(request.duration);
    _requests.Set(request.hkey, request);
  }
  TellOfChange();
}

void GuildHelpManager::OnRequest(const RKGuildGetHelpRequestCommand& command) {
  // A request that is already in the map stays as it is, and listeners aren't told.
  if (_requests.TryAdd(command.data.hkey, command.data)) TellOfChange();
}

void GuildHelpManager::OnUpdate(const RKGuildHelpRequestUpdateCommand& command) {
  for (const auto& [hkey, update] : command.data) {
    GuildHelpRequest* request = _requests.Find(hkey);
    if (!request) continue;
    // Moves the end by as much as the start: if the start goes from 1000 to 1600, an end of 4600
    // becomes 5200. This must happen before the next line overwrites the old start.
    request->end_time += update.start_time - request->start_time;
    request->start_time = update.start_time;
    request->helpers = update.helpers;
    // A missing count is read as 0. Updates without `helpers` may lack the counts, so a 0 is ignored in them.
    if (update.helpers || update.free_helps_left != 0) request->free_helps_left = update.free_helps_left;
    if (update.helpers || update.ad_helps_left != 0) request->ad_helps_left = update.ad_helps_left;
  }
  TellOfChange();
}

void GuildHelpManager::OnDelete(const RKGuildHelpRequestDeleteCommand& command) {
  if (_requests.Remove(command.data.hkey)) TellOfChange();
}

// Updates badges and listeners now, and again when the time of a guild mate's request is over.
void GuildHelpManager::TellOfChange() {
  constexpr char NextEnd[] = "guild_help_next_end";
  // One timer is enough, for the earliest end. With requests that end at 100 and 160, it is set to
  // 100. RequestsOfMates() then leaves out the first request, and the next timer is set to 160.
  _scheduler.ForceKillTimer(NextEnd);
  const std::vector<GuildHelpRequest> running = RequestsOfMates();
  if (auto next = std::ranges::min_element(running, {}, &GuildHelpRequest::end_time); next != running.end())
    _scheduler.Register(NextEnd, next->end_time, next->start_time,
                        {this, [this](const std::string&) { TellOfChange(); }});
  using enum GameNotificationCheckFunc;
  _dispatcher.DispatchCommand(
      UpdateNotificationCommand{.pattern = NotificationHelper::GUILD_FREE_HELP, .checkFunc = GuildFreeHelp});
  _dispatcher.DispatchCommand(
      UpdateNotificationCommand{.pattern = NotificationHelper::GUILD_HELP, .checkFunc = GuildHelp});
  onHelpRequestsChanged.Raise();
}

// ---- asking for help

bool GuildHelpManager::HasAsked(HelpRequestType type) const {
  // Looks at the requests that the server has reported, so a request that was only just sent
  // doesn't count yet.
  return std::ranges::any_of(_requests, [&](const auto& request) {
    return request.value.user_id == _users.currentUserId() && request.value.type == type;
  });
}

void GuildHelpManager::RequestHelp(const std::string& ident, HelpRequestType type) {
  if (HasAsked(type))
    return CustomLog::LogError(Format("Try request help again type:{0} ident:{1}", type, ident));
  _server.SendCommandToServer(RKGuildHelpRequestCommand{.ident = ident, .type = type}, BackName::Clan);
}

// Changes only the client's map and sends nothing. If the server reports the deletion later,
// OnDelete() finds nothing to remove and stays silent.
bool GuildHelpManager::TryDeleteHelpRequest(const std::string& itemId) {
  auto isForIt = [&](const auto& request) {
    return request.value.ident == itemId && request.value.user_id == _users.currentUserId();
  };
  if (!_requests.RemoveIf(isForIt)) return false;
  TellOfChange();
  return true;
}

// ---- helping

bool GuildHelpManager::CanApplyHelpRequest(const std::string& hkey, DealHelpType dealType) const {
  const GuildHelpRequest* request = _requests.Find(hkey);
  if (!request) {
    CustomLog::LogError("Can't get help request with hkey: " + hkey);
    return false;
  }
  const auto& limits = _guildDict.template_().help_request_settings;
  const DetailHelp* given = request->detail_helpers.Find(_users.currentUserId());
  // The request must have a free help left, and the player must be below his own limit. With a
  // limit of 2 and 2 free helps given, the answer is false even if `free_helps_left` is 3. Without
  // an entry in `detail_helpers`, only the first condition counts.
  if (dealType == DealHelpType::deal_free)
    return request->free_helps_left > 0 && (!given || given->deal_free < limits.free_helps_per_user);
  if (dealType == DealHelpType::deal_ad)
    return request->ad_helps_left > 0 && (!given || given->deal_ad < limits.ad_helps_per_user);
  // Other kinds of help need only a known request.
  return true;
}

void GuildHelpManager::ApplyGuildRequest(const std::string& hkey, bool isFree, DealHelpType dealType,
                                         const PriceContainer* price, Delegate<> granted) {
  // If the player has helped by watching a video (deal_ad), the request may be unknown: after a reconnect,
  // the video may end before the server has sent the requests again.
  const GuildHelpRequest* request = _requests.Find(hkey);
  if (!request && dealType != DealHelpType::deal_ad)
    return CustomLog::LogError("Can't find request with hkey " + hkey);
  if (request && request->end_time < _serverTime.GetTime())
    return CustomLog::LogError("Help request time out");

  const std::string key = "help/" + hkey;
  // Checked before the payment, so that a second tap can't charge the player again while the first
  // help is under way.
  if (_purchases->isUnderWay(key)) return;
  economy::IPriceService::Refund refund;
  // An empty refund means that the payment failed, so the help isn't sent.
  if (dealType == DealHelpType::deal_hard && price && !(refund = economy::PayOrWarn({price, 1}))) return;
  // `granted` is copied because the answer comes after this method has returned. It is called
  // last, so that the caller already sees the new counts.
  auto onCommit = [this, granted](const RKGuildHelpRequestApplyCommand& help) {
    OnRequestGranted(help.hkey, help.deal_type);
    granted();
  };
  _purchases->Send(key, refund,
                   RKGuildHelpRequestApplyCommand{.hkey = hkey, .is_free = isFree, .deal_type = dealType},
                   {.onCommit = {this, onCommit}}, BackName::Clan);
}

void GuildHelpManager::OnRequestGranted(const std::string& hkey, DealHelpType dealType) {
  // The reward doesn't depend on the request, which may be unknown after a reconnect.
  if (const Reward* reward = GetRewardForDealType(dealType)) _rewards->HandleReward(*reward);
  if (GuildHelpRequest* request = _requests.Find(hkey)) {
    DetailHelp& given = request->detail_helpers[_users.currentUserId()];
    // Only the player's own count grows here. The helps left on the request are the server's to
    // change, through OnUpdate().
    ++(dealType == DealHelpType::deal_ad     ? given.deal_ad
       : dealType == DealHelpType::deal_hard ? given.deal_hard
                                             : given.deal_free);
  }
  TellOfChange();
}

const Reward* GuildHelpManager::GetRewardForDealType(DealHelpType dealType) const {
  // Only the first reward in the list is used. The result is null if the list is missing or empty.
  const std::vector<Reward>* rewards = _guildDict.template_().help_rewards_map.Find(dealType);
  return rewards && !rewards->empty() ? &rewards->front() : nullptr;
}

}  // namespace guild
