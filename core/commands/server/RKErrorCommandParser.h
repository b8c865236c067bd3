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

// Reads the errors that a server reports, and informs the player.
class RKErrorCommandParser {
 public:
  explicit RKErrorCommandParser(IRKCommandDispatcher& dispatcher) : _dispatcher(dispatcher) {}

  // Returns none if the arguments don't describe an error.
  static std::optional<RKBaseErrorCommand> ParseErrorFromMessage(const network::RKMessage& source);
  // Logs the error, and makes the client reconnect.
  void DispatchError(const RKBaseErrorCommand& error) const;
  // Reads and dispatches an error that isn't an answer to a request. The returned command is for the
  // scheduler, in case one of its timers has failed.
  std::shared_ptr<IRKCommand> ParseFromMessage(const network::RKMessage& source) const;

 private:
  IRKCommandDispatcher& _dispatcher;
};

}  // namespace commands
