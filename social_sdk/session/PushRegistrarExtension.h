#pragma once

#include "social_sdk/IKinswaySDK.h"

namespace social_sdk {

ENUM(PushTokenType, int32_t, PUSH_TOKEN_APN = 2, PUSH_TOKEN_FIREBASE)

// Gives the backend the token with which it can send notifications to this device. If the token is known
// before the login, the login's data contains the token.
struct PushRegistrarExtension {
  static IBrambleTask<> RegisterPushToken(IKinswaySDK& sdk, std::string token, PushTokenType type,
                                          CancellationToken cancellation = {});
  // Call this after a login. Sends the token unless the backend already knows it.
  static void FinalizePushTokenOnAuthSuccess(IKinswaySDKInner& sdk);
  // Returns the token and its type as JSON members for a request. Returns null if there is no token yet.
  static Json GetRawPushData();
};

}  // namespace social_sdk
