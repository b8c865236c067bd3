/*
 * Wraps Deliver so that a handler's error is logged and doesn't reach the caller, unlike in Ask.
 */
#include "core/commands/IRKCommandDispatcher.h"

#include "libs/logging/CustomLog.h"

namespace commands {

void IRKCommandDispatcher::DispatchCommand(const std::shared_ptr<IRKCommand>& command) {
  // Null must end here, because the next line already reads the command's name.
  if (!command) return CustomLog::LogError("Dispatcher recieved null command, for some reason...");
  CatchAndLog(command->commandName().data(), [&] { Deliver(command); });
}

}  // namespace commands
