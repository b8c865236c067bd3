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

class RKErrorCommandParser {
 public:
  explicit RKErrorCommandParser(IRKCommandDispatcher& dispatcher) : _dispatcher(dispatcher) {}

  // Returns none if the arguments don't describe an error.
  static std::optional<RKBaseErrorCommand> ParseErrorFromMessage(const network::RKMessage& source);
  // Logs and shows the error, and makes the client reconnect.
  void DispatchError(const RKBaseErrorCommand& error) const;
  // Reads an error that isn't the answer to a request, and calls DispatchError. Returns the error (for a
  // failed timer, an RKGameTimerErrorCommand), or null if the message isn't an error.
  std::shared_ptr<IRKCommand> ParseFromMessage(const network::RKMessage& source) const;

 private:
  IRKCommandDispatcher& _dispatcher;
};

}  // namespace commands
