#pragma once

#include <cstdint>
#include <string_view>

namespace core {

// Logs the messages to and from the game server, except those whose names are in the asset
// "Settings/Debug/ServerLogIgnoreList", one in each line. Secrets are masked.
class NetworkLog {
 public:
  // `cmdId` may be empty. `raw` is the whole message, which must be valid JSON.
  static void LogSend(std::string_view cmdId, std::string_view raw);
  static void LogReceive(std::string_view cmdId, std::string_view raw);

  // Whether messages with this hash of their name aren't logged.
  static bool Ignore(uint32_t cmdId);
};

}  // namespace core
