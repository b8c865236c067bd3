#pragma once

#include "libs/base/OrderedMap.h"
#include "libs/wprotocol/IWMessage.h"

namespace wprotocol {

// Tells a back end which client connects. It is the first message of every channel, inside
// FrontConnectMessage.
struct AuthMessage : WMessage<"xserver.syn"> {
  AuthMessage() = default;
  // `additionalExtraData` must not contain "instance", "main" or "version".
  AuthMessage(std::string authString, std::string_view buildVersion, bool mainConnection,
              const OrderedMap<std::string, std::string>& additionalExtraData = {});

  std::string AuthString;  // a secret that proves who the player is
  std::string Extra;       // a JSON object of texts, such as the client's version

  void Write(WPackageBuilder& package) const override;
  void Read(const MessageData& data) override;
};

// The back end accepts the client.
struct AckMessage : WMessage<"xserver.ack"> {
  explicit AckMessage(std::string message = {}) : message(std::move(message)) {}
  std::string message;
  void Write(WPackageBuilder& package) const override;
  void Read(const MessageData& data) override;
  std::string ToString() const override { return "AckMessage: message: " + message; }
};

}  // namespace wprotocol
