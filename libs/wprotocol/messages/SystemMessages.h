#pragma once

#include "libs/wprotocol/IWMessage.h"

namespace wprotocol {

class MessageToPackageMapper;

// The messages on channel 0 with which client and front server begin, keep and end a session.

struct Protocol {
  static constexpr uint16_t ProtocolVersion = 2;
};

// ---- from the client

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

// ---- from the server

// The session has begun.
struct AcknowledgeMessage : WSystemMessage<"wconnection.acknowledge"> {
  explicit AcknowledgeMessage(std::string reconnectKey = {}) : reconnectKey(std::move(reconnectKey)) {}
  std::string reconnectKey;  // empty if the session can't be restored
  void Write(WPackageBuilder& package) const override;
  void Read(const MessageData& data) override;
  std::string ToString() const override;
};

// The timing of the session, in milliseconds.
struct ConfigMessage : WSystemMessage<"wconnection.conf"> {
  uint32_t pingInterval = 0;        // the longest time that the client may be silent
  uint32_t serverPingInterval = 0;  // the longest time that the server will be silent
  uint32_t tavrekLifetime = 0;      // how long a lost session can be restored
  uint16_t maxUnconfirm = 0;        // packages that the client may receive without sending one
  void Write(WPackageBuilder& package) const override;
  void Read(const MessageData& data) override;
  std::string ToString() const override;
};

// A request went wrong.
struct ErrorMessage : WSystemMessage<"wconnection.error"> {
  explicit ErrorMessage(std::string message = {}) : message(std::move(message)) {}
  std::string message;
  void Write(WPackageBuilder& package) const override;
  void Read(const MessageData& data) override;
  std::string ToString() const override;
};

// The session will end. The socket's close code says why.
struct FatalErrorMessage : WSystemMessage<"wconnection.fatal_error"> {
  explicit FatalErrorMessage(uint16_t errorCode = 0) : errorCode(errorCode) {}
  uint16_t errorCode = 0;
  void Write(WPackageBuilder& package) const override;
  void Read(const MessageData& data) override;
  std::string ToString() const override;
};

struct TavrekMessage : WSystemMessage<"wconnection.tavrek"> {};

}  // namespace wprotocol
