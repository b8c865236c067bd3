#include "game/guild/GuildHelpManager.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/time/IServerTimeModel.h"
#include "game/data/guild/IGuildDict.h"
#include "game/economy/prices/Purchases.h"
#include "game/economy/rewards/IRewardService.h"
#include "game/guild/IGuildManager.h"
#include "game/player/IUserInfoService.h"
#include "game/shop/Paying.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace guild {

void GuildHelpManager::BindHandlers(Handlers& on) {
  on(&GuildHelpManager::OnList);
  on(&GuildHelpManager::OnRequest);
  on(&GuildHelpManager::OnUpdate);
  on(&GuildHelpManager::OnDelete);
}

// ---- asking

void GuildHelpManager::RequestHelp(const std::string& ident, HelpRequestType type) {
  for (const auto& [hkey, request] : _guild->HelpRequests())
    if (request.user_id == _users.currentUserId() && request.type == type)
      return CustomLog::LogError(Format("Try request help again type:{0} ident:{1}", type, ident));
  _server.SendCommandToServer(RKGuildHelpRequestCommand{.ident = ident, .type = type}, BackName::Clan);
}

bool GuildHelpManager::TryDeleteHelpRequest(const std::string& itemId) {
  for (const auto& [key, request] : _guild->HelpRequests()) {
    if (request.ident != itemId || request.user_id != _users.currentUserId()) continue;
    const std::string hkey = key;
    _guild->HelpRequests().Remove(hkey);
    onGuildHelpRequestRemove.Raise(hkey);
    return true;
  }
  return false;
}

// ---- the board

void GuildHelpManager::GetRequestHelpList() {
  _server.SendCommandToServer(RKGuildHelpRequestListCommand(), BackName::Clan);
}

void GuildHelpManager::OnList(const RKGuildGetHelpRequestListCommand& command) {
  std::vector<GuildHelpRequest> requests = command.data;
  for (GuildHelpRequest& request : requests) request.end_time = request.start_time + double(request.duration);
  onGetRequestHelpList.Raise(requests);
}

void GuildHelpManager::OnRequest(const RKGuildGetHelpRequestCommand& command) {
  _guild->AddHelpRequestData(command.data);
  onGuildHelpRequestUpdate.Raise(&command.data);
}

void GuildHelpManager::OnUpdate(const RKGuildHelpRequestUpdateCommand& command) {
  for (const auto& [hkey, update] : command.data) {
    GuildHelpRequest* request = _guild->HelpRequests().Find(hkey);
    if (!request) continue;
    request->end_time += update.start_time - request->start_time;
    request->start_time = update.start_time;
    request->helpers = update.helpers;
    // Without helpers a 0 only means that the count isn't told.
    if (update.helpers || update.free_helps_left != 0) request->free_helps_left = update.free_helps_left;
    if (update.helpers || update.ad_helps_left != 0) request->ad_helps_left = update.ad_helps_left;
    TellOf(hkey);
  }
}

void GuildHelpManager::OnDelete(const RKGuildHelpRequestDeleteCommand& command) {
  _guild->RemoveHelpRequestData(command.data);
  onGuildHelpRequestRemove.Raise(command.data.hkey);
}

// Of a copy: a listener may change the list.
void GuildHelpManager::TellOf(const std::string& hkey) {
  const GuildHelpRequest* kept = _guild->HelpRequests().Find(hkey);
  if (!kept) return onGuildHelpRequestUpdate.Raise(nullptr);
  const GuildHelpRequest request = *kept;
  onGuildHelpRequestUpdate.Raise(&request);
}

// ---- helping

bool GuildHelpManager::CanApplyHelpRequest(const std::string& hkey, DealHelpType dealType) const {
  const GuildHelpRequest* request = _guild->HelpRequests().Find(hkey);
  if (!request) {
    CustomLog::LogError("Can't get help request with hkey: " + hkey);
    return false;
  }
  const auto& limits = _guildDict.template_().help_request_settings;
  const DetailHelp* given = request->detail_helpers.Find(_users.currentUserId());
  if (dealType == DealHelpType::deal_free)
    return request->free_helps_left > 0 && (!given || given->deal_free < limits.free_helps_per_user);
  if (dealType == DealHelpType::deal_ad)
    return request->ad_helps_left > 0 && (!given || given->deal_ad < limits.ad_helps_per_user);
  return true;
}

void GuildHelpManager::ApplyGuildRequest(const std::string& hkey, bool isFree, DealHelpType dealType,
                                         const PriceContainer* price, Delegate<> granted) {
  const GuildHelpRequest* request = _guild->HelpRequests().Find(hkey);
  if (!request) return CustomLog::LogError("Can't find request with hkey " + hkey);
  if (request->end_time < _serverTime.GetTime()) return CustomLog::LogError("Help request time out");

  const std::string key = "help/" + hkey;
  if (_purchases->isUnderWay(key)) return;
  economy::IPriceService::Refund refund;
  if (dealType == DealHelpType::deal_hard && price && !(refund = shop::PayOrWarn({price, 1}))) return;
  auto onCommit = [this, granted](const RKGuildHelpRequestApplyCommand& help) {
    OnRequestGranted(help.hkey, help.deal_type);
    granted();
  };
  _purchases->Send(key, refund,
                   RKGuildHelpRequestApplyCommand{.hkey = hkey, .is_free = isFree, .deal_type = dealType},
                   {.onCommit = {this, onCommit}}, BackName::Clan);
}

void GuildHelpManager::OnRequestGranted(const std::string& hkey, DealHelpType dealType) {
  if (const Reward* reward = GetRewardForDealType(dealType)) _rewards->HandleReward(*reward);
  if (GuildHelpRequest* request = _guild->HelpRequests().Find(hkey)) {
    DetailHelp& given = request->detail_helpers[_users.currentUserId()];
    ++(dealType == DealHelpType::deal_ad     ? given.deal_ad
       : dealType == DealHelpType::deal_hard ? given.deal_hard
                                             : given.deal_free);
  }
  TellOf(hkey);
}

const Reward* GuildHelpManager::GetRewardForDealType(DealHelpType dealType) const {
  const std::vector<Reward>* rewards = _guildDict.template_().help_rewards_map.Find(dealType);
  return rewards && !rewards->empty() ? &rewards->front() : nullptr;
}

}  // namespace guild
