/*
 * Turns chat actions into statistics events of one kind, chat_flow. Each public method supplies
 * only a reason and, where another player is concerned, that player's id; the private Send builds
 * the event and sends it with the session data.
 */
#pragma once

#include <optional>

#include "core/commands/payloads/social/ChatEnums.h"
#include "core/statistics/StatHelper.h"

namespace chat {

// Sends statistics to the publisher: how the player uses the chat.
class ChatStatFlow final : public BaseStatFlow {
 public:
  TavrekStatEvent statType() const override { return TavrekStatEvent::chat_flow; }

  void SendNewMessage(ChannelType channel) const { Send(channel, "send", {}); }
  void SendReportMessage(ChannelType channel, int64_t player) const { Send(channel, "report", player); }
  void SendMutePlayer(ChannelType channel, int64_t player) const { Send(channel, "mute", player); }
  void SendViewProfile(ChannelType channel, int64_t player) const { Send(channel, "view_profile", player); }

 private:
  void Send(ChannelType channel, std::string_view reason, std::optional<int64_t> targetPlayer) const {
    BrambleStatEventWrapper event = CreateEventWrapper();
    event.SetStringPD("channel_type", NameOf(channel)).SetReason(reason);
    // Tests whether an id was passed, not its value: an id of 0 is still sent, while a new message
    // has no target_uid.
    if (targetPlayer) event.SetLong("target_uid", *targetPlayer);
    event.Send(AnalyticRichData::DefaultWithSessionData);
  }
};

inline ChatStatFlow& ChatStats() { return StatHelper::GetCustomFlow<ChatStatFlow>(); }

}  // namespace chat
