#pragma once

#include "social_sdk/IKinswaySDK.h"

namespace social_sdk {

ENUM(PushTokenType, int32_t, PUSH_TOKEN_APN = 2, PUSH_TOKEN_FIREBASE)

// Tells the backend where to send the player's notifications. A token that comes before the login is sent
// with it.
struct PushRegistrarExtension {
  static IBrambleTask<> RegisterPushToken(IKinswaySDK& sdk, std::string token, PushTokenType type,
                                          CancellationToken cancellation = {});
  // Sends the last token unless the session has it already.
  static void FinalizePushTokenOnAuthSuccess(IKinswaySDKInner& sdk);
  // Returns the token for a login's data, or null while there is none.
  static Json GetRawPushData();
};

}  // namespace social_sdk
