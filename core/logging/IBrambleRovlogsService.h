#pragma once

#include <optional>
#include <string>

#include "libs/base/OrderedMap.h"

namespace core {

// Sends error reports to the publisher, with data about the player, the device and the state of the game, and
// often with all log lines that are kept in memory. Each error is sent only once, and the number of reports
// is limited. Reload resets both. SendLogsFromMemory has no limit.
class IBrambleRovlogsService {
 public:
  using Fields = OrderedMap<std::string, std::optional<std::string>>;
  // Types for SendLogsFromMemory. MEM_LOG: the player has sent the log himself. HELPSHIFT_MEM_LOG: he has
  // opened the help desk.
  static constexpr std::string_view MEM_LOG = "memory_log", HELPSHIFT_MEM_LOG = "helpshift";
  virtual ~IBrambleRovlogsService() = default;

  // Report errors that the game server has sent.
  virtual void SendServerFatalError(std::string_view log, Fields additionalFields = {}) = 0;
  virtual void SendServerError(std::string_view log, Fields additionalFields = {}) = 0;
  // Report errors of this program. Other code should call CustomLog::LogErrorWithRovlogs instead.
  virtual void SendClientError(std::string_view log, bool withFullLog, Fields additionalFields = {}) = 0;
  virtual void SendException(std::string_view log) = 0;
  // Send reports of any type, even if the same one was sent before.
  virtual void SendDebugLog(std::string_view type, std::string_view log, Fields additionalFields = {}) = 0;
  virtual void SendLogsFromMemory(std::string_view type) = 0;

  // Reads the project's name for the reports from the settings. Errors that were already sent can be sent
  // again.
  virtual void Reload() = 0;
};

}  // namespace core
