#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <utility>

#include "core/commands/Command.h"

namespace commands {

// A command of any class, wrapped by Pack so that it can be sent or dispatched.
class IRKCommand {
 public:
  virtual ~IRKCommand() = default;
  virtual std::string_view commandName() const = 0;

  // Returns the command as a T, or null if it isn't one. Reads its message if ReadLater has postponed that.
  template <CommandClass T>
  T* As();
  // Like As, but raises an InvalidCastError if the command isn't a T.
  template <CommandClass T>
  T& Cast() {
    T* command = As<T>();
    if (!command) ThrowOtherClass(NameOfType<T>());
    return *command;
  }

  // Whether the command is complete and may be sent. Calls IsValid of the command's own class, if there is
  // one.
  virtual bool IsValid() const = 0;
  // Whether the command may be sent at this time. Calls the function IsReadyToSend of the command's own
  // class; without such a function, returns true.
  virtual bool IsReadyToSend(double serverTime) const = 0;
  virtual bool isTimable() const = 0;  // whether the command's own class has a function IsReadyToSend
  // The place of a SyncCommand in the order in which SyncCommands are handled. Empty for other commands.
  virtual std::optional<SyncOrder> priority() const = 0;

  // The command as an object of its own class, which has the FIELDS.
  virtual void* record() = 0;

  // `read` fills in the fields when Read is first called, and may raise an error then. This saves memory
  // during the sync, when many messages wait.
  void ReadLater(std::function<void(IRKCommand&)> read) { _read = std::move(read); }
  void Read() {
    if (auto read = std::exchange(_read, nullptr)) read(*this);
  }

 private:
  [[noreturn]] void ThrowOtherClass(std::string_view wanted) const;

  std::function<void(IRKCommand&)> _read;
};

// Wraps a command so that it can be sent or dispatched.
template <CommandClass T>
class PackedCommand final : public IRKCommand {
 public:
  explicit PackedCommand(T command = {}) : _command(std::move(command)) {}

  std::string_view commandName() const override { return T::COMMAND_NAME; }
  bool IsValid() const override {
    if constexpr (requires { _command.IsValid(); }) return _command.IsValid();
    return true;
  }
  bool IsReadyToSend(double serverTime) const override {
    if constexpr (Timable) return _command.IsReadyToSend(serverTime);
    return true;
  }
  bool isTimable() const override { return Timable; }
  std::optional<SyncOrder> priority() const override {
    if constexpr (requires { T::SYNC_ORDER; }) return T::SYNC_ORDER;
    return std::nullopt;
  }
  void* record() override { return &_command; }

 private:
  static constexpr bool Timable = requires(const T& command) { command.IsReadyToSend(0.0); };
  T _command;
};

template <CommandClass T>
T* IRKCommand::As() {
  if (!dynamic_cast<PackedCommand<T>*>(this)) return nullptr;
  Read();
  return static_cast<T*>(record());
}

template <CommandClass T>
std::shared_ptr<IRKCommand> Pack(T command) {
  // Not std::make_shared: it takes a sixth longer to compile, and there are hundreds of commands.
  return std::shared_ptr<IRKCommand>(static_cast<IRKCommand*>(new PackedCommand<T>(std::move(command))));
}

}  // namespace commands
