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

  // Empty when the arguments describe no error.
  static std::optional<RKBaseErrorCommand> ParseErrorFromMessage(const network::RKMessage& source);
  // Logs the error, and has the client connect or start anew.
  void DispatchError(const RKBaseErrorCommand& error) const;
  // Reads and dispatches an error that is no answer to a request. Returns the command for the scheduler, one
  // of whose timers may be the reason.
  std::shared_ptr<IRKCommand> ParseFromMessage(const network::RKMessage& source) const;

 private:
  IRKCommandDispatcher& _dispatcher;
};

}  // namespace commands
