#pragma once

#include "social_sdk/IKinswaySDK.h"

namespace social_sdk {

ENUM(PushTokenType, int32_t, PUSH_TOKEN_APN = 2, PUSH_TOKEN_FIREBASE)

// Gives the backend the token for sending notifications to this device. A token that is known before the
// login is sent with the login.
struct PushRegistrarExtension {
  static IBrambleTask<> RegisterPushToken(IKinswaySDK& sdk, std::string token, PushTokenType type,
                                          CancellationToken cancellation = {});
  // Call this after a login. Sends the token unless the backend already knows it.
  static void FinalizePushTokenOnAuthSuccess(IKinswaySDKInner& sdk);
  // Returns the token and its type as JSON members for a request. Returns null if there is no token yet.
  static Json GetRawPushData();
};

}  // namespace social_sdk
