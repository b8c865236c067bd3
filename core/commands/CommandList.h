#pragma once

#include <functional>
#include <string_view>
#include <unordered_map>

#include "core/commands/IRKCommand.h"
#include "core/commands/IsDeveloperBuild.h"

namespace commands {

// The commands that travel between the client and the servers. Each file of payloads lists its own; they come
// together in core/commands/payloads/AllCommands.cpp.
//
//   void ListEconomyPayloads(CommandList& list) {
//     list.Add<RKGameSyncResourcesCommand>();
//     list.AddForDevelopers<RkGameDevChangeResourceCommand>();
//   }
//
// A wire name that comes twice raises an ArgumentError.
class CommandList {
 public:
  struct Entry {
    std::shared_ptr<IRKCommand> (*make)() = nullptr;  // none: the name is known and its messages are dropped
    const RecordTable& (*table)() = nullptr;
    std::function<void(IRKCommand&)> afterReading;
  };

  template <CommandClass T>
  void Add() {
    AddEntry(T::COMMAND_NAME, EntryOf<T>());
  }
  // `afterReading` brings those parts of a received command into their form that come without one.
  template <CommandClass T>
  void Add(void (*afterReading)(T& command)) {
    Entry entry = EntryOf<T>();
    entry.afterReading = [afterReading](IRKCommand& command) { afterReading(*command.As<T>()); };
    AddEntry(T::COMMAND_NAME, std::move(entry));
  }
  // What the developer menu sends. Other builds don't know it.
  template <CommandClass T>
  void AddForDevelopers() {
    if constexpr (IsDeveloperBuild) Add<T>();
  }
  void Ignore(std::string_view commandName) { AddEntry(commandName, {}); }

  const Entry* Find(std::string_view commandName) const;
  const std::unordered_map<std::string_view, Entry>& all() const { return _entries; }

 private:
  template <CommandClass T>
  static Entry EntryOf() {
    return {.make = [] { return Pack(T()); }, .table = []() -> const RecordTable& { return TableOf<T>(); }};
  }
  void AddEntry(std::string_view commandName, Entry entry);

  std::unordered_map<std::string_view, Entry> _entries;
};

}  // namespace commands
