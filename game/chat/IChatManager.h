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

// Shared with the windows, which only read it. Its texts are other players': nothing in them is checked.
using ChatMessagePtr = std::shared_ptr<RKChatMessage>;

// The world's chat, the guild's, and the guild's log. What it refuses is only noted in the log file.
class IChatManager {
 public:
  virtual ~IChatManager() = default;

  Event<> onChatInfoLoad;   // the channels are known
  Event<> onUpdateHistory;  // many messages have come or gone
  Event<const ChatMessagePtr&> onPutNewMessage;
  Event<const ChatMessagePtr&> onUpdateMessage;  // know it by its id: it may be another object
  Event<const std::string& /*id*/> onReportedMessage;
  Event<const std::string& /*channel*/> onChannelBanned;
  Event<> onMaxReportsLimitExceeded;  // a report was sent beyond the quota

  // Tells the chat server that the player is there.
  virtual void StartChat() = 0;
  virtual void TryReStartChatIfInfoEmpty() = 0;
  // Empty until the server has sent them; then all three, with an empty name for a channel that isn't open.
  virtual const OrderedMap<ChannelType, std::string>& channels() const = 0;
  static ChannelType GetChannelType(std::string_view channel);  // by its first letter

  // The messages of all channels, in the order in which they came.
  virtual const std::vector<ChatMessagePtr>& messages() const = 0;
  virtual void LoadGlobalHistory() = 0;
  virtual void LoadClanHistory() = 0;  // for the player's guild and its log, if there is a guild
  // Marks this message as read, and all older ones of its channel.
  virtual void SetMessageViewed(const std::string& messageId) = 0;

  // The message is listed once the server has sent it back. The window checks its length, and whether the
  // player is banned.
  virtual void SendMessage(const std::string& message, const std::string& channel) = 0;
  virtual int32_t GetMessageLengthLimit() const = 0;
  virtual bool CheckBan(const std::string& channel) const = 0;
  virtual double GetBanEndTime(const std::string& channel) const = 0;

  virtual void MuteUser(int64_t userId) = 0;  // until the game ends
  virtual bool CheckReportsOverlimited() const = 0;
  virtual bool ReportMessage(const std::string& id, BanType banType) = 0;  // whether it was sent
};

}  // namespace chat
