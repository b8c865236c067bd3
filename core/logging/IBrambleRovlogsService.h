#pragma once

#include <optional>
#include <string>

#include "libs/base/OrderedMap.h"

namespace core {

// Reports errors to the publisher: with the player, the device, the state of the game, and often the whole
// memory log. Until the next Reload each error is sent only once, and the number of logs is limited; what the
// player sends himself is always sent.
class IBrambleRovlogsService {
 public:
  using Fields = OrderedMap<std::string, std::optional<std::string>>;
  // Types for SendLogsFromMemory: the player sent the log himself, or opened the support desk.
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
