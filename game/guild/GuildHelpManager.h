/*
 * Connects guild help to the game's services and to the server's commands. Callers read
 * `_requests` or send commands through the public methods, while the private handlers feed that
 * map from the server's messages. The three methods that ask for help differ only in the type they
 * pass to RequestHelp(), which refuses a second request of the same type.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/payloads/social/GuildHelpPayloads.h"
#include "core/container/LazyInjection.h"
#include "game/guild/IGuildHelpManager.h"

namespace commands {
class IRKCommandServer;
class ISchedulerService;
class IServerTimeModel;
}  // namespace commands
namespace data {
class IGuildDict;
}
namespace economy {
class IRewardService;
class PendingPurchases;
}  // namespace economy
namespace player {
class IUserInfoService;
}

namespace guild {

class IGuildManager;

class GuildHelpManager final : public IGuildHelpManager, public BaseRKCommandSubscriber {
 public:
  GuildHelpManager(IRKCommandDispatcher& dispatcher, IRKCommandServer& server, IGuildManager& guild,
                   IGuildDict& guildDict, player::IUserInfoService& users, IServerTimeModel& serverTime,
                   ISchedulerService& scheduler);
  static void BindHandlers(Handlers& on);
  // Raises no event. Listeners hear of a change when TellOfChange() next runs.
  void OnReConnect() override { _requests.Clear(); }

  // Unlike RequestsOfMates(), this includes the player's own requests and those whose time is
  // over.
  const Requests& HelpRequests() const override { return _requests; }
  std::vector<GuildHelpRequest> RequestsOfMates() const override;
  std::vector<std::string> GetAllFreeHelps() const override;

  bool HasAsked(HelpRequestType type) const override;
  void RequestMapItem(const std::string& ident) override { RequestHelp(ident, HelpRequestType::map_item); }
  void RequestExpand(const std::string& ident) override { RequestHelp(ident, HelpRequestType::map_extend); }
  void RequestOutpostMapItem(const std::string& ident) override {
    RequestHelp(ident, HelpRequestType::outpost_map_item);
  }
  bool TryDeleteHelpRequest(const std::string& itemId) override;

  void GetRequestHelpList() override;
  bool CanApplyHelpRequest(const std::string& hkey, DealHelpType dealType) const override;
  void ApplyGuildRequest(const std::string& hkey, bool isFree, DealHelpType dealType,
                         const PriceContainer* price, Delegate<> granted) override;
  const Reward* GetRewardForDealType(DealHelpType dealType) const override;

 private:
  void RequestHelp(const std::string& ident, HelpRequestType type);
  // Runs when the server has accepted the player's help, not when the help is sent.
  void OnRequestGranted(const std::string& hkey, DealHelpType dealType);
  void OnGuildChanged();
  void TellOfChange();

  // Replaces the whole map, while the other three handlers change entries in it.
  void OnList(const RKGuildGetHelpRequestListCommand& command);
  void OnRequest(const RKGuildGetHelpRequestCommand& command);
  void OnUpdate(const RKGuildHelpRequestUpdateCommand& command);
  void OnDelete(const RKGuildHelpRequestDeleteCommand& command);

  IRKCommandDispatcher& _dispatcher;
  IRKCommandServer& _server;
  IGuildManager& _guild;
  IGuildDict& _guildDict;
  player::IUserInfoService& _users;
  IServerTimeModel& _serverTime;
  ISchedulerService& _scheduler;
  LazyInjection<economy::IRewardService> _rewards;
  LazyInjection<economy::PendingPurchases> _purchases;
  // By `hkey`. Entries come only from OnList() and OnRequest().
  Requests _requests;
};

}  // namespace guild
