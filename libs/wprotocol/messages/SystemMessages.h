#pragma once

#include "libs/wprotocol/IWMessage.h"

namespace wprotocol {

class MessageToPackageMapper;

// The messages with which the client and the front server begin, keep alive and end a session. They are sent
// on channel 0.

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
  uint32_t pingInterval = 0;        // after sending nothing for so many milliseconds, the client pings
  uint32_t serverPingInterval = 0;  // after sending nothing for so many milliseconds, the server pings
  uint32_t tavrekLifetime = 0;      // for how many milliseconds a lost session can be restored
  uint16_t maxUnconfirm = 0;        // how many packages may arrive before the client must confirm them
  void Write(WPackageBuilder& package) const override;
  void Read(const MessageData& data) override;
  std::string ToString() const override;
};

// The server's answer to a request that has failed.
struct ErrorMessage : WSystemMessage<"wconnection.error"> {
  explicit ErrorMessage(std::string message = {}) : message(std::move(message)) {}
  std::string message;
  void Write(WPackageBuilder& package) const override;
  void Read(const MessageData& data) override;
  std::string ToString() const override;
};

// Announces that the server will end the session. The client ignores `errorCode`, because the socket's close
// code tells it the reason.
struct FatalErrorMessage : WSystemMessage<"wconnection.fatal_error"> {
  explicit FatalErrorMessage(uint16_t errorCode = 0) : errorCode(errorCode) {}
  uint16_t errorCode = 0;
  void Write(WPackageBuilder& package) const override;
  void Read(const MessageData& data) override;
  std::string ToString() const override;
};

struct TavrekMessage : WSystemMessage<"wconnection.tavrek"> {};

}  // namespace wprotocol
