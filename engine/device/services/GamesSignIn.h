#pragma once

#include <functional>
#include <string>
#include <vector>

#include "libs/base/Enums.h"

namespace engine {

ENUM(SignInInteractivity, int32_t, NoPrompt = 0, CanPromptAlways, CanPromptOnce)
ENUM(SignInStatus, int32_t, Success = 0, UiSignInRequired, DeveloperError, NetworkError, InternalError,
     Canceled, AlreadyInProgress, Failed, NotAuthenticated)

// The player's account at the phone's own game service. All answers come in a later frame.
class GamesSignIn {
 public:
  struct Settings {
    std::vector<std::string> scopes;
    bool email = false, savedGames = false;
  };
  void Start(Settings settings) { started = std::move(settings); }
  void SignIn(SignInInteractivity interactivity, std::function<void(SignInStatus status)> answer);
  // Requests a code that the game's server can use once to identify the player. The code is empty if the
  // request fails. If `signInAgain` is set, the service may ask the player to sign in again first.
  void RequestServerCode(bool signInAgain, std::function<void(const std::string& code)> answer);
  void SignOut() { isSignedIn = false; }

  // The answers of this simulated service. By default the sign-in fails.
  SignInStatus status = SignInStatus::NotAuthenticated;
  bool isSignedIn = false;
  std::string serverCode, displayName, email, imageUrl;
  Settings started;
};

GamesSignIn& TheGamesSignIn();

}  // namespace engine
