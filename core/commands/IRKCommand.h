#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <utility>

#include "core/commands/Command.h"

namespace commands {

// A command on its way, whatever its class. The layer knows commands apart by their wire names alone.
class IRKCommand {
 public:
  virtual ~IRKCommand() = default;
  virtual std::string_view commandName() const = 0;

  // The command itself, or null when it is of another class. It may have to be read first, see Read.
  template <CommandClass T>
  T* As();
  // The same for a handler, which expects its class: another one raises an InvalidCastError.
  template <CommandClass T>
  T& Cast() {
    T* command = As<T>();
    if (!command) ThrowOtherClass(NameOfType<T>());
    return *command;
  }

  // Whether it may go to a server. A class that has conditions has a function of that name; it logs what is
  // missing.
  virtual bool IsValid() const = 0;
  // Whether it is time for it to go. A class whose commands have a time of their own has a function of that
  // name.
  virtual bool IsReadyToSend(double serverTime) const = 0;
  virtual bool isTimable() const = 0;
  // The command's turn in the initial sync; none when it is no part of that.
  virtual std::optional<SyncOrder> priority() const = 0;

  // The record, whose table the command's class gives.
  virtual void* record() = 0;

  // While a message of the first sync waits for its turn it stays text, which saves memory and time. `read`
  // fills the record when somebody first asks for the command, and raises its errors there.
  void ReadLater(std::function<void(IRKCommand&)> read) { _read = std::move(read); }
  void Read() {
    if (auto read = std::exchange(_read, nullptr)) read(*this);
  }

 private:
  [[noreturn]] void ThrowOtherClass(std::string_view wanted) const;

  std::function<void(IRKCommand&)> _read;
};

// The form that a command takes when it is sent or dispatched.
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
  // Shared as its base: with std::make_shared each of hundreds of commands takes a sixth longer to compile.
  return std::shared_ptr<IRKCommand>(static_cast<IRKCommand*>(new PackedCommand<T>(std::move(command))));
}

}  // namespace commands
