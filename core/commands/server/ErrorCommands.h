#pragma once

#include <optional>
#include <string>

#include "core/commands/Command.h"

namespace commands {

// An error that the server reports. It may be the reason why the server has refused a request.
struct RKBaseErrorCommand : Command<"xclient.error"> {
  std::string error_msg;
  std::optional<int32_t> error_code;
  std::optional<std::string> type;  // none: this isn't an error
  int32_t fatal = 0;                // 1 or more: the client must log in again
  std::string local_key;            // the key of the text for the player
  FIELDS(error_msg, error_code, type, fatal, local_key)
};

// The details of a server's error that are shown to the player.
struct IRKErrorCommand {
  std::string type;
  std::string message;
  std::optional<int32_t> code;
  std::string localizedMessageKey;
};
// An error after which the client reconnects.
struct RKCommonErrorCommand : Command<"xclient.common_error">, IRKErrorCommand {};
// An error after which the client reconnects, beginning with the login.
struct RKFatalErrorCommand : Command<"xclient.fatal_error">, IRKErrorCommand {};

struct TimerPayloadData {
  std::string timer_id;
  FIELDS(timer_id)
};
// A timer of the server has failed.
struct RKGameTimerErrorCommand : RKBaseErrorCommand {
  static constexpr std::string_view COMMAND_NAME = "xclient.error.timer";
  static constexpr std::string_view ERROR_TYPE = "timer";
  TimerPayloadData payload;
  FIELDS_AFTER(RKBaseErrorCommand, payload)
};

}  // namespace commands
