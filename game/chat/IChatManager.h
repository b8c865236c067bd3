#pragma once

#include <memory>
#include <string>
#include <vector>

#include "core/commands/payloads/social/ChatEnums.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"
#include "libs/base/OrderedMap.h"

namespace payloads {
struct RKChatMessage;
}

namespace chat {

// Windows share the message objects and must not change them.
using ChatMessagePtr = std::shared_ptr<RKChatMessage>;

// The global chat, the guild's chat, and the guild's log. An invalid call, for example to send an empty
// message, only logs an error.
class IChatManager {
 public:
  virtual ~IChatManager() = default;

  Event<> onChatInfoLoad;   // the server has sent the channels
  Event<> onUpdateHistory;  // many messages were added or removed
  Event<const ChatMessagePtr&> onPutNewMessage;
  Event<const ChatMessagePtr&> onUpdateMessage;  // the message may be a new object with the same id
  Event<const std::string& /*id*/> onReportedMessage;
  Event<const std::string& /*channel*/> onChannelBanned;
  Event<> onMaxReportsLimitExceeded;  // the player has sent more reports than allowed

  // Asks the server for the channels. Its answer raises onChatInfoLoad.
  virtual void StartChat() = 0;
  virtual void TryReStartChatIfInfoEmpty() = 0;
  // The channels' names; empty before the server sends them. Channels that the player can't use have no name.
  virtual const OrderedMap<ChannelType, std::string>& channels() const = 0;
  static ChannelType GetChannelType(std::string_view channel);  // determined by the name's first letter

  // The messages of all channels, in the order in which the client received them.
  virtual const std::vector<ChatMessagePtr>& messages() const = 0;
  virtual void LoadGlobalHistory() = 0;
  virtual void LoadClanHistory() = 0;  // loads the guild's chat and log; does nothing without a guild
  // Marks the message and all older messages of the same channel as read.
  virtual void SetMessageViewed(const std::string& messageId) = 0;

  // The message appears in `messages` when the server sends it to the channel. The caller must check its
  // length, and whether the player is banned.
  virtual void SendMessage(const std::string& message, const std::string& channel) = 0;
  virtual int32_t GetMessageLengthLimit() const = 0;
  virtual bool CheckBan(const std::string& channel) const = 0;
  virtual double GetBanEndTime(const std::string& channel) const = 0;

  virtual void MuteUser(int64_t userId) = 0;  // hides the user's messages until the game is closed
  virtual bool CheckReportsOverlimited() const = 0;
  // Returns whether the report was sent.
  virtual bool ReportMessage(const std::string& id, BanType banType) = 0;
};

}  // namespace chat
