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
  // Returns null, and logs an error, if the command isn't one that servers know.
  virtual std::shared_ptr<network::RKMessage> ToMessage(IRKCommand& command) const = 0;
  // Returns null for a message that is unknown or not needed. Unreadable arguments raise an error, but those
  // of sync commands only when they are read later. An error that the server reports is shown to the player
  // at once.
  virtual std::shared_ptr<IRKCommand> FromMessage(
      const std::shared_ptr<network::RKMessage>& source) const = 0;
};

}  // namespace commands
