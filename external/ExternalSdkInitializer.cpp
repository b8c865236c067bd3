/*
 * Starts the external SDKs in two stages. PreInit sets up support and notifications, settles the
 * tracking permission and reports through its callback how many milliseconds the wait took. Init
 * then starts the ads and leaves the rest to InitTracking, a task that may still be waiting for
 * consent when Init returns.
 */
#include "external/ExternalSdkInitializer.h"

#include "core/platform/IGDPRService.h"
#include "core/start/CallIfPresent.h"
#include "core/start/ISplashScreenHelper.h"
#include "engine/device/Device.h"
#include "external/IAdjustBridge.h"
#include "external/IFirebaseBridge.h"
#include "external/IHelpshiftBridge.h"
#include "external/IIronSourceBridge.h"
#include "external/IMobileNotificationsBridge.h"
#include "external/IUniqueAdsIDPermissionBridge.h"
#include "external/SdkSettings.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"
#include "libs/tasks/BrambleTasksUtilities.h"

namespace external {
namespace {

constexpr double PermissionTimeout = 1;  // seconds

const SdkSettings& Accounts() { return *FindAsset<SdkSettings>("Settings/ExternalSdks"); }

}  // namespace

void ExternalSdkInitializer::PreInit(Delegate<int64_t> onPreInitFinished) {
  _onPreInitFinished = std::move(onPreInitFinished);
  CustomLog::Log("Start initializing external SDKs Pre init");
  CustomLog::Log("Start init helpshift");
  Tell(_ioc, &IHelpshiftBridge::Init, Accounts().helpshift);
  CustomLog::Log("Start init local notifications");
  const std::string& product = TheDevice().productName;
  Tell(_ioc, &IMobileNotificationsBridge::Init,
       NotificationChannel{product + "_channel_id", product, product});

  CustomLog::Log("Start request start up permissions");
  // The player is asked only if the status is still open and the platform wants the question.
  // Otherwise the stage ends at once with a wait of 0.
  if (_permission.GetAuthorizationTrackingStatus() != PermissionStatus::NOT_DETERMINED ||
      !_permission.NeedToAskPermission())
    return FinishPreInit(0);
  _ioc.Require<ISplashScreenHelper>().ShowRequestPermisionsWindow(
      {this, &ExternalSdkInitializer::AskPermission}, {this, [this] { FinishPreInit(0); }});
}

IBrambleTask<> ExternalSdkInitializer::AskPermission() {
  // An exception here is only logged, so the code still reaches FinishPreInit and the start
  // doesn't hang.
  CatchAndLog("the question about tracking", [this] { _permission.RequestUserPermission(); });
  const double began = TheClock().time();
  double waited = 0;
  // The status is checked once per frame. An answer after 0.25 seconds is reported as 250; without
  // one, the loop ends in the first frame past the limit.
  while (waited <= PermissionTimeout &&
         _permission.GetAuthorizationTrackingStatus() == PermissionStatus::NOT_DETERMINED) {
    co_await NextFrame;
    waited = TheClock().time() - began;
  }
  if (waited > PermissionTimeout) CustomLog::LogError("Idfa permission timeout reached");
  CustomLog::Log(Format("idfa waiting time: {0}", waited * 1000));
  FinishPreInit(waited);
}

void ExternalSdkInitializer::FinishPreInit(double waited) {
  CustomLog::Log("End request start up permissions");
  // The callback leaves the field before it runs, so it may itself store a new one.
  std::exchange(_onPreInitFinished, {})(int64_t(waited * 1000));
}

void ExternalSdkInitializer::Init() {
  // The flag is set before any work, so a repeated call only logs an error.
  if (std::exchange(_initialized, true)) return CustomLog::LogError("SDKs were already initialized");
  CustomLog::Log("Start initializing external SDKs after Pre init");
  CustomLog::Log("Start init IronSource");
  Tell(_ioc, &IIronSourceBridge::Init, Accounts().ironSource);
  InitTracking();
}

IBrambleTask<> ExternalSdkInitializer::InitTracking() {
  // Without a GDPR service the wait ends immediately. With one, Adjust and Firebase start only
  // after the player has agreed.
  co_await BrambleTasksUtilities::WaitWhile(
      this, [gdpr = _ioc.TryGetClass<IGDPRService>()] { return gdpr && !gdpr->CheckGDPRAgreed(); });
  CustomLog::Log("Start init AdJust");
  Tell(_ioc, &IAdjustBridge::Init, Accounts().adJust);
  CustomLog::Log("Start init Firebase");
  Tell(_ioc, &IFirebaseBridge::Init);
}

}  // namespace external
