/*
 * A record passes through the optional hook LogResponsible and then to the handlers in turn.
 * Handlers are held by shared pointers, and Init and Uninit frame the time in which they are
 * registered.
 */
#include "libs/logging/LogManager.h"

#include "libs/base/ResettableSingleton.h"

namespace logging {

LogManager& LogManager::Instance() { return ResettableSingleton<LogManager>(); }

void LogManager::Log(std::string_view tag, LogLevel logLevel, std::string_view message) {
  std::string changedTag, changedMessage;
  if (LogResponsible) {
    // The hook needs strings it can change, and the views must then point to these copies, which
    // live until the handlers are done.
    changedTag = tag;
    changedMessage = message;
    LogResponsible(changedTag, logLevel, changedMessage);
    tag = changedTag;
    message = changedMessage;
  }
  for (const auto& handler : std::vector(_logHandlers)) handler->Log(tag, logLevel, message);
}

void LogManager::RegisterLogHandler(std::shared_ptr<ILogHandler> handler) {
  if (std::ranges::find(_logHandlers, handler) != _logHandlers.end()) return;
  // If Init raises an error, the handler isn't added.
  handler->Init();
  _logHandlers.push_back(std::move(handler));
}

void LogManager::UnregisterLogHandler(const std::shared_ptr<ILogHandler>& handler) {
  auto place = std::ranges::find(_logHandlers, handler);
  if (place == _logHandlers.end()) return;
  // Keeps the handler alive for Uninit, even if the list held the last pointer to it.
  std::shared_ptr<ILogHandler> held = *place;
  _logHandlers.erase(place);
  held->Uninit();
}

void LogManager::UregisterAll() {
  while (!_logHandlers.empty()) UnregisterLogHandler(std::shared_ptr(_logHandlers.front()));
}

}  // namespace logging
