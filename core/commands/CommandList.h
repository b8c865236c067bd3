#pragma once

#include <functional>
#include <string_view>
#include <unordered_map>

#include "core/commands/IRKCommand.h"
#include "core/commands/IsDeveloperBuild.h"

namespace commands {

// All commands that are sent between the client and the servers. Each file with such commands has a function
// that adds them. payloads::AllCommands calls these functions.
//
//   void RegisterEconomyPayloads(CommandList& list) {
//     list.Add<RKGameSyncResourcesCommand>();
//     list.AddForDevelopers<RkGameDevChangeResourceCommand>();
//   }
//
// Adding two commands with the same wire name raises an ArgumentError.
class CommandList {
 public:
  struct Entry {
    std::shared_ptr<IRKCommand> (*make)() = nullptr;  // null: messages with this wire name are ignored
    const RecordTable& (*table)() = nullptr;
    std::function<void(IRKCommand&, std::string_view args)> parser;  // null: `table` reads the arguments

    // Fills a new command from `args`, the arguments of its message; `args` may be empty. An entry of a list
    // or map is left out if it contains a value that can't be read, such as a name that this client doesn't
    // know yet. Outside of lists and maps, such a value raises an error.
    void Read(IRKCommand& command, std::string_view args) const;

   private:
    using Reader = void (Entry::*)(IRKCommand& command, std::string_view args) const;
    void ReadWhole(IRKCommand& command, std::string_view args) const;
    void ReadRecord(IRKCommand& command, std::string_view args) const;
    std::string WithoutBroken(std::string_view args, Reader read) const;
  };

  template <CommandClass T>
  void Add() {
    AddEntry(T::COMMAND_NAME, EntryOf<T>());
  }
  // `afterReading` fills in members that FIELDS alone can't read, such as an AnyRecord.
  template <CommandClass T>
  void Add(void (*afterReading)(T& command)) {
    Entry entry = EntryOf<T>();
    entry.parser = [afterReading](IRKCommand& command, std::string_view args) {
      if (!args.empty()) FillFromJson(*command.As<T>(), args);
      afterReading(*command.As<T>());
    };
    AddEntry(T::COMMAND_NAME, std::move(entry));
  }
  // Adds a command that only `parser` reads. It may skip unreadable parts.
  template <CommandClass T>
  void AddWithParser(void (*parser)(T& command, std::string_view args)) {
    Entry entry = EntryOf<T>();
    entry.parser = [parser](IRKCommand& command, std::string_view args) { parser(*command.As<T>(), args); };
    AddEntry(T::COMMAND_NAME, std::move(entry));
  }
  // Adds a command of the developer menu, but only in developer builds.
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
