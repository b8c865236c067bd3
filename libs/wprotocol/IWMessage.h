#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "libs/base/TextLiteral.h"

namespace wprotocol {

struct MessageData;
class WPackageBuilder;

// What clients and servers send each other. A message has a name in the protocol, writes itself into a
// package and reads itself from one. The fake servers use the same classes as the game.
//
//   struct FrontBackIDMessage : WMessage<"front.back_id"> {
//     uint16_t channelId = 0;
//     void Write(WPackageBuilder& package) const override;
//     void Read(const MessageData& data) override;
//   };
class IWMessage {
 public:
  virtual ~IWMessage() = default;

  virtual std::string_view MessageName() const = 0;
  // System messages, such as those that begin a session, aren't numbered, and are never sent again.
  virtual bool IsSystemCommand() const { return false; }
  virtual void Write(WPackageBuilder& package) const {}
  virtual void Read(const MessageData& data) {}

  // The text for logs and errors, without secrets.
  virtual std::string ToString() const;
};

using WMessagePtr = std::shared_ptr<IWMessage>;

template <TextLiteral name>
struct WMessage : IWMessage {
  static constexpr std::string_view messageName = name;
  std::string_view MessageName() const override { return messageName; }
};

template <TextLiteral name>
struct WSystemMessage : WMessage<name> {
  bool IsSystemCommand() const override { return true; }
};

}  // namespace wprotocol
