#pragma once

#include <memory>
#include <vector>

#include "libs/base/Event.h"
#include "libs/base/Records.h"
#include "libs/wprotocol/IWMessage.h"

namespace wprotocol {
class MessageToPackageMapper;
}

namespace network {

// A command that is sent between the game and a back end, as JSON.
struct RKMessage final : IWMessage {
  std::string name;          // not used by the client
  std::string destBackId;    // the back end that receives or has sent it
  double dispatch_time = 0;  // when the command was sent; 0 if IRKCommand::isTimable is false
  std::string cmd_id;        // the command's name, for example "xserver.achievement_check"
  uint16_t transaction_id = 0;
  RawJson args;  // the command itself
  int64_t session_id = 0;
  FIELDS(With(TextOrNull, name), With(TextOrNull, destBackId), dispatch_time, With(TextOrNull, cmd_id),
         transaction_id, args, session_id)

  // Raised at most once, if the message couldn't be sent.
  Event<RKMessage&> onSendFailed;
  void ShootFailedToSendEvent();

  std::string_view MessageName() const override { return cmd_id; }
  void Write(WPackageBuilder& package) const override;

 private:
  static const Codec TextOrNull;  // writes an empty text as null
};

// Several messages that a back end sends at once.
struct RKMessageSequance final : WMessage<"xserver.response"> {
  std::vector<std::shared_ptr<RKMessage>> messages;
  void Write(WPackageBuilder& package) const override;
};

// Registers the readers for the game messages that a client receives.
void AddGameCommandsForClient(MessageToPackageMapper& mapper);
// For servers: reads messages of any name as game messages, unless the name has another registered reader.
void AddGameCommandsForServer(MessageToPackageMapper& mapper);

}  // namespace network
