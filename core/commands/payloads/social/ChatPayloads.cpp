/*
 * Registers the chat's messages and turns the JSON lists in which chat messages arrive into
 * RKChatMessage. Three commands are registered with a parsing function, which fills their
 * unserialized members from the raw JSON through ChatMessageParseStrategy. Invalid data is logged
 * there and marked by `isValid`, so one bad message doesn't stop the rest.
 */
#include "core/commands/payloads/social/ChatPayloads.h"

#include "core/commands/CommandList.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace payloads {
namespace {

// Accepts either of two kinds, but the error text names only `kind`.
const Json& Expect(const Json& list, int position, JsonKind kind, JsonKind otherKind) {
  const Json& value = list[position];
  if (value.kind() == kind || value.kind() == otherKind) return value;
  throw InvalidCastError(
      Format("Position {0} of a chat message is {1}, not {2}", position, NameOf(value.kind()), NameOf(kind)));
}

// Keeps the order of the valid messages.
void ParseHistory(RKHistoryCommand& command) {
  for (const Json& list : command.messages)
    if (RKChatMessage message = ChatMessageParseStrategy::ParseTarget(list); message.isValid)
      command.history.push_back(std::move(message));
}

// Unlike ParseHistory, this stores an invalid message too.
template <class T>
void ParseMessage(T& command) {
  command.message = ChatMessageParseStrategy::ParseTarget(command.msg);
}

}  // namespace

void RegisterChatPayloads(CommandList& list) {
  list.Add<RKStartChatCommand>();
  list.Add<RKChatInfoCommand>();
  list.Add<RKChannelsUpdateCommand>();
  list.Add<RKSetLocaleCommand>();
  list.Add<RKChatLocaleChanged>();
  list.Add<RKLoadHistoryCommand>();
  list.Add<RKHistoryCommand>(ParseHistory);
  list.Add<RKSendMessageCommand>();
  list.Add<RKNewMessageCommand>(ParseMessage);
  list.Add<RKUpdateMessageCommand>(ParseMessage);
  list.Add<RKReportMessageCommand>();
  list.Add<RKChatChannelBanCommand>();
  list.Add<RKChatSpamCheckCommand>();
}

RKChatMessage ChatMessageParseStrategy::ParseTarget(const Json& list) {
  if (!list.isArray()) {
    CustomLog::LogError("ChatMessageParseStrategy.ParseTarget: data == null");
    return {};
  }
  // This check comes before any access by position: the code below reads positions 0 to 10.
  if (list.items().size() != DataCount) {
    CustomLog::LogError(
        Format("ChatMessageParseStrategy.ParseTarget: invalid data.count {0}", list.items().size()));
    return {};
  }
  // Null passes as a text.
  auto text = [&](int position) { return Expect(list, position, JsonKind::text, JsonKind::null).AsText(); };
  // Both kinds are the same, so nothing but a whole number passes.
  auto whole = [&](int position) {
    return Expect(list, position, JsonKind::whole, JsonKind::whole).AsWhole();
  };
  try {
    // The positions are the wire format and must stay in step with the server. The time may be
    // whole or real. Only 1 in position 10 means banned; 0 or 2 gives false.
    return {.id = text(0),
            .channel_name = text(1),
            .msg = text(2),
            .time = Expect(list, 3, JsonKind::real, JsonKind::whole).AsReal(),
            .user_id = whole(4),
            .flag = whole(5),
            .nickname = text(6),
            .guildname = text(7),
            .avatar_code = text(8),
            .level = whole(9),
            .banned = whole(10) == 1,
            .isValid = true};
  } catch (const InvalidCastError& error) {
    CustomLog::LogException(error);
    return {};
  }
}

}  // namespace payloads
