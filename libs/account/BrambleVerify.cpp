/*
 * Checks how the game has set up the account client, and reports mistakes in two grades. Where
 * work can't go on, as with a second manager or a missing connection, RaiseException throws a
 * BrambleException. Where the game can still run, Error writes to the log and the caller
 * continues. Both use the same text format, and the checks read the current manager through
 * BrambleHelper.
 */
#include "libs/account/BrambleVerify.h"

#include "libs/account/BrambleHelper.h"
#include "libs/account/BrambleManagerInitParams.h"
#include "libs/account/IBrambleManager.h"
#include "social_sdk/IKinswaySDK.h"
#include "social_sdk/common/KinswayEngineUtils.h"

namespace account {

using social_sdk::Platform;

namespace {

std::string TextOfError(std::string_view objName, std::string_view message) {
  return Format("!WTF! {0} verify error: {1}", objName, message);
}

// Both canvas platforms share one build target, so messages name the target to choose in the build
// settings rather than the platform.
std::string TargetOf(Platform platform) {
  if (platform == Platform::CANVAS || platform == Platform::EXTCANVAS) return "WEBGL";
  return platform == Platform::DESKTOP ? "STANDALONE" : NameOf(platform);
}

}  // namespace

void BrambleVerify::RaiseException(std::string_view objName, std::string_view message) {
  throw BrambleException(TextOfError(objName, message));
}

void BrambleVerify::Error(std::string_view objName, std::string_view message) {
  LogManager::Instance().Log("BrambleVerify", LogLevel::Error, TextOfError(objName, message));
}

void BrambleVerify::InitParams(const BrambleManagerInitParams& initParams) {
  if (IsMobile(initParams.platform) && initParams.MobileParams.PaymentInitSKU.empty())
    Error("BrambleManagerInitParams",
          "MobileParams.PaymentInitSKU should be defined. If you ignore it, native payment initialization "
          "will not be as quick as possible!");
}

void BrambleVerify::InstanceIsNull() {
  // A destroyed manager doesn't count, even if Instance still returns it, so a new one can follow
  // it.
  if (BrambleHelper::Instance() && !BrambleHelper::InstanceIsDestroyed())
    RaiseException(
        "BrambleManager.Instance",
        "BrambleManager already exists. Call BrambleManager.Destroy() before creating new instance");
}

void BrambleVerify::RegisterRequest() {
  Ref<IBrambleManager> manager = BrambleHelper::Instance();
  if (!manager) RaiseException("RegisterRequest", "In order to call this method, BrambleManger must exist.");
  // RaiseException doesn't return, so the manager exists here.
  if (!manager->Http())
    RaiseException(
        "RegisterRequest",
        "In order to call this method, register your http-connection in BrambleManagerInitParams.Http.");
}

bool BrambleVerify::HasPaymentServices(const social_sdk::IKinswaySDK* sdk) {
  // A null `sdk` means the one of the current manager, which must exist in that case.
  if (!sdk) sdk = BrambleHelper::Instance()->Kinsway().get();
  // A payment service whose provider has the default value counts as not configured.
  if (sdk->payment() && sdk->payment()->provider() != social_sdk::PaymentProviderType{}) return true;
  Error("No Payment Service",
        Format("Ask your server-buddy to configure payment route for platform={0}, clientType={1}, "
               "application={2}",
               sdk->platform(), sdk->clientType(), sdk->application() ? sdk->application()->id : ""));
  return false;
}

void BrambleVerify::CheckKinswayPlatform(const social_sdk::IKinswaySDK& kinsway) {
  Platform build = social_sdk::KinswayEngineUtils::GetPlatform(), told = kinsway.platform();
  // A canvas build also accepts EXTCANVAS and DESKTOP from the server, but not the other way
  // round: a desktop build that is told CANVAS logs that it must be at WEBGL but is at STANDALONE.
  if (build == told ||
      (build == Platform::CANVAS && (told == Platform::EXTCANVAS || told == Platform::DESKTOP)))
    return;
  Error("Check your build platform",
        Format("According to server's data you must be at {0} platform, but you are at {1}\n"
               "Change platform in your Build Settings",
               TargetOf(told), TargetOf(build)));
}

}  // namespace account
