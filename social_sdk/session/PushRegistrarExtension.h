#pragma once

#include "social_sdk/IKinswaySDK.h"

namespace social_sdk {

ENUM(PushTokenType, int32_t, PUSH_TOKEN_APN = 2, PUSH_TOKEN_FIREBASE)

// Sees to it that the backend knows where to send the player's notifications. A token that comes before the
// login travels with it.
struct PushRegistrarExtension {
  static IBrambleTask<> RegisterPushToken(IKinswaySDK& sdk, std::string token, PushTokenType type,
                                          CancellationToken cancellation = {});
  // Sends the last token unless the session has it already.
  static void FinalizePushTokenOnAuthSuccess(IKinswaySDKInner& sdk);
  // For the data of a login; null while there is no token.
  static Json GetRawPushData();
};

}  // namespace social_sdk
