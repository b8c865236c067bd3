#include "core/commands/CommandList.h"

#include "libs/base/Text.h"

namespace commands {

void CommandList::Entry::Read(IRKCommand& command, std::string_view args) const {
  if (parser) return parser(command, args);
  // What carries nothing can't be spoilt: the end of a sync, say, must never get lost.
  if (args.empty() || table().fields().empty()) return;
  JsonReader in(args);
  table().Read(command.record(), in, GameJson);
}

const CommandList::Entry* CommandList::Find(std::string_view commandName) const {
  auto entry = _entries.find(commandName);
  return entry == _entries.end() ? nullptr : &entry->second;
}

void CommandList::AddEntry(std::string_view commandName, Entry entry) {
  if (!_entries.emplace(commandName, std::move(entry)).second)
    throw ArgumentError(Format("The command {0} is listed twice", commandName), "commandName");
}

}  // namespace commands
