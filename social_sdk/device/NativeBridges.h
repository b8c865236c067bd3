#pragma once

#include "libs/base/Event.h"
#include "libs/base/Records.h"
#include "social_sdk/device/IDevice.h"

// The SDK's plug-ins on the phones.
namespace social_sdk {

struct AndroidBridge {
  static std::string Device_id();
  // Logs a message of the plug-in.
  static void Log(const std::string& data);
};

// The proof that Game Center gives of its player.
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

// Calls the plug-in for iOS. This build lacks it, so the functions that call it raise a NotSupportedError.
struct IOSBridge {
  static std::string Device_id();
  static bool GameCenter_isSignedIn();
  static void GameCenter_Login(bool silent);
  static void GameCenter_GenerateVerificationSignature();

  // Raised when the plug-in has answered the login, or the request for a signature.
  static Event<const GameCenter_LoginStringResult&>& GameCenter_OnLogin();
  static Event<const GameCenter_GenerateVerificationSignatureResult&>&
  GameCenter_OnGenerateVerificationSignature();
  // Called with the plug-in's messages, in JSON. They raise the events above.
  static void GameCenter_OnLogin(std::string_view data);
  static void GameCenter_OnGenerateVerificationSignature(std::string_view data);
};

// Asks a plug-in for the device's id, once.
class NativeDevice final : public IDevice {
 public:
  explicit NativeDevice(std::string (*ask)()) : _ask(ask) {}
  std::string id() override { return _id.empty() ? _id = _ask() : _id; }

 private:
  std::string (*_ask)();
  std::string _id;
};

}  // namespace social_sdk
