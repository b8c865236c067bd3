#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/commands/Command.h"
#include "core/commands/payloads/social/ChatEnums.h"

// The chat. The requests go to the back end BackName::Chat. They name a channel by its first letter;
// `recipient` is a guild's id.
namespace payloads {

void RegisterChatPayloads(CommandList& list);

// ---- channels

struct BanInfo {
  int64_t end_time = 0;
  std::string channel_name;
  FIELDS(end_time, channel_name)
};
// How many messages the player may report.
struct ReportLimits {
  uint32_t hourly = 0, daily = 0;
  FIELDS(hourly, daily)
};
// When the player reported a message.
struct ReportsInfo {
  double date = 0;
  FIELDS(date)
};
struct ChatData {
  std::optional<std::vector<std::string>> channels;
  std::vector<BanInfo> bans;
  ReportLimits report_limit;
  std::vector<ReportsInfo> report_current;
  std::string locale;
  int32_t msg_length_limit = 0;
  FIELDS(channels, bans, report_limit, report_current, locale, msg_length_limit)
};
struct RKStartChatCommand : Command<"xserver.chat_start"> {};
// If `channels` is missing, the chat isn't ready yet, and the client asks again.
struct RKChatInfoCommand : Command<"xclient.chat_info"> {
  ChatData data;
  FIELDS(data)
};
struct RKChannelsUpdateCommand : Command<"xclient.chat_channels_update"> {
  std::vector<std::string> channels;
  FIELDS(channels)
};
struct RKSetLocaleCommand : Command<"xserver.chat_set_locale"> {
  std::string locale;
  FIELDS(locale)
};
struct RKChatLocaleChanged : Command<"xclient.chat_locale_changed"> {};

// ---- messages

struct RKChatMessage {
  std::string id, channel_name, msg;
  double time = 0;
  int64_t user_id = 0;
  int64_t flag = 0;  // bit 0: the player has reported this message
  std::string nickname, guildname, avatar_code;
  int64_t level = 0;
  bool banned = false;

  bool isViewed = false;
  bool isValid = false;  // false: the server sent invalid data
};

// A message is sent as a JSON list of the first eleven members of RKChatMessage.
struct ChatMessageParseStrategy {
  static constexpr size_t DataCount = 11;
  // If the list is invalid, logs this and returns a message whose `isValid` is false.
  static RKChatMessage ParseTarget(const Json& list);
};

struct RKLoadHistoryCommand : Command<"xserver.load_history"> {
  char channel_name = 0;
  int64_t recipient = 0;
  FIELDS(channel_name, recipient)
};
struct RKHistoryCommand : Command<"xclient.chat_history"> {
  std::vector<Json> messages;
  std::string channel_name;
  FIELDS(messages, channel_name)

  std::vector<RKChatMessage> history;  // `messages` without the invalid ones
};
struct RKSendMessageCommand : Command<"xserver.send_msg"> {
  std::string msg;
  char channel_name = 0;
  int64_t recipient = 0;
  FIELDS(msg, channel_name, recipient)
};
struct RKNewMessageCommand : Command<"xclient.new_message"> {
  Json msg;
  FIELDS(msg)

  RKChatMessage message;  // read from `msg`; check `isValid` before use
};
struct RKUpdateMessageCommand : Command<"xclient.update_message"> {
  Json msg;
  FIELDS(msg)

  RKChatMessage message;
};

// ---- reports and bans

struct RKReportMessageCommand : Command<"xserver.report_msg"> {
  std::string hkey;  // the message's id
  BanType reason = BanType::spam;
  FIELDS(hkey, reason)
};
struct RKChatChannelBanCommand : Command<"xclient.chat_channel_ban"> {
  std::string channel;
  int64_t end_time = 0;
  FIELDS(channel, end_time)
};
struct RKChatSpamCheckCommand : Command<"xclient.spam_check"> {};

}  // namespace payloads
