#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/payloads/social/GuildHelpPayloads.h"
#include "core/container/LazyInjection.h"
#include "game/guild/IGuildHelpManager.h"

namespace commands {
class IRKCommandServer;
class IServerTimeModel;
}  // namespace commands
namespace data {
class IGuildDict;
}
namespace economy {
class IRewardService;
class Purchases;
}  // namespace economy
namespace player {
class IUserInfoService;
}

namespace guild {

class IGuildManager;

// It keeps no list of its own: the requests are the IGuildManager's.
class GuildHelpManager final : public IGuildHelpManager, public BaseRKCommandSubscriber {
 public:
  GuildHelpManager(IRKCommandServer& server, IGuildDict& guildDict, player::IUserInfoService& users,
                   IServerTimeModel& serverTime, LazyInjection<economy::IRewardService> rewards,
                   LazyInjection<IGuildManager> guild)
      : _server(server),
        _guildDict(guildDict),
        _users(users),
        _serverTime(serverTime),
        _rewards(std::move(rewards)),
        _guild(std::move(guild)) {}
  static void BindHandlers(Handlers& on);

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
  void OnRequestGranted(const std::string& hkey, DealHelpType dealType);
  void TellOf(const std::string& hkey);

  void OnList(const RKGuildGetHelpRequestListCommand& command);
  void OnRequest(const RKGuildGetHelpRequestCommand& command);
  void OnUpdate(const RKGuildHelpRequestUpdateCommand& command);
  void OnDelete(const RKGuildHelpRequestDeleteCommand& command);

  IRKCommandServer& _server;
  IGuildDict& _guildDict;
  player::IUserInfoService& _users;
  IServerTimeModel& _serverTime;
  LazyInjection<economy::IRewardService> _rewards;
  LazyInjection<IGuildManager> _guild;
  LazyInjection<economy::Purchases> _purchases;
};

}  // namespace guild
