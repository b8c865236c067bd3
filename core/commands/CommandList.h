#pragma once

#include <functional>
#include <string_view>
#include <unordered_map>

#include "core/commands/IRKCommand.h"
#include "core/commands/IsDeveloperBuild.h"

namespace commands {

// The commands that are sent between the client and the servers. Each file of payloads adds its own;
// core/commands/payloads/AllCommands.cpp calls all of these files.
//
//   void RegisterEconomyPayloads(CommandList& list) {
//     list.Add<RKGameSyncResourcesCommand>();
//     list.AddForDevelopers<RkGameDevChangeResourceCommand>();
//   }
//
// Adding a wire name twice raises an ArgumentError.
class CommandList {
 public:
  struct Entry {
    std::shared_ptr<IRKCommand> (*make)() = nullptr;  // null: messages of this name are dropped
    const RecordTable& (*table)() = nullptr;
    std::function<void(IRKCommand&, std::string_view args)> parser;  // none: the table is enough

    // Fills a new command from the arguments of its message, which may be missing. A value that can't be
    // read, such as a word that is newer than this client, is left out together with the innermost list or
    // map entry that contains it. Outside of lists and maps it raises an error.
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
  // `afterReading` is called after a command was read, to turn its members of type AnyRecord into the right
  // records.
  template <CommandClass T>
  void Add(void (*afterReading)(T& command)) {
    Entry entry = EntryOf<T>();
    entry.parser = [afterReading](IRKCommand& command, std::string_view args) {
      if (!args.empty()) FillFromJson(*command.As<T>(), args);
      afterReading(*command.As<T>());
    };
    AddEntry(T::COMMAND_NAME, std::move(entry));
  }
  // Adds a command that can use parts of a broken message. `parser` does all the reading.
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
