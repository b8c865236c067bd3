#pragma once

#include "libs/base/Event.h"
#include "libs/base/Records.h"
#include "social_sdk/device/IDevice.h"

// The SDK's plug-ins for Android and iOS.
namespace social_sdk {

struct AndroidBridge {
  static std::string Device_id();
  // Logs a message from the plug-in.
  static void Log(const std::string& data);
};

// Game Center's proof of who the player is.
struct GameCenter_GenerateVerificationSignatureResult {
  std::string PublicKeyUrl, Signature, Salt, PlayerId, Alias, DisplayName;
  uint64_t Timestamp = 0;
  std::string Error;
  FIELDS(PublicKeyUrl, Signature, Salt, PlayerId, Alias, DisplayName, Timestamp, Error)
};

struct GameCenter_LoginStringResult {
  static constexpr std::string_view LOGIN_RESULT_SUCCESS = "success", LOGIN_RESULT_FAILED = "failed",
                                    LOGIN_RESULT_CANCELED = "canceled", LOGIN_RESULT_GC_DISABLED = "disabled";
  std::string Result;
  FIELDS(Result)
};

// Calls the SDK's plug-in for iOS. This build doesn't contain the plug-in, so these calls raise a
// NotSupportedError.
struct IOSBridge {
  static std::string Device_id();
  static bool GameCenter_isSignedIn();
  static void GameCenter_Login(bool silent);
  static void GameCenter_GenerateVerificationSignature();

  // Raised with the plug-in's answer to GameCenter_Login, or to GameCenter_GenerateVerificationSignature.
  static Event<const GameCenter_LoginStringResult&>& GameCenter_OnLogin();
  static Event<const GameCenter_GenerateVerificationSignatureResult&>&
  GameCenter_OnGenerateVerificationSignature();
  // Called with the plug-in's messages, in JSON. These two functions raise the events above.
  static void GameCenter_OnLogin(std::string_view data);
  static void GameCenter_OnGenerateVerificationSignature(std::string_view data);
};

// Asks a plug-in for the device's id, and remembers the answer.
class NativeDevice final : public IDevice {
 public:
  explicit NativeDevice(std::string (*ask)()) : _ask(ask) {}
  std::string id() override { return _id.empty() ? _id = _ask() : _id; }

 private:
  std::string (*_ask)();
  std::string _id;
};

}  // namespace social_sdk
