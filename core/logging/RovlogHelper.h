#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace core {

// Records the steps of connecting to the server, and sends them to the publisher if one fails. Also sends
// errors of this program and of the game server.
class RovlogHelper {
 public:
  // From now on, exceptions and errors that CustomLog marks for sending go to the main container's
  // IBrambleRovlogsService, which is created for the first of them.
  static void ListenToErrors();

  // Identifies this device in a log. The log must never contain the device id itself: whoever knows it can
  // log in as this device's guest.
  static std::string DeviceTag();

  // Starts a new attempt to connect, and forgets the steps of the last one. `isHard`: it includes a login.
  static void StartConnection(bool isHard);
  // If a step is added again, it keeps its place.
  static void AddConnectionStep(std::string_view step, std::string_view data = "empty");
  static void SendFailConnectionLogs(std::string_view step, std::string_view error = "empty");

  // Send a report with the type, message and code of the server's error.
  static void SendServerFatalError(std::string_view type, std::string_view message,
                                   std::optional<int32_t> code);
  static void SendServerError(std::string_view type, std::string_view message, std::optional<int32_t> code);
};

}  // namespace core
