#pragma once

#include <memory>

namespace network {
struct RKMessage;
}

namespace commands {

class IRKCommand;

// Turns commands into the messages of a server, and back.
class IRKCommandFactory {
 public:
  virtual ~IRKCommandFactory() = default;
  // Null, and an error in the log, when no server knows the command.
  virtual std::shared_ptr<network::RKMessage> ToMessage(IRKCommand& command) const = 0;
  // Null for a message that is unknown or not needed. Broken arguments raise a JsonError; those of a sync do
  // so later, when they are read. An error that a server reports is told to the player at once.
  virtual std::shared_ptr<IRKCommand> FromMessage(
      const std::shared_ptr<network::RKMessage>& source) const = 0;
};

}  // namespace commands
