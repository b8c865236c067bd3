/*
 * Looks up commands and messages by name in the CommandList to convert them to JSON and back,
 * while a server error goes to RKErrorCommandParser, which dispatches it during the conversion.
 */
#include "core/commands/server/RKCommandFactory.h"

#include "core/commands/CommandList.h"
#include "core/commands/server/RKErrorCommandParser.h"
#include "core/network/RKMessage.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace commands {

std::shared_ptr<network::RKMessage> RKCommandFactory::ToMessage(IRKCommand& command) const {
  const CommandList::Entry* entry = _commands.Find(command.commandName());
  if (!entry) CustomLog::LogError(Format("Parser for command {0} is not found", command.commandName()));
  if (!entry || !entry->make) return nullptr;

  auto message = std::make_shared<network::RKMessage>();
  message->cmd_id = command.commandName();
  JsonWriter out(message->args.text);
  entry->table().Write(command.record(), out, GameJson);
  return message;
}

std::shared_ptr<IRKCommand> RKCommandFactory::FromMessage(
    const std::shared_ptr<network::RKMessage>& source) const {
  const std::string& name = source->cmd_id;
  if (name.empty()) return nullptr;
  if (name == RKBaseErrorCommand::COMMAND_NAME)
    return RKErrorCommandParser(_dispatcher).ParseFromMessage(*source);

  const CommandList::Entry* entry = _commands.Find(name);
  // Unknown names that begin with "xclient.dev." are dropped without a log entry.
  if (!entry && !name.starts_with("xclient.dev."))
    CustomLog::LogError(Format("Parser for message {0} is not found", name));
  if (!entry || !entry->make) return nullptr;

  std::shared_ptr<IRKCommand> command = entry->make();
  // The lambda holds `source`, so the message's text stays alive until the command is read.
  command->ReadLater([entry, source](IRKCommand& command) { entry->Read(command, source->args.text); });
  // A command with a priority is read later; for the others, unreadable arguments raise their
  // error here, before the command is dispatched.
  if (!command->priority()) command->Read();
  return command;
}

}  // namespace commands
