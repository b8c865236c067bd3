#pragma once

#include <memory>

namespace network {
struct RKMessage;
}

namespace commands {

class IRKCommand;

// Converts commands to messages for a server, and back.
class IRKCommandFactory {
 public:
  virtual ~IRKCommandFactory() = default;
  // Returns null, and logs an error, if the CommandList doesn't contain the command.
  virtual std::shared_ptr<network::RKMessage> ToMessage(IRKCommand& command) const = 0;
  // Returns null for a message that is unknown or not needed. Raises an error if the message's arguments
  // can't be read; those of a SyncCommand are read only when the command is handled.
  virtual std::shared_ptr<IRKCommand> FromMessage(
      const std::shared_ptr<network::RKMessage>& source) const = 0;
};

}  // namespace commands
