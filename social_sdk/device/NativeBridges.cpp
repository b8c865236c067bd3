#include "social_sdk/device/NativeBridges.h"

#include "engine/device/Device.h"
#include "libs/base/ResettableSingleton.h"
#include "social_sdk/common/Log.h"

namespace social_sdk {

namespace {

struct GameCenterEvents {
  Event<const GameCenter_LoginStringResult&> onLogin;
  Event<const GameCenter_GenerateVerificationSignatureResult&> onSignature;
};

[[noreturn]] void NoPlugin() {
  throw NotSupportedError("The SDK's plug-in for iOS is not part of this build");
}

}  // namespace

std::string AndroidBridge::Device_id() { return TheDevice().deviceId; }
void AndroidBridge::Log(const std::string& data) { social_sdk::Log::Trace(WithoutSecrets(data)); }

std::string IOSBridge::Device_id() { NoPlugin(); }
bool IOSBridge::GameCenter_isSignedIn() { NoPlugin(); }
void IOSBridge::GameCenter_Login(bool) { NoPlugin(); }
void IOSBridge::GameCenter_GenerateVerificationSignature() { NoPlugin(); }

Event<const GameCenter_LoginStringResult&>& IOSBridge::GameCenter_OnLogin() {
  return ResettableSingleton<GameCenterEvents>().onLogin;
}

Event<const GameCenter_GenerateVerificationSignatureResult&>&
IOSBridge::GameCenter_OnGenerateVerificationSignature() {
  return ResettableSingleton<GameCenterEvents>().onSignature;
}

void IOSBridge::GameCenter_OnLogin(std::string_view data) {
  GameCenter_OnLogin().Raise(Tools::JSONDeserialize<GameCenter_LoginStringResult>(data));
}

void IOSBridge::GameCenter_OnGenerateVerificationSignature(std::string_view data) {
  GameCenter_OnGenerateVerificationSignature().Raise(
      Tools::JSONDeserialize<GameCenter_GenerateVerificationSignatureResult>(data));
}

}  // namespace social_sdk
