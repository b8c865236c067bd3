#pragma once

#include <optional>
#include <string>

#include "libs/base/OrderedMap.h"

namespace core {

// Sends error reports to the publisher, with data about the player, the device and the state of the game, and
// often with the whole memory log. Each error is sent only once, and the number of reports is limited, until
// Reload is called. The limit doesn't apply to reports that the player sends himself.
class IBrambleRovlogsService {
 public:
  using Fields = OrderedMap<std::string, std::optional<std::string>>;
  // Types for SendLogsFromMemory: the player has sent the log himself, or has opened the help desk.
  static constexpr std::string_view MEM_LOG = "memory_log", HELPSHIFT_MEM_LOG = "helpshift";
  virtual ~IBrambleRovlogsService() = default;

  // Report errors from the game server.
  virtual void SendServerFatalError(std::string_view log, Fields additionalFields = {}) = 0;
  virtual void SendServerError(std::string_view log, Fields additionalFields = {}) = 0;
  // Report errors of this program. Use CustomLog::LogErrorWithRovlogs, which calls this.
  virtual void SendClientError(std::string_view log, bool withFullLog, Fields additionalFields = {}) = 0;
  virtual void SendException(std::string_view log) = 0;
  // Send reports of any type, even if the same one was sent before.
  virtual void SendDebugLog(std::string_view type, std::string_view log, Fields additionalFields = {}) = 0;
  virtual void SendLogsFromMemory(std::string_view type) = 0;

  // Starts a new session of reports. Called when the settings may have changed the project.
  virtual void Reload() = 0;
};

}  // namespace core
