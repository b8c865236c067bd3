#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace core {

// Records the steps of connecting to the server, and sends the list to the publisher if a step fails. Also
// sends errors of this program and of the game server.
class RovlogHelper {
 public:
  // From now on, passes the errors of CustomLog::onRemoteError and onException to the IBrambleRovlogsService.
  // The first error creates this service in the main container.
  static void ListenToErrors();

  // Identifies this device in a log. The log must never contain the device id itself: whoever knows it can
  // log in as this device's guest.
  static std::string DeviceTag();

  // Clears the list of steps for a new attempt to connect. `isHard`: whether the player also logs in again.
  static void StartConnection(bool isHard);
  // A step that is added again keeps its place.
  static void AddConnectionStep(std::string_view step, std::string_view data = "empty");
  static void SendFailConnectionLogs(std::string_view step, std::string_view error = "empty");

  static void SendServerFatalError(std::string_view type, std::string_view message,
                                   std::optional<int32_t> code);
  static void SendServerError(std::string_view type, std::string_view message, std::optional<int32_t> code);
};

}  // namespace core
