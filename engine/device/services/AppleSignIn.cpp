/*
 * Delivers the preset state, credential and error in a later frame, as they were at the time of
 * the request. Login ignores its options and goes through QuickLogin, so both give the same
 * answer.
 */
#include "engine/device/services/AppleSignIn.h"

#include "engine/device/services/AnswerLater.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {

void AppleSignIn::GetCredentialState(const std::string&, StateAnswer answer) {
  AnswerLater([answer, state = state, error = error] { answer(state, error); });
}

void AppleSignIn::QuickLogin(LoginAnswer answer) {
  AnswerLater([answer, credential = credential, error = error] { answer(credential, error); });
}

void AppleSignIn::Login(AppleLoginOptions, LoginAnswer answer) { QuickLogin(std::move(answer)); }

AppleSignIn& TheAppleSignIn() { return ResettableSingleton<AppleSignIn>(); }

}  // namespace engine
