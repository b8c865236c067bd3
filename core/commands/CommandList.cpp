#include "core/commands/CommandList.h"

#include <algorithm>

#include "core/commands/server/RKSyncManager.h"
#include "libs/base/Sieve.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace commands {
namespace {

// Decides what happens to a list when one of its items can't be read. A list of rewards just loses that item,
// because the code that shows rewards can show an empty list, but not an empty reward. A quest without one of
// its objectives would be a different quest, so the whole quest is left out.
Sieve::Loss LossOf(const Codec& item, Json& standIn) {
  const std::string type = item.record ? item.record()->typeName() : "";
  if (type == "Reward") return Sieve::Loss::item;
  if (type == "QuestObjective") return Sieve::Loss::list;
  // Something that lost a part of its price would be too cheap, so a part that nobody can pay replaces it.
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
  // The first pass doesn't use `parser`, which may reject a field that comes without the others.
  const std::string rest = WithoutBroken(args, &Entry::ReadRecord);
  if (!isRead(rest)) ReadWhole(command, WithoutBroken(rest, &Entry::ReadWhole));
}

// Removes what can't be read from a message. Raises an error if nothing is left of a vital message.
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
  // The arguments of a command without fields aren't read, so they can't be broken. The end of a sync, for
  // example, must never get lost.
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
