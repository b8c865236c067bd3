#pragma once

#include <cstdint>
#include <string_view>

namespace core {

// Writes the messages to and from the game server into the log, but for those that the asset
// "Settings/Debug/ServerLogIgnoreList" names, one a line. Secrets are masked.
class NetworkLog {
 public:
  // One message: its "cmd_id", if it has one, and all of it as JSON that is known to be well-formed.
  static void LogSend(std::string_view cmdId, std::string_view raw);
  static void LogReceive(std::string_view cmdId, std::string_view raw);

  // Whether a message isn't logged, by the hash of its name.
  static bool Ignore(uint32_t cmdId);
};

}  // namespace core
