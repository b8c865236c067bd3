#pragma once

#include <map>
#include <set>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/payloads/social/ChatPayloads.h"
#include "game/chat/IChatManager.h"

namespace commands {
class IRKCommandServer;
class ISchedulerService;
class IServerTimeModel;
}  // namespace commands
namespace core {
class IGameSettingsManager;
}
namespace guild {
class IGuildManager;
}
namespace player {
class IUserInfoService;
}

namespace chat {

// After a reconnect, the messages and channels are kept until the server sends new ones.
class ChatManager final : public IChatManager, public BaseRKCommandSubscriber {
 public:
  ChatManager(IRKCommandDispatcher& dispatcher, IRKCommandServer& server, IServerTimeModel& serverTime,
              ISchedulerService& scheduler, guild::IGuildManager& guild, player::IUserInfoService& users,
              IGameSettingsManager& settings);
  static void BindHandlers(Handlers& on);

  void StartChat() override;
  void TryReStartChatIfInfoEmpty() override;
  const OrderedMap<ChannelType, std::string>& channels() const override { return _channels; }
  const std::vector<ChatMessagePtr>& messages() const override { return _messages; }
  void LoadGlobalHistory() override;
  void LoadClanHistory() override;
  void SetMessageViewed(const std::string& messageId) override;
  void SendMessage(const std::string& message, const std::string& channel) override;
  int32_t GetMessageLengthLimit() const override { return _info.msg_length_limit; }
  bool CheckBan(const std::string& channel) const override;
  double GetBanEndTime(const std::string& channel) const override;
  void MuteUser(int64_t userId) override;
  bool CheckReportsOverlimited() const override;
  bool ReportMessage(const std::string& id, BanType banType) override;

 private:
  void OnChatInfoLoad(const RKChatInfoCommand& command);
  void OnLocaleChanged(const RKChatLocaleChanged&) { LoadGlobalHistory(); }
  void OnGuildChanged();
  void ForgetClanMessages();
  void OnGetHistory(const RKHistoryCommand& command);
  void OnGetNewMessage(const RKNewMessageCommand& command);
  void OnUpdateChatMessage(const RKUpdateMessageCommand& command);
  void OnChannelBanned(const RKChatChannelBanCommand& command);
  void OnChannelsUpdate(const RKChannelsUpdateCommand&) {}
  void OnSpamCheck(const RKChatSpamCheckCommand&) {}

  // Returns nullopt if the player isn't in this channel.
  std::optional<ChannelType> KindOf(const std::string& channel) const;
  ChatMessagePtr Find(const std::string& id) const;
  bool ValidateMesage(const RKChatMessage& message) const;
  // Returns false for unreadable messages, muted players, and what ValidateMesage hides.
  bool Accepts(const RKChatMessage& message) const;
  void RefreshSender(const RKChatMessage& latest);
  bool IsAhead(double time) const;
  double& LastViewedTime(const std::string& channel);
  void CheckBadge(ChannelType kind);
  const BanInfo* FindChannelBan(const std::string& channel) const;

  IRKCommandDispatcher& _dispatcher;
  IRKCommandServer& _server;
  IServerTimeModel& _serverTime;
  ISchedulerService& _scheduler;
  guild::IGuildManager& _guild;
  player::IUserInfoService& _users;
  IGameSettingsManager& _settings;

  ChatData _info;  // from the server; the client adds new bans and reports
  bool _hasInfo = false;
  bool _hasAskedForClan = false;  // whether the guild's history was requested since StartChat
  OrderedMap<ChannelType, std::string> _channels;
  std::vector<ChatMessagePtr> _messages;
  std::set<int64_t> _muted;
  std::map<std::string, double> _lastViewed;  // the time of the last read message by channel
};

}  // namespace chat
