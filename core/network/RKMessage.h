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

// One command on its way between the game and a back end, as JSON.
struct RKMessage final : IWMessage {
  std::string name;          // never set
  std::string destBackId;    // the back end that it goes to or came from
  double dispatch_time = 0;  // of a command that was held back: when it was let go
  std::string cmd_id;        // "xserver.achievement_check"
  uint16_t transaction_id = 0;
  RawJson args;  // the command itself
  int64_t session_id = 0;
  FIELDS(With(TextOrNull, name), With(TextOrNull, destBackId), dispatch_time, With(TextOrNull, cmd_id),
         transaction_id, args, session_id)

  // The message could not be sent. Told once at most.
  Event<RKMessage&> onSendFailed;
  void ShootFailedToSendEvent();

  std::string_view MessageName() const override { return cmd_id; }
  void Write(WPackageBuilder& package) const override;

 private:
  static const Codec TextOrNull;  // an empty text is written as null
};

// Messages that a back end sends together.
struct RKMessageSequance final : WMessage<"xserver.response"> {
  std::vector<std::shared_ptr<RKMessage>> messages;
  void Write(WPackageBuilder& package) const override;
};

// Game messages as each side has to read them. A server takes every name that it doesn't know for the
// `cmd_id` of a game message.
void AddGameCommandsForClient(MessageToPackageMapper& mapper);
void AddGameCommandsForServer(MessageToPackageMapper& mapper);

}  // namespace network
