/*
 * Shows rewarded video ads through the SDK object that TheRewardedAds() returns, and passes its
 * events on to the game. Init stores the key and subscribes; the user id and the consents come
 * next, and StartAdsInitializationProcess then starts the SDK with that key. After that,
 * TryShowRewardedVideo makes one RewardedVideo for each ad it shows, which follows the SDK's
 * events by itself until the ad has ended. The bridge owns these objects and drops the finished
 * ones when another video is shown.
 */
#include "external/adapters/IronSourceBridge.h"

#include "core/application/IApplicationStatusService.h"
#include "engine/device/services/RewardedAds.h"
#include "external/SdkSettings.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"
#include "libs/tasks/BrambleTasksUtilities.h"

namespace external {

// Turns the SDK's events about a video into one result: a reward or a failure.
class RewardedVideo final : public IRewardedVideo {
 public:
  // All videos subscribe to the same SDK object and do not check which ad an event is about, so
  // each one that still listens reacts to it. A click earns the reward just as the reward event
  // does.
  explicit RewardedVideo(RewardedAds& sdk) {
    _listening.push_back(sdk.onOpened.Add([this] { OnOpened(); }));
    _listening.push_back(sdk.onClosed.Add([this] { OnClosed(); }));
    _listening.push_back(sdk.onRewarded.Add([this] { Reward("onReceiveReward"); }));
    _listening.push_back(sdk.onClicked.Add([this] { Reward("onVideoClicked"); }));
    _listening.push_back(sdk.onShowFailed.Add([this](int code, const std::string&) { OnShowFailed(code); }));
    _listening.push_back(sdk.onImpression.Add([this](const AdImpression& impression) {
      CustomLog::Log("OnImpressionSuccessEvent ad_network: " + impression.network);
      _network = impression.network;
    }));
  }
  // Clearing the subscriptions is what marks the end of a video: it hears nothing more, and the
  // bridge may delete it.
  bool disposed() const { return _listening.empty(); }

 private:
  void OnOpened() {
    CustomLog::Log("onVideoOpened");
    onVideoOpened.Raise();
  }
  void Reward(const char* cause) {
    // The exchange returns the old value, so a click followed by a reward event raises the result
    // only once. The network's name is still empty if no impression came before.
    if (std::exchange(_rewardAvailable, true)) return;
    CustomLog::Log(cause);
    onSuccessfullyShown.Raise(_network);
  }
  void OnShowFailed(int code) {
    CustomLog::Log("onFailedToLoadVideo");
    // Ends the video before telling the listeners, so that an OnClosed still in its delay finds it
    // disposed and reports no second failure.
    _listening.clear();
    onFailedToShowVideo.Raise(code);
  }
  // Waits a little, because some networks report the reward only after the video has closed.
  IBrambleTask<> OnClosed() {
    CustomLog::Log("onVideoClosed");
    onVideoClosed.Raise();
    co_await BrambleTasksUtilities::Delay(100ms);
    // A failed show or a second close event may have ended the video during the delay.
    if (disposed()) co_return;
    _listening.clear();
    if (_rewardAvailable) co_return;
    CustomLog::Log("onVideoClosed and failed to grant reward");
    onFailedToShowVideo.Raise(0);
  }

  std::vector<Subscription> _listening;
  std::string _network;
  bool _rewardAvailable = false;
};

// ---- start-up

void IronSourceBridge::Init(const IronSource& settings) {
  _apikey = settings.API_KEY_ANDROID;
  TheRewardedAds().onAvailabilityChanged.Add(this, &IronSourceBridge::OnAvailabilityChanged);
  TheRewardedAds().onImpression.Add(this, &IronSourceBridge::OnImpression);
  _applicationStatus.OnApplicationPauseEvent.Add(this, &IronSourceBridge::OnPause);
}

void IronSourceBridge::SetCustomUserId(const std::string& id) {
  if (_initialized)
    return CustomLog::LogError(
        " In the case you want to define the userID manually, you must do this before the init request. You "
        "cannot define the userID after the init request.");
  TheRewardedAds().SetUserId(id);
  CustomLog::Log("Iron source user id: " + id);
}

void IronSourceBridge::StartAdsInitializationProcess() {
  if (_initialized) CustomLog::LogError("Iron source already initialized");
  if (!_gdprAccepted) CustomLog::LogWarning("GDPR Status not provided, will be used default");
  if (!_ccpaAccepted) CustomLog::LogWarning("CCPA status not provided, will be used default");
  RewardedAds& sdk = TheRewardedAds();
  if (_gdprAccepted) sdk.SetConsent(*_gdprAccepted);
  if (_gdprAccepted && _ccpaAccepted) sdk.SetMetadata("do_not_sell", *_ccpaAccepted ? "True" : "False");
  sdk.Start(_apikey);
  // From here on SetCustomUserId refuses an id, and CanShowRewardedVideo goes on to ask the SDK.
  _initialized = true;
}

// ---- videos

bool IronSourceBridge::CanShowRewardedVideo(const std::string& placement) const {
  // Only the first obstacle is logged, so a capped placement is reported as capped even if no
  // video is available either.
  if (!_initialized) {
    CustomLog::LogError("SDK not already initialized please call: StartAdsInitializationProcess");
    CustomLog::LogError("need to init");
  } else if (TheRewardedAds().IsCapped(placement)) {
    CustomLog::LogWarning("Rewarded video limit reached");
  } else if (!TheRewardedAds().IsAvailable()) {
    CustomLog::LogWarning("Rewarded video not available yet");
  } else {
    return true;
  }
  return false;
}

Ref<IRewardedVideo> IronSourceBridge::TryShowRewardedVideo(const std::string& placement,
                                                           const ServerParameters& serverParams) {
  if (!CanShowRewardedVideo(placement)) return {};
  // A video ends inside its own methods and cannot be deleted there, so it stays in the list until
  // this point.
  std::erase_if(_videos, [](const auto& video) { return video->disposed(); });
  // The constructor subscribes, so the video must exist before Show, or it could miss the first
  // events.
  Ref<IRewardedVideo> video = _videos.emplace_back(std::make_shared<RewardedVideo>(TheRewardedAds())).get();
  TheRewardedAds().SetServerParameters(serverParams);
  TheRewardedAds().Show(placement);
  return video;
}

std::string IronSourceBridge::GetAdvertiserId() const {
  std::string id;
  // The text is declared outside the lambda, so it is returned empty if reading the id fails.
  CatchAndLog("the id for advertisers", [&] { id = TheRewardedAds().advertiserId(); });
  return id;
}

void IronSourceBridge::OnAvailabilityChanged(bool isAvailable) {
  CustomLog::Log(Format("Rewarded video availability: {0}", isAvailable));
  // The new state is not passed on; listeners have to ask CanShowRewardedVideo.
  onRewardedVideoStatusChanged.Raise();
}

void IronSourceBridge::OnImpression(const AdImpression& impression) {
  CustomLog::Log(Format("Impression of {0} at {1}", impression.network, impression.placement));
  onImpressionSuccessEvent.Raise(impression.network, impression.placement);
}

void IronSourceBridge::OnPause(bool isPaused, float) {
  CustomLog::Log(Format("Ads paused: {0}", isPaused));
  TheRewardedAds().SetPaused(isPaused);
}

}  // namespace external
