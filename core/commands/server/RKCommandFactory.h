/*
 * Declares the converter that works from a CommandList and hands server errors to the dispatcher.
 */
#pragma once

#include "core/commands/server/IRKCommandFactory.h"

namespace commands {

class CommandList;
class IRKCommandDispatcher;

class RKCommandFactory final : public IRKCommandFactory {
 public:
  RKCommandFactory(const CommandList& commands, IRKCommandDispatcher& dispatcher)
      : _commands(commands), _dispatcher(dispatcher) {}

  std::shared_ptr<network::RKMessage> ToMessage(IRKCommand& command) const override;
  std::shared_ptr<IRKCommand> FromMessage(const std::shared_ptr<network::RKMessage>& source) const override;

 private:
  // Both are references, so they must outlive the factory. Commands that aren't read yet also
  // point to entries of this list.
  const CommandList& _commands;
  IRKCommandDispatcher& _dispatcher;
};

}  // namespace commands
