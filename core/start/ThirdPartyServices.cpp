/*
 * Passes the player's account and the start of the game on to the outside services, which are
 * looked up in the container through Tell. OnLogin covers everything that UpdateAuthData does and
 * adds the settings from the server. Start comes later and sets up payments first, then
 * advertisements.
 */
#include "core/start/ThirdPartyServices.h"

#include "core/logging/IBrambleRovlogsService.h"
#include "core/login/IKinswayConnect.h"
#include "core/platform/IGDPRService.h"
#include "core/settings/IGameSettingsManager.h"
#include "core/start/CallIfPresent.h"
#include "core/statistics/IBrambleStatService.h"
#include "external/IAdjustBridge.h"
#include "external/IFirebaseBridge.h"
#include "external/IIronSourceBridge.h"
#include "external/IPurchaseAnalyticsHelper.h"
#include "game/ads/IAdManager.h"
#include "game/payments/IPaymentManager.h"

namespace core {

void ThirdPartyServices::OnLogin() {
  UpdateAuthData();
  // The settings are optional in the project data, and without them this step is skipped.
  if (const auto& settings = _kinsway.projectData()->client_settings)
    Tell(_ioc, &IGameSettingsManager::SyncGameSettingsOnLoginBeforeSync, *settings);
}

void ThirdPartyServices::UpdateAuthData() {
  Tell(_ioc, &IBrambleRovlogsService::Reload);

  std::string userId = _kinsway.stringUserId(), serverInstance = _kinsway.serverInstance();
  Tell(_ioc, &external::IFirebaseBridge::UpdateAuthData, userId, serverInstance);
  Tell(_ioc, &external::IAdjustBridge::UpdateAuthData, userId, serverInstance);
  Tell(_ioc, &external::IPurchaseAnalyticsHelper::UpdateAuthData, userId, serverInstance);

  Tell(_ioc, &IBrambleStatService::AddKinswayData, _kinsway.userId(), _kinsway.extUserId(),
       *_kinsway.projectData(), NameOf(_kinsway.provider()));
  // Reload follows the new account data, so it already finds that data in place.
  Tell(_ioc, &IBrambleStatService::Reload);
  Tell(_ioc, &ads::IAdManager::UpdateKinswayData);
}

void ThirdPartyServices::Start() {
  Tell(_ioc, &payments::IPaymentManager::Init);
  // An error here is logged and goes no further, so the player still enters the game.
  CatchAndLog("the start of advertisements", [&] { InitAds(); });
}

void ThirdPartyServices::InitAds() {
  Ref<external::IIronSourceBridge> ads = _ioc.TryGetClass<external::IIronSourceBridge>();
  // Start may be called again, but the advertisements are initialized only once.
  if (!ads || ads->alreadyInitialized()) return;
  Ref<IGDPRService> gdpr = _ioc.TryGetClass<IGDPRService>();
  // A missing GDPR service counts as no consent. The user id and both consent flags are set before
  // the initialization begins.
  bool isAgreed = gdpr && gdpr->CheckGDPRAgreed();
  ads->SetCustomUserId(std::to_string(_kinsway.userId()));
  ads->SetGDPRConsent(isAgreed);
  ads->SetCCPACompliance(isAgreed);
  ads->StartAdsInitializationProcess();
}

}  // namespace core
