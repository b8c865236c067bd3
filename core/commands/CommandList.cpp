#include "core/commands/CommandList.h"

#include <algorithm>

#include "core/commands/server/RKSyncManager.h"
#include "libs/base/Sieve.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace commands {
namespace {

// Says what is removed from a message if an item of a list can't be read:
// - A list of rewards: the item.
// - The objectives of a quest: the whole quest, because it would be a different one without an objective.
// - All other lists: nothing. `standIn` replaces the item, so that the other items keep their index.
Sieve::Loss LossOf(const Codec& item, Json& standIn) {
  const std::string type = item.record ? item.record()->typeName() : "";
  if (type == "Reward") return Sieve::Loss::item;
  if (type == "QuestObjective") return Sieve::Loss::list;
  // If a price were missing, the player would pay too little. So a price that nobody can pay replaces it.
  if (type == "PriceContainer") standIn = Json::Object{{"item", "unknown"}, {"count", 1}};
  return Sieve::Loss::value;
}

}  // namespace

void CommandList::Entry::Read(IRKCommand& command, std::string_view args) const {
  auto isRead = [&](std::string_view text) {
    try {
      ReadWhole(command, text);
      return true;
    } catch (const Error&) {
      return false;
    }
  };
  if (isRead(args)) return;
  // WithoutBroken reads each field alone, but a `parser` may need several together. So first remove only
  // what ReadRecord can't read: it doesn't use `parser`.
  const std::string rest = WithoutBroken(args, &Entry::ReadRecord);
  if (!isRead(rest)) ReadWhole(command, WithoutBroken(rest, &Entry::ReadWhole));
}

// Returns the arguments without unreadable entries of lists and maps. Raises an error if another value can't
// be read, or if nothing is left of a message that the game needs (RKSyncManager::IsVital).
std::string CommandList::Entry::WithoutBroken(std::string_view args, Reader read) const {
  Json message = Json::Parse(args);
  if (!message.isObject()) return std::string(args);
  const std::string_view name = make()->commandName();
  auto tell = [name](const std::string& part, const std::string& problem) {
    CustomLog::LogError(Format("{0} goes on without {1}, which can't be read: {2}", name, part, problem));
  };
  Sieve sieve(tell, LossOf, true);

  bool isAnyLeft = !RKSyncManager::IsVital(name);
  for (auto& [key, value] : message.membersToChange()) {
    const RecordTable::Field* field = table().Find(key);
    auto readAlone = [&](const Json& piece) {
      (this->*read)(*make(), Json(Json::Object{{key, piece}}).ToText());
    };
    if (field && !sieve.Clean(value, *field->codec, readAlone, key)) throw FormatError(sieve.lastProblem());
    const bool isEmpty = value.isObject()
                             ? value.members().empty()
                             : value.isArray() && std::ranges::all_of(value.items(), &Json::isNull);
    isAnyLeft |= !isEmpty;
  }
  if (!isAnyLeft) throw FormatError("nothing of it can be read");
  return message.ToText();
}

void CommandList::Entry::ReadWhole(IRKCommand& command, std::string_view args) const {
  if (parser)
    parser(command, args);
  else
    ReadRecord(command, args);
}

void CommandList::Entry::ReadRecord(IRKCommand& command, std::string_view args) const {
  // Commands without fields ignore even broken arguments: an error would lose the command, such as the end of
  // a sync.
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
