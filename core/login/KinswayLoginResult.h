#pragma once

#include <optional>
#include <string>

#include "core/login/NextLogin.h"
#include "core/login/QuorlithVexaProjectData.h"
#include "libs/base/Errors.h"

namespace core {

struct KinswayLoginResult {
  bool isSuccess = false;
  bool isRefused = false;    // the servers have rejected the login: repeating it wouldn't help
  bool isSignedOut = false;  // the login was rejected by Google or Apple
  bool canBeGuest = false;   // Google or Apple can't be reached, but the player may play as a guest
  NextLogin login;           // how the player has logged in
  std::string authString;    // identifies the player to the game's servers; a secret
  std::optional<QuorlithVexaProjectData> data;
  std::string error;
  std::string stack;  // where the error came from

  static KinswayLoginResult FromFail(std::string loginError) { return {.error = std::move(loginError)}; }
  static KinswayLoginResult FromException(const Error& error) {
    return {.error = error.message(), .stack = error.place()};
  }
};

}  // namespace core
