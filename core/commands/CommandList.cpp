#include "core/commands/CommandList.h"

#include "core/commands/server/RKSyncManager.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace commands {
namespace {

bool IsMap(const RecordTable::Field* field) {
  const Codec* codec = field ? field->codec : nullptr;
  while (codec && codec->kind == Codec::Kind::optional) codec = codec->item();
  return codec && codec->kind == Codec::Kind::map;
}

}  // namespace

void CommandList::Entry::Read(IRKCommand& command, std::string_view args) const {
  try {
    ReadWhole(command, args);
  } catch (const Error&) {
    if (!command.priority()) throw;
    ReadWhole(command, WithoutBroken(args));
  }
}

// Each entry is tried by itself. A broken one leaves its place in a list empty, because some are meant by
// their index. When nothing is left of a message without which nobody can play, it is lost as a whole.
std::string CommandList::Entry::WithoutBroken(std::string_view args) const {
  Json message = Json::Parse(args);
  if (!message.isObject()) return std::string(args);
  bool isAnyLeft = !RKSyncManager::IsVital(make()->commandName());
  for (auto& [part, entries] : message.membersToChange()) {
    auto isReadable = [&](const std::string& name, Json alone) {
      std::shared_ptr<IRKCommand> probe = make();
      try {
        ReadWhole(*probe, Json(Json::Object{{part, std::move(alone)}}).ToText());
        return isAnyLeft = true;
      } catch (const Error& error) {
        CustomLog::LogError(
            Format("{0} goes on without {1}/{2}: {3}", probe->commandName(), part, name, error.message()));
        return false;
      }
    };
    isAnyLeft |= !entries.isObject() && !entries.isArray();
    if (entries.isObject() && IsMap(table().Find(part)))
      entries.membersToChange().RemoveIf(
          [&](const auto& entry) { return !isReadable(entry.key, Json::Object{{entry.key, entry.value}}); });
    for (size_t i = 0; i < entries.items().size(); ++i)
      if (!isReadable(std::to_string(i), Json::Array{entries[i]})) entries.itemsToChange()[i] = nullptr;
  }
  if (!isAnyLeft) throw FormatError("nothing of it can be read");
  return message.ToText();
}

void CommandList::Entry::ReadWhole(IRKCommand& command, std::string_view args) const {
  if (parser) return parser(command, args);
  // A message without fields can't be broken: the end of a sync, for one, must never get lost.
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
