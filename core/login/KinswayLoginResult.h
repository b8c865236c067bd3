#pragma once

#include <optional>
#include <string>

#include "core/login/NextLogin.h"
#include "core/login/QuorlithVexaProjectData.h"
#include "libs/base/Errors.h"

namespace core {

// What came of a login.
struct KinswayLoginResult {
  bool isSuccess = false;
  bool isRefused = false;    // the servers have answered: trying the same again wouldn't help
  bool isSignedOut = false;  // and the refusal came from Google or Apple
  bool canBeGuest = false;   // Google or Apple is out of reach, but the player may enter as a guest
  NextLogin login;           // the one that succeeded
  std::string authString;    // by which the servers know the player; a secret
  std::optional<QuorlithVexaProjectData> data;
  std::string error;
  std::string stack;  // where the error came from

  static KinswayLoginResult FromFail(std::string loginError) { return {.error = std::move(loginError)}; }
  static KinswayLoginResult FromException(const Error& error) {
    return {.error = error.message(), .stack = error.place()};
  }
};

}  // namespace core
