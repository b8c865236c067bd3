#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace core {

// Remembers the steps by which the game connects, and sends them to the publisher when one fails. Also passes
// on the errors of this program and those that the game server reports.
class RovlogHelper {
 public:
  // From now on the errors that CustomLog marks, and exceptions, reach the main container's remote log
  // service. The first of them brings it to life.
  static void ListenToErrors();

  // Tells this device from others in a log. Its id must never stand there: whoever has it can log in as its
  // guest.
  static std::string DeviceTag();

  // A new attempt begins; the steps of the last one are forgotten.
  static void StartConnection(bool isHard);
  // A step that is added again keeps its place.
  static void AddConnectionStep(std::string_view step, std::string_view data = "empty");
  static void SendFailConnectionLogs(std::string_view step, std::string_view error = "empty");

  // Sends a log with the type, message and code of the server's command.
  static void SendServerFatalError(std::string_view type, std::string_view message,
                                   std::optional<int32_t> code);
  static void SendServerError(std::string_view type, std::string_view message, std::optional<int32_t> code);
};

}  // namespace core
