#pragma once

#include <algorithm>
#include <concepts>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "libs/base/Enums.h"

namespace logging {

// How serious a record of the libraries' log is. The game's own log has another scale, LogLevels: never cast
// one into the other.
ENUM(LogLevel, int32_t, Undefined = 0, Debug, Info, Warning, Error, Exception)

// Receives every record that the libraries log.
class ILogHandler {
 public:
  virtual ~ILogHandler() = default;
  virtual void Init() {}    // called when the handler is registered
  virtual void Uninit() {}  // called when the handler is unregistered
  virtual void Log(std::string_view tag, LogLevel logLevel, std::string_view message) = 0;
};

// The log of the libraries that don't depend on the game: account client, HTTP, social SDK. It filters
// nothing; each record goes to every handler, in the order of their registration. Main thread only.
class LogManager {
 public:
  static LogManager& Instance();

  // May change a record before the handlers get it.
  std::function<void(std::string& tag, LogLevel& logLevel, std::string& message)> LogResponsible;

  // If a handler raises an error, the caller gets the error, and the remaining handlers don't get the record.
  void Log(std::string_view tag, LogLevel logLevel, std::string_view message);

  // Registering a handler twice has no effect. If a handler adds or removes handlers while it gets a record,
  // the change takes effect with the next record.
  void RegisterLogHandler(std::shared_ptr<ILogHandler> handler);
  void UnregisterLogHandler(const std::shared_ptr<ILogHandler>& handler);
  void UregisterAll();

  // GetHandler returns the first handler of the class T, or null. GetHandlerCount counts all handlers of that
  // class.
  template <std::derived_from<ILogHandler> T>
  std::shared_ptr<T> GetHandler() const {
    for (const auto& handler : _logHandlers)
      if (auto found = std::dynamic_pointer_cast<T>(handler)) return found;
    return nullptr;
  }
  template <std::derived_from<ILogHandler> T>
  uint32_t GetHandlerCount() const {
    return std::count_if(_logHandlers.begin(), _logHandlers.end(),
                         [](const auto& handler) { return dynamic_cast<T*>(handler.get()) != nullptr; });
  }

 private:
  std::vector<std::shared_ptr<ILogHandler>> _logHandlers;
};

}  // namespace logging
