#pragma once

#include "libs/base/Enums.h"
#include "libs/wprotocol/IWMessage.h"

namespace wprotocol {

// The messages between client and front server about the back ends. The front server connects the client with
// each back end through a channel.

// ---- messages from the client

// Asks for a channel to a back end. The back end gets `internalMessage` as its first message. The answer is a
// FrontBackIDMessage.
struct FrontConnectMessage : WMessage<"front.connect"> {
  explicit FrontConnectMessage(std::string backId = {}, WMessagePtr internalMessage = {})
      : backId(std::move(backId)), internalMessage(std::move(internalMessage)) {}
  std::string backId;
  WMessagePtr internalMessage;  // may be null
  void Write(WPackageBuilder& package) const override;
  void Read(const MessageData& data) override;
  std::string ToString() const override;
};

// Closes the channel that it is sent on.
struct FrontDisconnectMessage : WMessage<"front.disconnect"> {};

ENUM(BroadcastMessageFlags, uint8_t, None, SendCopyToServer, SendEchoBack)

// Asks the front server to pass a message on to a group of players.
struct FrontClientBroadcastMessage : WMessage<"front.client_broadcast"> {
  static constexpr std::string_view SendToAllMyGroupsGroupId = "__MY_ALL";
  std::string groupId;
  BroadcastMessageFlags messageFlags = BroadcastMessageFlags::None;
  WMessagePtr messageToBroadcast;
  void Write(WPackageBuilder& package) const override;
  void Read(const MessageData& data) override;
  std::string ToString() const override;
};

// Answered by a FrontTimeMessage on channel 0.
struct FrontRequestTime : WSystemMessage<"front.request_time"> {
  std::string ToString() const override { return std::string(messageName); }
};

// ---- messages from the front server

struct FrontBackIDMessage : WMessage<"front.back_id"> {
  explicit FrontBackIDMessage(uint16_t channelId = 0) : channelId(channelId) {}
  uint16_t channelId = 0;  // never 0, which leads to the front server
  void Write(WPackageBuilder& package) const override;
  void Read(const MessageData& data) override;
  std::string ToString() const override;
};

// The channel on which this message arrives was closed.
struct FrontDisconnectedMessage : WMessage<"front.disconnected"> {
  explicit FrontDisconnectedMessage(uint16_t disconnectReason = 0) : disconnectReason(disconnectReason) {}
  uint16_t disconnectReason = 0;
  void Write(WPackageBuilder& package) const override;
  void Read(const MessageData& data) override;
  std::string ToString() const override;
};

struct FrontTimeMessage : WMessage<"front.time"> {
  explicit FrontTimeMessage(int64_t time = 0) : time(time) {}
  int64_t time = 0;  // milliseconds since 1970, UTC
  void Write(WPackageBuilder& package) const override;
  void Read(const MessageData& data) override;
  std::string ToString() const override;
};

}  // namespace wprotocol
