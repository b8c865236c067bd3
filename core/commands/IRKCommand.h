#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <utility>

#include "core/commands/Command.h"

namespace commands {

// A command of any class that is being sent or dispatched. The command layer only looks at its wire name.
class IRKCommand {
 public:
  virtual ~IRKCommand() = default;
  virtual std::string_view commandName() const = 0;

  // Returns the command itself, or null if it is of another class. This reads the command if necessary, see
  // Read.
  template <CommandClass T>
  T* As();
  // Returns the command for a handler that expects this class. For any other class it raises an
  // InvalidCastError.
  template <CommandClass T>
  T& Cast() {
    T* command = As<T>();
    if (!command) ThrowOtherClass(NameOfType<T>());
    return *command;
  }

  // Whether the command may be sent to a server. A command class with conditions defines a function of this
  // name, which logs what is missing.
  virtual bool IsValid() const = 0;
  // Whether it is time to send the command. A command class that has to wait for a certain time defines a
  // function of this name.
  virtual bool IsReadyToSend(double serverTime) const = 0;
  virtual bool isTimable() const = 0;  // whether the command's class defines IsReadyToSend
  // The command's place in the order of the initial sync; none if it isn't part of the sync.
  virtual std::optional<SyncOrder> priority() const = 0;

  // The command's data, which its class describes with FIELDS.
  virtual void* record() = 0;

  // Messages of the first sync stay text until it is their turn, which saves memory and time. `read` fills
  // the record when the command is first used, and may raise errors then.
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
  // std::make_shared would take a sixth longer to compile, for each of hundreds of commands.
  return std::shared_ptr<IRKCommand>(static_cast<IRKCommand*>(new PackedCommand<T>(std::move(command))));
}

}  // namespace commands
