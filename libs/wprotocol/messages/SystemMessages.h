#pragma once

#include "libs/wprotocol/IWMessage.h"

namespace wprotocol {

class MessageToPackageMapper;

// The messages on channel 0 with which client and front server begin, keep alive and end a session.

struct Protocol {
  static constexpr uint16_t ProtocolVersion = 2;
};

// ---- messages from the client

// Begins a new session.
struct SynchronizeMessage : WSystemMessage<"wconnection.synchronize"> {
  uint16_t protocolVersion = Protocol::ProtocolVersion;
  void Write(WPackageBuilder& package) const override;
  void Read(const MessageData& data) override;
  std::string ToString() const override;
};

// Restores a lost session.
struct ReconnectMessage : WSystemMessage<"wconnection.reconnect"> {
  explicit ReconnectMessage(std::string reconnectKey = {}) : reconnectKey(std::move(reconnectKey)) {}
  uint16_t protocolVersion = Protocol::ProtocolVersion;
  std::string reconnectKey;  // the key that the server sent
  void Write(WPackageBuilder& package) const override;
  void Read(const MessageData& data) override;
  std::string ToString() const override;
};

struct PingMessage : WSystemMessage<"wconnection.ping"> {};

// ---- messages from the server

// The session has begun, or was restored.
struct AcknowledgeMessage : WSystemMessage<"wconnection.acknowledge"> {
  explicit AcknowledgeMessage(std::string reconnectKey = {}) : reconnectKey(std::move(reconnectKey)) {}
  std::string reconnectKey;  // empty if the session can't be restored
  void Write(WPackageBuilder& package) const override;
  void Read(const MessageData& data) override;
  std::string ToString() const override;
};

// The timing of the session.
struct ConfigMessage : WSystemMessage<"wconnection.conf"> {
  uint32_t pingInterval = 0;        // milliseconds without sending until the client pings
  uint32_t serverPingInterval = 0;  // the same for the server
  uint32_t tavrekLifetime = 0;      // milliseconds in which a lost session can be restored
  uint16_t maxUnconfirm = 0;        // packages that may arrive before the client confirms them
  void Write(WPackageBuilder& package) const override;
  void Read(const MessageData& data) override;
  std::string ToString() const override;
};

// The server's answer to a failed request.
struct ErrorMessage : WSystemMessage<"wconnection.error"> {
  explicit ErrorMessage(std::string message = {}) : message(std::move(message)) {}
  std::string message;
  void Write(WPackageBuilder& package) const override;
  void Read(const MessageData& data) override;
  std::string ToString() const override;
};

// The server will end the session. The client ignores `errorCode`: the socket's close code tells the reason.
struct FatalErrorMessage : WSystemMessage<"wconnection.fatal_error"> {
  explicit FatalErrorMessage(uint16_t errorCode = 0) : errorCode(errorCode) {}
  uint16_t errorCode = 0;
  void Write(WPackageBuilder& package) const override;
  void Read(const MessageData& data) override;
  std::string ToString() const override;
};

struct TavrekMessage : WSystemMessage<"wconnection.tavrek"> {};

}  // namespace wprotocol
