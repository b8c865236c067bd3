/*
 * Answers sign-in and code requests in a later frame from preset fields.
 */
#include "engine/device/services/GamesSignIn.h"

#include "engine/device/services/AnswerLater.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {

void GamesSignIn::SignIn(SignInInteractivity, std::function<void(SignInStatus)> answer) {
  // `status` is copied at the request, but `isSignedIn` changes just before the answer, so the
  // callback already sees the new state.
  AnswerLater([this, answer, status = status] {
    isSignedIn = status == SignInStatus::Success;
    answer(status);
  });
}

void GamesSignIn::RequestServerCode(bool, std::function<void(const std::string&)> answer) {
  // `isSignedIn` is read when the answer is given, so a code requested right after SignIn already
  // depends on that sign-in's result.
  AnswerLater([this, answer] { answer(isSignedIn ? serverCode : ""); });
}

GamesSignIn& TheGamesSignIn() { return ResettableSingleton<GamesSignIn>(); }

}  // namespace engine
