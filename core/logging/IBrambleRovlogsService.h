#pragma once

#include <optional>
#include <string>

#include "libs/base/OrderedMap.h"

namespace core {

// Tells the makers of errors: with the player, the device, the state of the game, and often with all that the
// memory log holds. Until the next Reload the same error is sent once, and only so many logs of all kinds;
// what the player sends himself always goes.
class IBrambleRovlogsService {
 public:
  using Fields = OrderedMap<std::string, std::optional<std::string>>;
  // Types for SendLogsFromMemory: the player asked for it, or opened the support desk.
  static constexpr std::string_view MEM_LOG = "memory_log", HELPSHIFT_MEM_LOG = "helpshift";
  virtual ~IBrambleRovlogsService() = default;

  // Errors that the game server reported.
  virtual void SendServerFatalError(std::string_view log, Fields additionalFields = {}) = 0;
  virtual void SendServerError(std::string_view log, Fields additionalFields = {}) = 0;
  // Errors of this program. Use CustomLog::LogErrorWithRovlogs, which ends here.
  virtual void SendClientError(std::string_view log, bool withFullLog, Fields additionalFields = {}) = 0;
  virtual void SendException(std::string_view log) = 0;
  // Logs of any type, also the same one again.
  virtual void SendDebugLog(std::string_view type, std::string_view log, Fields additionalFields = {}) = 0;
  virtual void SendLogsFromMemory(std::string_view type) = 0;

  // Begins a new session of logs; called when the settings may name another project.
  virtual void Reload() = 0;
};

}  // namespace core
