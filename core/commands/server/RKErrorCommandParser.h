#pragma once

#include <memory>
#include <optional>

#include "core/commands/server/ErrorCommands.h"

namespace network {
struct RKMessage;
}

namespace commands {

class IRKCommand;
class IRKCommandDispatcher;

// Reads what a server says of an error, and tells the player.
class RKErrorCommandParser {
 public:
  explicit RKErrorCommandParser(IRKCommandDispatcher& dispatcher) : _dispatcher(dispatcher) {}

  // None when the arguments tell of no error.
  static std::optional<RKBaseErrorCommand> ParseErrorFromMessage(const network::RKMessage& source);
  // Logs it, and has the client connect or start anew.
  void DispatchError(const RKBaseErrorCommand& error) const;
  // Both, for an error that came by itself. The command that comes back is for the scheduler, whose timer may
  // be the reason.
  std::shared_ptr<IRKCommand> ParseFromMessage(const network::RKMessage& source) const;

 private:
  IRKCommandDispatcher& _dispatcher;
};

}  // namespace commands
